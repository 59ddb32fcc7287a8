using System.Numerics;
using EngineLayer;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>A decal on a truck, with all it takes to project it there again.</summary>
public class DecalPlacement : DataInfo
{
    private const string AssetBundle = "decals",
        MissingIcon = "Decal_Missing_Icon";

    public DecalPlacement() { }

    public DecalPlacement(DecalInfo info)
        : base(info) { }

    /// <summary>Rotations and positions are relative to the truck.</summary>
    [Saved]
    public Quaternion LocalProjectorRotation { get; set; }

    [Saved]
    public float DecalScale { get; set; }

    [Saved]
    public bool IsFlipped { get; set; }

    /// <summary>Whether it also shows on the other side of the truck.</summary>
    [Saved]
    public bool IsMirrored { get; set; }

    [Saved]
    public Color Color { get; set; } = Color.White;

    [Saved]
    public DecalProjectorColorMode ProjectorColorMode { get; set; }

    [Saved]
    public float DecalBrightness { get; set; } = 1f;

    [Saved]
    public float DecalOutline { get; set; } = 0.5f;

    /// <summary>Where the camera stood when the decal was placed.</summary>
    [Saved]
    public Vector3 LocalCameraPosition { get; set; }

    [Saved]
    public Quaternion LocalCameraRotation { get; set; }

    /// <summary>Where the projector stood in the camera's view; (0.5, 0.5) is the middle.</summary>
    [Saved]
    public Vector2 ProjectorMoveOffset { get; set; } = new(0.5f);

    /// <summary>Where the colour was picked on the colour wheel; at first its white.</summary>
    [Saved]
    public Vector2 PaintMarkerLocation { get; set; } = new(96.3f, 428.7f);

    [Saved]
    public float NormalizedCameraDistance { get; set; } = 1f;

    /// <summary>The place in the truck's collection, where higher ones cover lower ones; -1 outside of one.</summary>
    [Saved]
    public int Layer { get; set; } = -1;

    [Saved]
    public bool IsOrthographic { get; set; }

    /// <summary>The rotation about the line of projection.</summary>
    [Saved]
    public float LocalRotation { get; set; }

    public new DecalInfo Info => (DecalInfo)base.Info!;

    public virtual Texture? GetDecalTexture() => Assets.LoadAsset<Texture>(AssetBundle, Info.Source);

    public virtual Texture? GetIconTexture()
    {
        var icon = Assets.LoadAsset<Texture>(AssetBundle, Info.IconPrefab);
        return icon.Exists() ? icon : Assets.LoadAsset<Texture>(AssetBundle, MissingIcon);
    }

    /// <summary>Releases what the placement has made for itself.</summary>
    public virtual void ReleaseResources() { }

    public bool Equals(DecalPlacement? other) => Equals((object?)other); // else two placements of one decal would count as equal

    public override bool Equals(object? obj) =>
        obj is DecalPlacement other
        && Rotations.Same(LocalProjectorRotation, other.LocalProjectorRotation)
        && Numbers.Approximately(DecalScale, other.DecalScale)
        && IsFlipped == other.IsFlipped
        && IsMirrored == other.IsMirrored
        && LooksLike(Color, other.Color)
        && Info.Equals(other.Info)
        && ProjectorColorMode == other.ProjectorColorMode
        && Numbers.Approximately(DecalBrightness, other.DecalBrightness)
        && Numbers.Approximately(DecalOutline, other.DecalOutline)
        && Vectors.Same(LocalCameraPosition, other.LocalCameraPosition)
        && Rotations.Same(LocalCameraRotation, other.LocalCameraRotation)
        && Vectors.Same(ProjectorMoveOffset, other.ProjectorMoveOffset)
        && Vectors.Same(PaintMarkerLocation, other.PaintMarkerLocation)
        && NormalizedCameraDistance == other.NormalizedCameraDistance
        && Layer == other.Layer
        && IsOrthographic == other.IsOrthographic
        && LocalRotation == other.LocalRotation;

    public override int GetHashCode() => Info.GetHashCode(); // the other values may differ a little between equals

    private static bool LooksLike(Color a, Color b)
    {
        Color difference = a - b;
        return float.Abs(difference.r) < 0.1f && float.Abs(difference.g) < 0.1f && float.Abs(difference.b) < 0.1f;
    }
}
