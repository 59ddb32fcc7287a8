namespace EngineLayer;

/// <summary>
/// Fades or locks everything below its object at once. Nested groups multiply their alpha; any of them can lock.
/// </summary>
public sealed class UiGroup : Component
{
    [Stored]
    private float alpha = 1f;

    [Stored]
    private bool interactable = true,
        blocksPointer = true;

    /// <summary>0..1.</summary>
    public float Alpha
    {
        get => alpha;
        set
        {
            value = Numbers.Clamp01(value);
            if (alpha == value)
                return;
            alpha = value;
            Canvas.MarkTree(SceneObject.OwnPlacement);
        }
    }

    /// <summary>Whether the buttons below can be used.</summary>
    public bool Interactable
    {
        get => interactable;
        set
        {
            if (interactable == value)
                return;
            interactable = value;
            Selectable.RefreshBelow(SceneObject.OwnPlacement);
        }
    }

    /// <summary>Whether the pointer meets what is below. If not, it passes through to what lies behind.</summary>
    public bool BlocksPointer
    {
        get => blocksPointer;
        set
        {
            if (blocksPointer == value)
                return;
            blocksPointer = value;
            Canvas.MarkTree(SceneObject.OwnPlacement);
        }
    }

    private protected override void WhenActivated() => Spread();

    private protected override void WhenDeactivated() => Spread();

    private void Spread()
    {
        Canvas.MarkTree(SceneObject.OwnPlacement);
        if (!interactable)
            Selectable.RefreshBelow(SceneObject.OwnPlacement);
    }
}
