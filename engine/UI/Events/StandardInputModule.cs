using System.Numerics;

namespace EngineLayer;

/// <summary>Mouse, fingers, keys and pads, as the engine brings them. Used where a scene has no module of its own.</summary>
public class StandardInputModule : PointerInputModule
{
    private const float RepeatDelay = 0.5f, RepeatInterval = 0.1f;
    private const float MoveDeadZone = 0.6f;

    private MoveDirection held = MoveDirection.None;
    private float nextMove;

    public override void Deactivate() => ReleaseAll();

    public override void Process()
    {
        if (!EngineLoop.Focused) return;
        UpdateSelected();
        Navigate();
        var touches = Devices.Touches;
        for (int i = 0; i < touches.Count; i++) ProcessTouch(touches[i]);
        if (touches.Count == 0) ProcessMouse();
    }

    protected virtual void Move(MoveEvent move) => UiEvents.Send(Events.Selected, move, UiCalls.Move);

    protected virtual void Submit() => UiEvents.Send(Events.Selected, BaseEvent(), UiCalls.Submit);

    private void UpdateSelected() => UiEvents.Send(Events.Selected, BaseEvent(), UiCalls.UpdateSelected);

    // A held direction moves at once, then again after a while, then quickly.
    private void Navigate()
    {
        var move = MoveEventFor(new Vector2(Devices.GetAxis("Horizontal"), Devices.GetAxis("Vertical")), MoveDeadZone);
        bool submits = Devices.GetButtonDown("Submit"), cancels = Devices.GetButtonDown("Cancel");
        if ((move.Direction != MoveDirection.None || submits) && !Events.Selected.Exists())
        {
            // The first touch of the keys only shows where one is.
            if (move.Direction != held || submits) SelectFirst();
            held = move.Direction;
            nextMove = Clock.UnscaledTime + RepeatDelay;
            return;
        }
        if (move.Direction == MoveDirection.None) held = MoveDirection.None;
        else if (move.Direction != held || Clock.UnscaledTime >= nextMove)
        {
            nextMove = Clock.UnscaledTime + (move.Direction == held ? RepeatInterval : RepeatDelay);
            held = move.Direction;
            Move(move);
        }
        if (submits) Submit();
        if (cancels) UiEvents.SendUp(Events.Selected, BaseEvent(), UiCalls.Cancel);
    }

    private void SelectFirst()
    {
        var last = Events.LastSelected;
        bool isReachable = last.Exists() && last.GetComponent<Selectable>() is { IsReachable: true };
        Events.Select(isReachable ? last : Selectable.FirstOnScreen()?.SceneObject);
    }

    private void ProcessTouch(in Touch touch)
    {
        var pointer = PointerOf(touch);
        if (touch.Phase == TouchPhase.Began) Press(pointer);
        if (touch.Phase != TouchPhase.Ended)
        {
            ProcessMove(pointer);
            ProcessDrag(pointer);
            return;
        }
        Release(pointer);
        EnterAndExit(pointer, null);
        Forget(pointer);
    }

    private void ProcessMouse()
    {
        ProcessButton(PointerButton.Left, MouseControl.LeftButton);
        ProcessButton(PointerButton.Right, MouseControl.RightButton);
        ProcessButton(PointerButton.Middle, MouseControl.MiddleButton);
    }

    private void ProcessButton(PointerButton button, MouseControl control)
    {
        var pointer = PointerOf(button);
        if (Devices.IsPointerHidden) pointer.Hit = default;
        if (Devices.WentDown(control)) Press(pointer);
        if (Devices.WentUp(control)) Release(pointer);
        if (button == PointerButton.Left)
        {
            ProcessMove(pointer);
            if (pointer.ScrollDelta != Vector2.Zero) UiEvents.SendUp(pointer.Hit.Object, pointer, UiCalls.Scroll);
        }
        ProcessDrag(pointer);
    }
}
