using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Adds two events to the usual ones: a hover in each frame, and a click whose work can take its time. Until that work is done, no
/// screen takes any input.
/// </summary>
public class CustomStandaloneInputModule : StandardInputModule
{
    private int touchClickFrame = -1;

    public override void UpdateModule()
    {
        // Another window is in front: what was being dragged must not stick to the pointer.
        if (!EngineLoop.Focused) ReleaseAll();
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
        base.Click(target, pointer);
        Events.DisableUntilTaskCompletes(CustomExecuteEvents.ExecuteAsync(target, pointer, CustomExecuteEvents.pointerAsyncClickHandler));
    }
}
