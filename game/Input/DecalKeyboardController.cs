/*
 * Moves, turns and scales the decal by drags with the left button, and also turns and scales it by
 * the ScaleRotate axis. At each step FixedUpdate finds out whether the screen's own elements claim
 * the pointer and, if not, lets the base class pick the gesture. Subclasses add devices by
 * overriding the gesture methods and fall back on these when their own device gives nothing.
 */
using System.Collections.Generic;
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DecalKeyboardController : DecalController
{
    private const float SCROLL_SENSITIVITY = 30f; // degrees

    /// <summary>
    /// Reused by each hit test to spare new allocations, and emptied after it, so it holds nothing
    /// between calls.
    /// </summary>
    private readonly List<UiHit> results = [];
    private readonly PointerEvent data = new();
    /// <summary>
    /// The answer of the last step without a drag, kept for as long as a drag lasts.
    /// </summary>
    private bool isBlocked;

    protected static bool IsTouched => Devices.Touches.Count > 0;

    /// <summary>
    /// The step in which the press begins does not count as dragging, so FixedUpdate still tests
    /// the very spot where it began.
    /// </summary>
    private static bool IsDragging =>
        IsTouched
            ? Devices.Touches[0].Phase != TouchPhase.Began
            : Devices.IsDown(MouseControl.LeftButton) && !Devices.WentDown(MouseControl.LeftButton);

    /// <summary>Whether what lies under the pointer belongs to a screen rather than to the truck.</summary>
    protected virtual bool IsBlockedByScreen
    {
        get
        {
            // Without a current event system there is no screen element that could claim the
            // pointer.
            if (!UiEvents.Current.Exists())
                return false;
            // The first finger goes before the mouse.
            data.Position = IsTouched ? Devices.Touches[0].Position : Devices.MousePosition;
            UiEvents.FindHits(data, results);
            bool isHit = results.Count > 0;
            results.Clear();
            return isHit;
        }
    }

    public DecalKeyboardController(bool enabled, IDecalTarget target)
        : base(enabled, target)
    {
        actionSet.PanLeft.AddBinding(new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.NegativeX));
        actionSet.PanRight.AddBinding(new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.PositiveX));
        actionSet.PanDown.AddBinding(new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.PositiveY));
        actionSet.PanUp.AddBinding(new MouseDragScreenBinding(MouseControl.LeftButton, MouseControl.NegativeY));
    }

    public override void FixedUpdate()
    {
        if (!IsEnabled || ControllerMode == GestureMode.Camera)
            return;
        // A drag that began on the truck may lead across buttons, and one that began on them never moves the decal.
        if (!IsDragging)
            isBlocked = IsBlockedByScreen;
        if (!isBlocked)
            DoCurrentGesture();
    }

    protected override void MoveDecal()
    {
        // Movement in the step of the press led up to the drag and is no part of it, so it is left
        // out.
        if (!Devices.WentDown(MouseControl.LeftButton))
            target.MoveDecal(actionSet.Pan.Value);
    }

    protected override void RotateDecal()
    {
        // The axis goes before a drag in the same step. A value of 1 turns by 30 degrees, and -0.5
        // by -15.
        float scroll = actionSet.ScaleRotate.Value;
        if (scroll != 0f)
            target.RotateDecal(scroll * SCROLL_SENSITIVITY);
        else if (!Devices.WentDown(MouseControl.LeftButton))
            target.RotateDecal(actionSet.Pan.Value, Devices.MousePosition);
    }

    protected override void ScaleDecal()
    {
        float scroll = actionSet.ScaleRotate.Value;
        // Unlike in RotateDecal, the axis value is passed on as it is, without a multiplier.
        if (scroll != 0f)
            target.ScaleDecal(scroll);
        else if (!Devices.WentDown(MouseControl.LeftButton))
            target.ScaleDecal(actionSet.Pan.Value, Devices.MousePosition, Devices.IsDown(MouseControl.LeftButton));
    }
}
