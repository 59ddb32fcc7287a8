namespace EngineLayer;

/// <summary>Shows of its object and everything below only what lies within its rectangle. The rectangle must stand upright on the canvas.</summary>
public sealed class UiClip : Component
{
    private protected override void WhenActivated() => Canvas.MarkTree(SceneObject.OwnPlacement);
    private protected override void WhenDeactivated() => Canvas.MarkTree(SceneObject.OwnPlacement);
}
