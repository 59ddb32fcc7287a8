using System.Numerics;

namespace FOZ;

/// <summary>All it takes to bake a truck's decals onto other copies of its panels.</summary>
public interface IDecalSettings
{
    Vector3 AnchorOffset { get; }
    DecalCollectionData? DecalCollection { get; }

    /// <summary>Side of the texture, in pixels.</summary>
    int TextureResolution { get; }

    /// <summary>The name of the truck's normal map in the package of decals.</summary>
    string TruckDecalNormals { get; }
}
