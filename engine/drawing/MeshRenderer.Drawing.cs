using System.Numerics;

namespace EngineLayer;

public sealed partial class MeshRenderer
{
    private MeshHolder? holder;
    private Mesh? boundedMesh;
    private Bounds meshBounds, worldBounds;
    private int placementSeen = -1;

    /// <summary>Where it stands in the list of all active renderers.</summary>
    internal int Place { get; set; }

    /// <summary>The last frame in which a camera saw it.</summary>
    internal int SeenInFrame { get; set; } = -1;

    internal bool IsSeen { get; set; }

    /// <summary>The mesh with its present box in the world; false when there is nothing to draw.</summary>
    internal bool TryGetMesh(out Mesh mesh, out Bounds bounds)
    {
        if (holder is null || holder.IsMarked) holder = SceneObject.GetComponent<MeshHolder>();
        mesh = holder?.SharedMesh!;
        if (mesh is null || mesh.IsRemoved)
        {
            bounds = default;
            return false;
        }
        var place = SceneObject.OwnPlacement;
        if (placementSeen != place.Version || !ReferenceEquals(boundedMesh, mesh) || meshBounds != mesh.Bounds)
        {
            (boundedMesh, meshBounds) = (mesh, mesh.Bounds);
            worldBounds = meshBounds.Transformed(place.ToWorld);
            placementSeen = place.Version;
        }
        bounds = worldBounds;
        return true;
    }

    private protected override void WhenActivated() => DrawnObjects.Add(this);
    private protected override void WhenDeactivated() => DrawnObjects.Remove(this);
}
