using EngineLayer;

namespace JUXFramework;

/// <summary>Marks the picture of a prompt.</summary>
public sealed class ControllerIcon : Component
{
    /// <summary>Whether it may be moved out of the way of the control's text.</summary>
    [field: Stored]
    public bool AllowUpdating { get; set; } = true;
}
