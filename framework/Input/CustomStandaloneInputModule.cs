using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Adds two events to the usual ones: a hover in each frame, and a click whose work can take a while. Until that work
/// is done, no screen takes any input. The module also makes the virtual events with which keys and pads operate groups
/// and prompts.
/// </summary>
public class CustomStandaloneInputModule : StandardInputModule
{
    private VirtualPointer? virtualPointer; // null while the module is inactive
    private (int Frame, int Finger) touchClick = (-1, 0);

    public override void Activate() => virtualPointer = new VirtualPointer(Counts, Click);

    public override void Deactivate()
    {
        base.Deactivate();
        virtualPointer?.Release(clicks: false);
        virtualPointer = null;
    }

    public override void UpdateModule()
    {
        // Another window is in front: what was being dragged must not stick to the pointer.
        if (EngineLoop.Focused)
            return;
        ReleaseAll();
        virtualPointer?.Release(clicks: false);
    }

    protected override void ProcessControl(InputControl control, bool isDown)
    {
        var button = ActionableOf(control);
        if (button == ActionableType.None)
            return;
        if (isDown)
            virtualPointer?.Press(button, Events);
        else
            virtualPointer?.LetGo(button);
    }

    protected override void Move(MoveEvent move)
    {
        virtualPointer?.Release(clicks: true); // a button that is still held was meant for the control that is being left
        if (!Events.ActiveAndEnabled || !Counts(null))
            return;
        base.Move(
            Events.Selected.HasComponentSafe(out IControllerNavigable? group)
                ? new VirtualAxisEventData(move, group.GetDefaultSelectedObject().Rect!.GetScreenCentre())
                : move
        );
    }

    protected override void ProcessMove(PointerEvent pointer)
    {
        if (!Events.ActiveAndEnabled)
            return; // a click has just disabled the screens, and all pointers have left them
        base.ProcessMove(pointer);
        UiEvents.Send(pointer.Hit.Object, pointer, CustomExecuteEvents.pointerHoverHandler);
    }

    protected override void Click(SceneObject target, PointerEvent pointer)
    {
        if (pointer.PointerId >= 0)
        {
            // Two fingers let go of two buttons: only one can have been meant.
            if (touchClick.Frame == Clock.FrameCount && touchClick.Finger != pointer.PointerId)
                return;
            touchClick = (Clock.FrameCount, pointer.PointerId);
        }
        CustomExecuteEvents.Click(target, pointer);
    }

    private static ActionableType ActionableOf(InputControl control) =>
        control switch
        {
            InputControl.LeftStickLeft => ActionableType.Left,
            InputControl.LeftStickRight => ActionableType.Right,
            InputControl.LeftStickUp => ActionableType.Up,
            InputControl.LeftStickDown => ActionableType.Down,
            InputControl.Action1 => ActionableType.Action1,
            InputControl.Action2 => ActionableType.Action2,
            InputControl.Action3 => ActionableType.Action3,
            InputControl.Action4 => ActionableType.Action4,
            InputControl.Options => ActionableType.Options,
            InputControl.LeftBumper => ActionableType.LeftBumper,
            InputControl.RightBumper => ActionableType.RightBumper,
            InputControl.LeftTrigger => ActionableType.LeftTrigger,
            InputControl.RightTrigger => ActionableType.RightTrigger,
            InputControl.DPadLeft => ActionableType.DPadLeft,
            InputControl.DPadRight => ActionableType.DPadRight,
            InputControl.DPadUp => ActionableType.DPadUp,
            InputControl.DPadDown => ActionableType.DPadDown,
            InputControl.LeftStickButton => ActionableType.LeftStickButton,
            InputControl.RightStickButton => ActionableType.RightStickButton,
            _ => ActionableType.None,
        };
}
