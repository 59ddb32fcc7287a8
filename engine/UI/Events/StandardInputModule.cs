using System.Numerics;

namespace EngineLayer;

/// <summary>
/// The engine's own module for mouse, fingers, keys and pads, used where a scene has none. Each press acts on what the
/// player saw when making it: where the pointer was, or what had the focus by then. Presses that an earlier one made
/// void are dropped.
/// </summary>
public class StandardInputModule : PointerInputModule
{
    internal const float MoveDeadZone = 0.6f;

    private const float RepeatDelay = 0.5f,
        RepeatInterval = 0.1f;
    private const int MostFingers = 10;

    private MoveDirection held = MoveDirection.None;
    private float nextMove;
    private int begunInFrame = -1;
    private long screenBefore;
    private (int Frame, long NewestScreen) caughtUp;

    public override void Deactivate() => ReleaseAll();

    public override void Process()
    {
        if (!EngineLoop.Focused)
            return;
        Begin();
        if (caughtUp.Frame == Clock.FrameCount && Canvas.NewestScreen > caughtUp.NewestScreen)
            Events.Tell(PressEffect.Screen);
        while (Devices.TryTakePress(out var press))
            Answer(press);
        if (!Events.ActiveAndEnabled)
            return; // one of them has put the screens to rest
        RepeatMove();
        for (int finger = 0; finger < MostFingers; finger++)
        {
            if (!Devices.TryFindFinger(finger, out var place))
                continue;
            var pointer = PointerOf(finger, place);
            ProcessMove(pointer);
            ProcessDrag(pointer);
        }
        if (Devices.Touches.Count > 0)
            return;
        ProcessMouse(PointerButton.Left);
        ProcessMouse(PointerButton.Right);
        ProcessMouse(PointerButton.Middle);
    }

    /// <summary>Handles the presses that came before a control went down in this frame.</summary>
    internal void AnswerUntil(InputControl control)
    {
        if (!EngineLoop.Focused || !Devices.IsPressToCome(control))
            return;
        Begin();
        while (!Devices.IsNextPress(control) && Devices.TryTakePress(out var press))
            Answer(press);
        caughtUp = (Clock.FrameCount, Canvas.NewestScreen);
    }

    protected virtual void Move(MoveEvent move) => UiEvents.Send(Events.Selected, move, UiCalls.Move);

    protected virtual void Submit() => UiEvents.Send(Events.Selected, BaseEvent(), UiCalls.Submit);

    /// <summary>
    /// Called when a control of any device goes down or up, before it moves the focus, submits or cancels.
    /// </summary>
    protected virtual void ProcessControl(InputControl control, bool isDown) { }

    /// <summary>Whether a press that comes now can have been meant for something.</summary>
    protected bool Counts(SceneObject? target)
    {
        if (Events.Changed == PressEffect.Screen)
            return false;
        if (!target.Exists())
            return true;
        if (Canvas.RootAbove(target.OwnPlacement) is { WasSeen: false })
            return false;
        return Events.Changed == PressEffect.Value
            || target.GetComponent<UiButton>() is not { Effect: PressEffect.Screen };
    }

    private void Begin()
    {
        if (begunInFrame == Clock.FrameCount)
            return;
        begunInFrame = Clock.FrameCount;
        long screen = Canvas.NewestScreen;
        var change = Events.ChangedBefore;
        if (change == PressEffect.View || change == PressEffect.Screen && screen != screenBefore)
            Events.CarryOver(change);
        screenBefore = screen;
        UiEvents.Send(Events.Selected, BaseEvent(), UiCalls.UpdateSelected);
    }

    private void Answer(in DevicePress press)
    {
        if (!Events.ActiveAndEnabled)
            return;
        long newestScreen = Canvas.NewestScreen;
        switch (press.Kind)
        {
            case DevicePressKind.Key:
                AnswerKey((Key)press.Number);
                break;
            case DevicePressKind.Control:
                var control = (InputControl)press.Number;
                ProcessControl(control, press.IsDown);
                if (press.IsDown && control == InputControl.Action1)
                    AnswerSubmit();
                if (press.IsDown && control == InputControl.Action2 && Counts(Events.Selected))
                    UiEvents.SendUp(Events.Selected, BaseEvent(), UiCalls.Cancel);
                break;
            case DevicePressKind.Push:
                AnswerPush(press.Place);
                break;
            case DevicePressKind.MouseButton when press.Number <= (int)MouseControl.MiddleButton:
                AnswerPointer(
                    PointerOf((PointerButton)(press.Number - (int)MouseControl.LeftButton), press.Place),
                    press.IsDown
                );
                break;
            case DevicePressKind.Finger:
                var finger = PointerOf(press.Number, press.Place);
                AnswerPointer(finger, press.IsDown);
                if (press.IsDown)
                    break;
                EnterAndExit(finger, null);
                break;
            case DevicePressKind.PointersLost:
                ReleaseAll(); // nothing was clicked
                break;
        }
        if (Canvas.NewestScreen > newestScreen)
            Events.Tell(PressEffect.Screen); // such as a question about the new value
    }

    private void AnswerKey(Key key)
    {
        var watchers = KeyWatcher.Active;
        int count = watchers.Count; // those that come meanwhile were not meant
        for (int i = 0; i < count && i < watchers.Count; i++)
            if (Counts(watchers[i].SceneObject))
                watchers[i].OnKeyDown(key);
    }

    private void AnswerPush(Vector2 push)
    {
        var move = MoveEventFor(push, MoveDeadZone);
        held = move.Direction;
        nextMove = Clock.UnscaledTime + RepeatDelay;
        if (held == MoveDirection.None || Events.Changed == PressEffect.Screen)
            return;
        if (!Events.Selected.Exists())
            SelectFirst();
        else if (Canvas.RootAbove(Events.Selected.OwnPlacement) is not { WasSeen: false })
            Move(move);
    }

    // A held direction moves at once, then again after a while, then quickly.
    private void RepeatMove()
    {
        var move = MoveEventFor(Devices.Push, MoveDeadZone);
        if (move.Direction != held || !Events.Selected.Exists())
        {
            // The direction changed while the screens took no input.
            held = move.Direction;
            nextMove = Clock.UnscaledTime + RepeatDelay;
        }
        else if (held != MoveDirection.None && Clock.UnscaledTime >= nextMove)
        {
            nextMove = Clock.UnscaledTime + RepeatInterval;
            Move(move);
        }
    }

    private void AnswerSubmit()
    {
        var selected = Events.Selected;
        if (!selected.Exists())
        {
            if (Events.Changed != PressEffect.Screen)
                SelectFirst();
            return;
        }
        if (Events.Changed != PressEffect.Value || !Counts(selected))
            return;
        if (selected.GetComponent<UiInputField>() is { IsFocused: true })
            Events.Tell(PressEffect.Screen); // the text is done
        Submit();
    }

    // The first press of a key only shows where the selection is.
    private void SelectFirst()
    {
        var last = Events.LastSelected;
        bool isReachable = last.Exists() && last.GetComponent<Selectable>() is { IsReachable: true };
        Events.Select(isReachable ? last : Selectable.FirstOnScreen()?.SceneObject);
        Events.Tell(PressEffect.View);
    }

    private void AnswerPointer(PointerEvent pointer, bool isDown)
    {
        if (isDown)
        {
            if (!Counts(UiEvents.FindHandler<IPointerClickHandler>(pointer.Hit.Object)))
                return;
            if (pointer.PointerId == -1 && pointer.Position != Devices.MousePosition)
                ProcessMove(pointer); // it has moved on since
            Press(pointer);
            return;
        }
        if (!Counts(pointer.Pressed))
            pointer.IsEligibleForClick = false;
        ProcessDrag(pointer);
        Release(pointer);
    }

    private void ProcessMouse(PointerButton button)
    {
        var pointer = PointerOf(button, Devices.MousePosition);
        if (Devices.IsPointerHidden)
            pointer.Hit = default;
        if (button == PointerButton.Left)
        {
            ProcessMove(pointer);
            if (pointer.ScrollDelta != Vector2.Zero)
                UiEvents.SendUp(pointer.Hit.Object, pointer, UiCalls.Scroll);
        }
        ProcessDrag(pointer);
    }
}
