using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Adds two events to the usual ones: a hover in each frame, and a click whose work can take its time. Until that work is done, no
/// screen takes any input. It also makes the virtual events by which keys and pads work groups and prompts.
/// </summary>
public class CustomStandaloneInputModule : StandardInputModule
{
    private VirtualPointer? virtualPointer; // while the module is at work
    private int touchClickFrame = -1;

    public override void Activate() => virtualPointer = new VirtualPointer();

    public override void Deactivate()
    {
        base.Deactivate();
        virtualPointer?.Release(clicks: false);
        virtualPointer?.Destroy();
        virtualPointer = null;
    }

    public override void UpdateModule()
    {
        // Another window is in front: what was being dragged must not stick to the pointer.
        if (!EngineLoop.Focused) ReleaseAll();
    }

    public override void Process()
    {
        // First, or the submit that selects a group would press its member as well.
        if (EngineLoop.Focused) virtualPointer?.Process(Events);
        else virtualPointer?.Release(clicks: false);
        if (Events.ActiveAndEnabled) base.Process();
    }

    protected override void Move(MoveEvent move)
    {
        virtualPointer?.Release(clicks: true); // what is still held was meant for the place that is being left
        if (!Events.ActiveAndEnabled) return;
        base.Move(Events.Selected.HasComponentSafe(out IControllerNavigable? group)
            ? new VirtualAxisEventData(move, group.GetDefaultSelectedObject().Rect!.GetScreenCentre()) : move);
    }

    protected override void ProcessMove(PointerEvent pointer)
    {
        if (!Events.ActiveAndEnabled) return; // a click has just put the screens to rest, and all pointers have left them
        base.ProcessMove(pointer);
        UiEvents.Send(pointer.Hit.Object, pointer, CustomExecuteEvents.pointerHoverHandler);
    }

    protected override void Click(SceneObject target, PointerEvent pointer)
    {
        if (pointer.PointerId >= 0)
        {
            // Two fingers let go of two buttons: only one can have been meant.
            if (touchClickFrame == Clock.FrameCount) return;
            touchClickFrame = Clock.FrameCount;
        }
        CustomExecuteEvents.Click(target, pointer);
    }

    protected override void OnDestroyed() => virtualPointer?.Destroy();
}
