/*
 * Fills the records of damage, mud and decals for the serialization checks that the base fixtures
 * run. Each PopulateTestData calls its base first and then sets what its own record type adds. The
 * decal fixtures share one static Fill method, used for a plain decal, for a text decal and for
 * the decal inside a collection.
 */
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The saved records of dents, mud and decals.

public abstract class DamageReplayTest<T> : SerializationTests_DatabaseIndexes<T>
    where T : DamageReplayData, new()
{
    /// <summary>
    /// Besides setting members, this calls the record's own methods for a break, a target and a
    /// piece, so the state they leave behind is part of what gets compared.
    /// </summary>
    protected override void PopulateTestData(T data)
    {
        base.PopulateTestData(data);
        data.PartID = 48907345;
        data.MudPercentage = 0.3f;
        data.DamageAverage = 0.1f;
        // Adds three collisions that differ only in power: 200, 300 and 400.
        foreach (float power in (float[])[200f, 300f, 400f])
            data.Collisions.Add(new ReplayCollision(0, Vector3.Zero, 1f, new Vector3(100f), power));
        data.OnBreak(new PanelBreak(1, 4, 7));
        data.AddTarget(new BlankPanel());
        data.OnCreatePiece(isReplayed: false);
    }

    /// <summary>
    /// The least that AddTarget accepts: a target that reports zero for both totals.
    /// </summary>
    private sealed class BlankPanel : DamageReplayData.ITarget
    {
        public float TotalMud => 0f;
        public float TotalWear => 0f;
    }
}

[TestFixture]
public sealed class SerializationTests_DamageReplayData : DamageReplayTest<DamageReplayData>;

[TestFixture]
public sealed class SerializationTests_MudDamageReplayData : DamageReplayTest<MudDamageReplayData>
{
    protected override void PopulateTestData(MudDamageReplayData data)
    {
        base.PopulateTestData(data);
        // FillPlainMembers doesn't add to collections, so the splat has to be added here.
        data.Splats.Add(new SplatReplay(Vector3.One, 1f, 1f));
    }
}

[TestFixture]
public sealed class SerializationTests_DecalPlacement : SerializationTests_DatabaseIndexes<DecalPlacement>
{
    /// <summary>
    /// Changes the decal it is given and returns that same object, so a call can stand inside an
    /// expression. It sets switches and numbers too, because FillPlainMembers only reaches members
    /// of the tested record, not those of a decal nested in a collection.
    /// </summary>
    internal static DecalPlacement Fill(DecalPlacement decal)
    {
        decal.LocalProjectorRotation = decal.LocalCameraRotation = Rotations.Euler(1f, 1f, 1f);
        decal.ProjectorMoveOffset = decal.PaintMarkerLocation = Vector2.One;
        decal.IsFlipped = decal.IsMirrored = decal.IsOrthographic = true;
        decal.Color = Color.Red;
        decal.ProjectorColorMode = DecalProjectorColorMode.Outline;
        (decal.DecalBrightness, decal.DecalOutline) = (345847.34f, 234.2f);
        (decal.DecalScale, decal.LocalRotation) = (2131.3f, 123f);
        decal.LocalCameraPosition = Vector3.One;
        decal.NormalizedCameraDistance = -1f;
        decal.Layer = 999;
        return decal;
    }

    protected override void PopulateTestData(DecalPlacement data) => base.PopulateTestData(Fill(data));
}

[TestFixture]
public sealed class SerializationTests_DecalTextPlacement : SerializationTests_DatabaseIndexes<DecalTextPlacement>
{
    public override DecalTextPlacement GetTestData() => new();

    protected override void PopulateTestData(DecalTextPlacement data)
    {
        base.PopulateTestData(data);
        SerializationTests_DecalPlacement.Fill(data);
        data.Text = "Foo bar";
        var picture = new RenderTexture(1, 1); // a serializer that accessed it would fail
        // The member is found by its name as text, so renaming decalTexture has to be followed
        // here by hand.
        data.SetMemberValue("decalTexture", picture);
        // Destroyed only after it was stored, so the record goes into the checks still holding a
        // reference to it.
        EngineObject.Destroy(picture);
    }
}

[TestFixture]
public sealed class SerializationTests_DecalCollectionData : SerializationTests_DatabaseIndexes<DecalCollectionData>
{
    public override DecalCollectionData GetTestData() => new(11);

    protected override void PopulateTestData(DecalCollectionData data)
    {
        base.PopulateTestData(data);
        data.TruckID = 999;
        data.Decals = [CreateDecalPlacement()];
    }

    /// <summary>
    /// Uses the first loaded DecalInfo and throws if there is none. AutoId is set before Fill,
    /// which doesn't touch it.
    /// </summary>
    private static DecalPlacement CreateDecalPlacement() =>
        SerializationTests_DecalPlacement.Fill(new(Info.ByType<DecalInfo>().First()) { AutoId = 3 });
}
