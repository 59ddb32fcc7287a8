using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Stands on a mesh in which a whole group of spectators is drawn at once, and hands that group over to the mesh.
/// </summary>
public class CrowdAnimatorControllerCreator : Component
{
    public bool isLegacy;

    protected override void OnCreated()
    {
        var renderer = GetComponentInChildren<MeshRenderer>()
            ?? throw new InvalidOperationException($"{Name} has no renderer for its crowd.");
        var controller = renderer.SceneObject.AddComponent<CrowdAnimatorController>();
        controller.animatorParent = Placement.Parent?.SceneObject;
        controller.IsLegacy = isLegacy;
        Destroy(this);
    }
}
