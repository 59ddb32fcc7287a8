/*
 * Adds finger drags and pinches to the stick and mouse controls. While a finger is down, its first
 * touch is tested against the screens, and the type of the latest input decides who handles the
 * frame: this class for touch, the base class for the rest.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class CameraTouchController : CameraGamePadController
{
    private const float MOVEMENT_MULTIPLIER = 50f; // for a finger that crosses the whole screen

    /// <summary>
    /// Kept apart from the mouse's flag, so that neither pointer overwrites where the other's drag
    /// began.
    /// </summary>
    private bool touchBeganOnScreen;

    public CameraTouchController(bool enabled, bool useLeftStick, bool invertYAxis, ICameraTarget target)
        : base(enabled, useLeftStick, invertYAxis, target) { }

    public override void Update()
    {
        if (!IsEnabled)
            return;
        if (Devices.Touches.Count == 0)
        {
            base.Update();
            return;
        }
        // A finger counts as the latest input only when it has moved, but its place on the screen matters from the
        // beginning.
        var touch = Devices.Touches[0];
        // In the Began phase the touch isn't a drag yet, so its starting place is recorded then. A
        // second finger isn't tested, so the first one decides for a pinch too.
        bool isOnScreen = IsOnScreen(touch.Finger, touch.Phase != TouchPhase.Began, ref touchBeganOnScreen);
        if (actionSet.LastInputType != BindingSourceType.Other)
            base.Update();
        else if (!isOnScreen)
            Move(MOVEMENT_MULTIPLIER);
    }

    protected override void SetBindings(bool useLeftStick, bool invertYAxis)
    {
        // The base call replaces the action set, so the touch bindings must follow it or they
        // would be lost.
        base.SetBindings(useLeftStick, invertYAxis);
        actionSet.PanLeft.AddBinding(new TouchDragScreenBinding(MouseControl.NegativeX));
        actionSet.PanRight.AddBinding(new TouchDragScreenBinding(MouseControl.PositiveX));
        actionSet.PanDown.AddBinding(new TouchDragScreenBinding(MouseControl.NegativeY));
        actionSet.PanUp.AddBinding(new TouchDragScreenBinding(MouseControl.PositiveY));
        actionSet.ZoomIn.AddBinding(new TouchPinchBinding(movingIn: true));
        actionSet.ZoomOut.AddBinding(new TouchPinchBinding(movingIn: false));
    }
}
