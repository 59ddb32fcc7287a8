using System;

namespace EngineLayer;

public sealed partial class MeshRenderer
{
    private static readonly Predicate<Material?> throwsShadows = static material =>
        material is { IsRemoved: false, Shader.Definition: { CastsShadows: true, IsGround: false } };

    private MeshHolder? holder;
    private Mesh? boundedMesh;
    private Bounds meshBounds,
        worldBounds;
    private int placementSeen = -1;

    /// <summary>The renderer's index in the list of all active ones.</summary>
    internal int Place { get; set; }

    /// <summary>The group that decides which level of detail is drawn, if there is one.</summary>
    internal LevelGroup? Group { get; set; }
    internal int Level { get; set; }

    private int seenInFrame = -1;
    private bool isSeen;

    internal bool IsSeen => isSeen;

    /// <summary>Gets the mesh and its current box in the world. Returns false if there is nothing to draw.</summary>
    internal bool TryGetMesh(out Mesh mesh, out Bounds bounds)
    {
        if (holder is null || holder.IsMarked)
            holder = SceneObject.GetComponent<MeshHolder>();
        mesh = holder?.SharedMesh!;
        if (mesh is null || mesh.IsRemoved)
        {
            bounds = default;
            return false;
        }
        var place = SceneObject.OwnPlacement;
        if (!ReferenceEquals(boundedMesh, mesh))
            mesh.ThrowsShadows |= CastsShadows && Array.Exists(SharedMaterials, throwsShadows);
        if (placementSeen != place.Version || !ReferenceEquals(boundedMesh, mesh) || meshBounds != mesh.Bounds)
        {
            boundedMesh = mesh;
            meshBounds = mesh.Bounds;
            worldBounds = meshBounds.Transformed(place.ToWorld);
            placementSeen = place.Version;
        }
        bounds = worldBounds;
        return true;
    }

    /// <summary>Called when a camera is about to draw the renderer.</summary>
    internal void BeSeen(SceneCamera camera)
    {
        seenInFrame = Clock.FrameCount;
        bool isNew = !isSeen;
        isSeen = true;
        var components = SceneObject.Components;
        for (int i = 0; i < components.Count; i++)
        {
            var component = components[i];
            if ((component.Type.Calls & (CallKinds.Seen | CallKinds.BeforeDrawn)) == 0 || !component.ActiveAndEnabled)
                continue;
            try
            {
                if (isNew)
                    component.OnSeen();
                component.OnBeforeDrawn(camera);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception, component);
            }
        }
    }

    /// <summary>Called after all cameras of a frame have drawn.</summary>
    internal void TellIfUnseen()
    {
        if (!isSeen || seenInFrame == Clock.FrameCount)
            return;
        isSeen = false;
        TellUnseen();
    }

    private void TellUnseen() => SceneObject.Tell(CallKinds.Unseen, static component => component.OnUnseen());

    private protected override void WhenActivated() => DrawnObjects.Add(this);

    private protected override void WhenDeactivated()
    {
        DrawnObjects.Remove(this);
        if (!isSeen)
            return;
        isSeen = false;
        // If the whole object goes, there is no component left to tell.
        if (SceneObject.ActiveInTree && !SceneObject.IsMarked)
            TellUnseen();
    }
}
