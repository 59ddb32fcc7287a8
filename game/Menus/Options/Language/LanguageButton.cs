using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// A language to choose. Until the mouse has moved, it lies on one by chance, and its clicks only count on the selected
/// button. Otherwise a player who is still clicking to get past the logos could end in a language that they can't read.
/// </summary>
internal sealed class LanguageButton : ButtonExtended
{
    private const float ReactionTime = 0.2f; // seconds in which no movement can have been meant for the page
    private const float LongestFrame = 0.1f; // seconds that count: the first frames take longer, and show nothing yet

    private Vector2 restingPlace; // of the mouse, before the player could react to the page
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
        restingPlace = Devices.MousePosition;
        if (IsSelected && IsPointerInside)
            Rect.Parent!.GetComponentInChildren<LanguageButton>()!.Select(); // and not the one under the mouse
    }

    private bool IsByChance(PointerEvent pointer) =>
        pointer.PointerId < 0 && pointer.PressPosition == restingPlace && !IsSelected;
}
