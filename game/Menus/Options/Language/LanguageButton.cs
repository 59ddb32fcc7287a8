using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A language to choose. Until the mouse has moved, it can press only the selected one: it lies on any other by chance,
/// and a player who goes on clicking to get past the logos would end in a language that they can't read.
/// </summary>
internal sealed class LanguageButton : ButtonExtended
{
    private const float ReactionTime = 0.2f; // seconds in which no movement can have been meant for the page
    private const float LongestFrame = 0.1f; // seconds that count: the first frames take longer, and show nothing yet

    private Vector2 mouseBefore;
    private float? seenFor; // null until the page is in sight

    public override void OnPointerDown(PointerEvent pointer)
    {
        if (!IsByChance(pointer))
            base.OnPointerDown(pointer);
    }

    public override void OnPointerClick(PointerEvent pointer)
    {
        if (!IsByChance(pointer))
            base.OnPointerClick(pointer);
    }

    protected override void OnLateFrame()
    {
        if (seenFor >= ReactionTime)
            return;
        seenFor = IsCovered ? null : (seenFor + MathF.Min(Clock.UnscaledDelta, LongestFrame)) ?? 0f;
        mouseBefore = Devices.MousePosition;
        if (IsSelected && IsPointerInside)
            Rect.Parent!.GetComponentInChildren<LanguageButton>()!.Select(); // the mouse has taken the focus along
    }

    private bool IsByChance(PointerEvent pointer) =>
        pointer.PointerId < 0 && pointer.PressPosition == mouseBefore && !IsSelected;
}
