namespace EngineLayer;

/// <summary>How a selectable shows its state.</summary>
public enum StateTransition
{
    None,
    Tint,
    Sprite,
    Trigger,
}
