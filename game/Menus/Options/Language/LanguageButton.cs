using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A language to choose. A player who goes on clicking to get past the logos would end in a language that they can't
/// read: the mouse lies on it by chance. After such clicks, it must therefore move or pause before it can choose any
/// but the first language, which has the focus anyway.
/// </summary>
internal sealed class LanguageButton : ButtonExtended
{
    private const float ReactionTime = 0.2f; // seconds in which no movement can have been meant for the page
    private const float LongestFrame = 0.1f; // seconds that count: the first frames take longer, and show nothing yet
    private const float Pause = 3f; // seconds: longer than anybody waits between such clicks

    // In units of the screen: farther than a hand moves the mouse by clicking, but not as far as the next language.
    private const float Tremble = 16f;

    private Vector2 mouseBefore;
    private float? seenFor; // null until the page is in sight
    private bool hasMouseMoved;
    private PointerEvent? ignored; // the pointer whose press was left over from the logos

    private LanguageButton First => Rect.Parent!.GetComponentInChildren<LanguageButton>()!;

    public override void OnPointerDown(PointerEvent pointer)
    {
        ignored = IsLeftOver(pointer) ? pointer : null;
        if (ignored is null)
            base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (pointer != ignored)
            base.OnPointerClick(pointer);
    }

    protected override void OnLateFrame()
    {
        if (seenFor >= ReactionTime)
        {
            hasMouseMoved |= IsAway(Devices.MousePosition);
            return;
        }
        seenFor = IsCovered ? null : (seenFor + MathF.Min(Clock.UnscaledDelta, LongestFrame)) ?? 0f;
        mouseBefore = Devices.MousePosition;
        if (IsSelected && IsPointerInside)
            First.Select(); // the mouse has taken the focus along
    }

    private bool IsLeftOver(PointerEvent pointer) =>
        pointer.PointerId < 0
        && pointer is not VirtualPointerEventData
        && this != First
        && pointer.ClickCount > 0 // there was a press before this one, wherever that was
        && Clock.UnscaledTime - pointer.ClickTime < Pause
        && !hasMouseMoved
        && !IsAway(pointer.PressPosition);

    private bool IsAway(Vector2 mouse) => Vector2.Distance(mouse, mouseBefore) > Tremble * canvas.ScaleFactor;
}
