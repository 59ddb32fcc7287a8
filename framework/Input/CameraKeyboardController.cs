/*
 * Moves the camera by dragging with the left mouse button and zooms with the wheel, unless the
 * pointer belongs to a screen. Derived controllers reuse its movement step and its screen test for
 * their own pointers.
 */
using EngineLayer;

namespace JUXFramework;

public class CameraKeyboardController : CameraController
{
    private const int MousePointer = -1;

    private bool dragBeganOnScreen;

    public CameraKeyboardController(bool enabled, ICameraTarget target)
        : base(enabled, target) => SetBindings();

    public override void Update()
    {
        if (!IsEnabled)
            return;
        // The frame of the press doesn't count as dragging yet, so that IsOnScreen notes where the
        // drag begins.
        bool isDragging = Devices.IsDown(MouseControl.LeftButton) && !Devices.WentDown(MouseControl.LeftButton);
        if (!IsOnScreen(MousePointer, isDragging, ref dragBeganOnScreen))
            Move(1f);
    }

    protected override void SetBindings()
    {
        actionSet.ZoomIn.AddBinding(MouseControl.WheelUp);
        actionSet.ZoomOut.AddBinding(MouseControl.WheelDown);
        actionSet.PanLeft.AddBinding(new MouseDragBinding(MouseControl.LeftButton, MouseControl.NegativeX));
        actionSet.PanRight.AddBinding(new MouseDragBinding(MouseControl.LeftButton, MouseControl.PositiveX));
        actionSet.PanDown.AddBinding(new MouseDragBinding(MouseControl.LeftButton, MouseControl.NegativeY));
        actionSet.PanUp.AddBinding(new MouseDragBinding(MouseControl.LeftButton, MouseControl.PositiveY));
    }

    protected void Move(float multiplier)
    {
        // The multiplier applies to panning alone; zoom passes unscaled.
        target.MoveCamera(actionSet.Pan.Value * multiplier);
        target.ZoomCamera(actionSet.Zoom.Value);
    }

    /// <summary>Whether a pointer belongs to a screen: it is over one, or its drag began there.</summary>
    protected static bool IsOnScreen(int pointer, bool isDragging, ref bool beganOnScreen)
    {
        var events = UiEvents.Current;
        // Without an event system the pointer counts as on a screen, so the camera stays still.
        if (!events.Exists())
            return true;
        bool isOver = events.IsPointerOver(pointer);
        // Frozen during a drag: one that began on a button and slid off it still belongs to the
        // screen, while one that began in the world pauses just while it crosses a panel.
        if (!isDragging)
            beganOnScreen = isOver;
        return isOver || beganOnScreen;
    }
}
