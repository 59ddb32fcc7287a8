using EngineLayer;

namespace JUXFramework;

/// <summary>A scrollbar whose list waits while it is held, and snaps when it is released.</summary>
public class ScrollRectSnapScrollbar : UiScrollbar
{
    public ScrollRectSnap snap = null!;

    public override void OnPointerDown(PointerEvent pointer)
    {
        base.OnPointerDown(pointer);
        snap.SetAsDragged(true);
    }

    public override void OnPointerUp(PointerEvent pointer)
    {
        base.OnPointerUp(pointer);
        snap.SetAsDragged(false);
    }
}
