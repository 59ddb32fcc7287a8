namespace EngineLayer;

/// <summary>Clips its object and everything below to its rectangle, which must stand upright on the canvas.</summary>
public sealed class UiClip : Component
{
    private protected override void WhenActivated() => Canvas.MarkTree(SceneObject.OwnPlacement);

    private protected override void WhenDeactivated() => Canvas.MarkTree(SceneObject.OwnPlacement);
}
