using EngineLayer;

namespace FOZ;

/// <summary>
/// Stands on the one mesh that draws a group of spectators. Their own meshes are removed, and they only move while this
/// one is seen.
/// </summary>
public class CrowdAnimatorController : Component
{
    public SceneObject? animatorParent;

    private StateAnimator[] animators = [];

    /// <summary>Has no effect, because animators play simple clips too.</summary>
    public bool IsLegacy { get; set; }

    protected override void OnStarted()
    {
        if (!animatorParent.Exists())
            return;
        animators = animatorParent.GetComponentsInChildren<StateAnimator>();
        foreach (var animator in animators)
        foreach (var renderer in animator.GetComponentsInChildren<MeshRenderer>())
            if (renderer.SceneObject != SceneObject)
                Destroy(renderer);
    }

    protected override void OnSeen() => Rest(false);

    protected override void OnUnseen() => Rest(true);

    private void Rest(bool rests)
    {
        foreach (var animator in animators)
            if (animator.Exists())
                animator.RestsUnseen = rests;
    }
}
