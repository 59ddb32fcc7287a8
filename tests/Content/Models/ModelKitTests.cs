/*
 * Builds simple solids with ModelKit, turns them into meshes with Mesher and holds the result
 * against known volumes, MeshCheck and expected normals. The table of solids feeds one theory,
 * which runs each of them at each level of detail. Another test spoils boxes on purpose, so that a
 * clean result from MeshCheck means something.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content.Models;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ModelKitTests
{
    private static readonly Finish Steel = new("Gear", 0);
    /// <summary>
    /// An L of 0.4 by 0.1 plus 0.1 by 0.3, so its area is 0.07. Drawn out by 2 it gives the 0.14
    /// expected of the angle bar.
    /// </summary>
    private static readonly Outline Angle = Outline.Of(
        (0f, 0f),
        (0.4f, 0f),
        (0.4f, 0.1f),
        (0.1f, 0.1f),
        (0.1f, 0.4f),
        (0f, 0.4f)
    );

    // Volumes worked out by hand, with room for straight pieces that cut inside a curve.
    private static readonly Dictionary<string, (Func<ModelKit, Shape> Make, float Volume, float Slack)> Solids = new()
    {
        ["block"] = (kit => kit.Box(1f, 2f, 3f, Steel, 0f), 6f, 0.001f),
        ["block with broken edges"] = (kit => kit.Box(1f, 2f, 3f, Steel, 0.02f), 6f, 0.01f),
        ["angle bar"] = (kit => kit.Extruded(Angle, 2f, Steel, 0.01f), 0.14f, 0.003f),
        ["drum"] = (kit => kit.Drum(0.5f, 2f, Steel), 1.571f, 0.2f),
        ["ball"] = (kit => kit.Ball(0.5f, Steel), 0.5236f, 0.13f),
        ["ring"] = (kit => kit.Turned(Outline.Box(0.2f, 0.1f).Move(1f, 0f), Steel), 0.12566f, 0.01f),
        ["bent pipe"] = (
            kit =>
                kit.Tube(Route.Bent(0.3f, 4, default, new Vector3(0f, 0f, 1f), new Vector3(1f, 0f, 1f)), 0.1f, Steel),
            0.0588f,
            0.022f
        ),
        ["coil"] = (kit => kit.Tube(Route.Coil(0.1f, 0.5f, 6, 12), 0.01f, Steel), 0.0011f, 0.0006f),
        ["sheet metal"] = (
            kit => ModelKit.Surface(4, 4, (u, v) => new Vector3(u, v, 0f), Steel).Thicken(0.02f, 0.008f),
            0.02f,
            0.001f
        ),
        ["mirrored"] = (kit => kit.Box(1f, 1f, 1f, Steel).Move(2f, 0f, 0f).BothSides(), 2f, 0.01f),
    };

    /// <summary>
    /// Only names and levels are handed over; the test looks up the maker and the volume itself. A
    /// solid added to the table is thus tested at all levels.
    /// </summary>
    public static TheoryData<string, int> SolidsAtAllLevels()
    {
        var cases = new TheoryData<string, int>();
        foreach (string name in Solids.Keys)
            for (int level = 0; level < ModelKit.Levels; level++)
                cases.Add(name, level);
        return cases;
    }

    [Theory]
    [MemberData(nameof(SolidsAtAllLevels))]
    public void SolidsAreClosedAndTheRightSideOut(string name, int level)
    {
        var (make, volume, slack) = Solids[name];
        var model = Mesher.Build(make(new ModelKit(level)), name);
        Assert.Equal(default, MeshCheck.Find(model.Mesh) with { Example = default });
        // Coarser levels cut further inside a curve, so only the lower bound loosens. The drum may
        // have 1.371 to 1.771 at level 0, but 0.971 to 1.771 at level 1.
        Assert.InRange(VolumeOf(model.Mesh), volume - slack * (1 + level * 2), volume + slack);
    }

    [Fact]
    public void TheMeshCheckDetectsEachKindOfFault()
    {
        var kit = new ModelKit(0);
        var open = kit.Box(1f, 1f, 1f, Steel, 0f);
        open.Faces.RemoveAt(0);
        // Without one square face, each of its four sides is left with a single triangle. The
        // diagonal went with the face and isn't counted.
        Assert.Equal(4, MeshCheck.Find(Mesher.Build(open, "open").Mesh).OpenEdges);
        var doubled = kit.Box(1f, 1f, 1f, Steel, 0f);
        doubled.Faces.Add(doubled.Faces[0]);
        // One square face is two triangles, and both are there twice.
        Assert.Equal(2, MeshCheck.Find(Mesher.Build(doubled, "doubled").Mesh).DoubledTriangles);
        Assert.Equal(
            1,
            MeshCheck.Find(Mesher.Build(kit.Box(1f, 1f, 1f, Steel, 0f).Flip(), "inside out").Mesh).InsideOutPieces
        );
        var wrong = Mesher.Build(kit.Box(1f, 1f, 1f, Steel, 0f), "wrong normals").Mesh;
        // The winding stays as it was, so only the comparison of normals can notice: 6 faces of 2
        // triangles make 12.
        wrong.Normals = Array.ConvertAll(wrong.Normals, normal => -normal);
        Assert.Equal(12, MeshCheck.Find(wrong).FlippedNormals);
    }

    [Fact]
    public void EdgesAreSoftOrHardByTheirAngle()
    {
        var box = Mesher.Build(new ModelKit(2).Box(1f, 1f, 1f, Steel), "box").Mesh;
        // Hard edges need a vertex for each face that meets there: 6 faces of 4 corners. Shared
        // corners would give 8.
        Assert.Equal(24, box.VertexCount);
        var drum = Mesher.Build(new ModelKit(1).Drum(0.5f, 1f, Steel), "drum").Mesh;
        // A normal blended across the rim would lie between the two, with a Z near 0.7.
        for (int i = 0; i < drum.VertexCount; i++)
            Assert.True(
                MathF.Abs(drum.Normals[i].Z) is > 0.999f or < 0.001f,
                "the rim of a drum is hard, its round side is not"
            );
        // The normals of the round side must point straight away from the z axis, which a dot
        // product of 1 with the flattened position shows.
        Assert.All(drum.Normals.Zip(drum.Positions).Where(v => MathF.Abs(v.First.Z) < 0.5f), v =>
            Assert.Equal(1f, Vector3.Dot(v.First, Vector3.Normalize(v.Second with { Z = 0f })), 0.01f)
        );
    }

    /// <summary>
    /// Adds up signed tetrahedra between the origin and each triangle; the triple product is six
    /// times their volume. Where the mesh stands makes no difference as long as it is closed, and
    /// one turned inside out comes out negative.
    /// </summary>
    private static float VolumeOf(Mesh mesh)
    {
        double sum = 0.0;
        for (int i = 0; i < mesh.Triangles.Length; i += 3)
            sum += Vector3.Dot(
                mesh.Positions[mesh.Triangles[i]],
                Vector3.Cross(mesh.Positions[mesh.Triangles[i + 1]], mesh.Positions[mesh.Triangles[i + 2]])
            );
        return (float)(sum / 6.0);
    }
}
