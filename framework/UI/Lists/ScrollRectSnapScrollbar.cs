using EngineLayer;

namespace JUXFramework;

/// <summary>Has its list wait while it is held, and snap when it is let go.</summary>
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
