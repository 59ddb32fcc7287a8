namespace EngineLayer;

public enum SelectableState
{
    Normal,

    /// <summary>Under the mouse, or where keys and pad are.</summary>
    Highlighted,
    Pressed,
    Disabled,
}
