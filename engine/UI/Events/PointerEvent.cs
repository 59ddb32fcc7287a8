using System.Numerics;

namespace EngineLayer;

/// <summary>
/// What one pointer is doing: the mouse with one of its buttons, or a finger. The same object is used until the pointer
/// leaves.
/// </summary>
public class PointerEvent : UiEvent
{
    /// <summary>The number of the pointer: -1, -2 and -3 for the buttons of the mouse, from 0 on for fingers.</summary>
    public int PointerId { get; set; } = -1;

    public PointerButton Button { get; set; }

    /// <summary>The place on the screen, in pixels from the lower left corner.</summary>
    public Vector2 Position { get; set; }

    public Vector2 Delta { get; set; }
    public Vector2 PressPosition { get; set; }
    public Vector2 ScrollDelta { get; set; }
    public float ClickTime { get; set; }
    public int ClickCount { get; set; }

    /// <summary>The foremost thing under the pointer now, and when it was pressed.</summary>
    public UiHit Hit { get; set; }
    public UiHit PressHit { get; set; }

    /// <summary>The innermost object the pointer has entered.</summary>
    public SceneObject? Entered { get; set; }

    /// <summary>The object that took the press, and the one that the pointer was really on.</summary>
    public SceneObject? Pressed { get; set; }
    public SceneObject? RawPressed { get; set; }
    public SceneObject? LastPressed { get; set; }

    public SceneObject? Dragged { get; set; }
    public bool IsDragging { get; set; }
    public bool UsesDragThreshold { get; set; } = true;

    /// <summary>Whether letting go counts as a click. Once a drag has begun, it doesn't.</summary>
    public bool IsEligibleForClick { get; set; }
}
