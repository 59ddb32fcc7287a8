/*
 * Subscribes once at the start and copies the source's position, clamped to 0 to 1, so an
 * overscroll of 1.1 arrives as 1. Nothing flows back from the mirror.
 */
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Makes one scroll view follow another.</summary>
public sealed class ScrollRectMirror : Component
{
    public ScrollRectSelectable source = null!;
    public UiScrollView mirror = null!;

    protected override void OnStarted() =>
        source.onValueChanged += position =>
            mirror.NormalizedPosition = Vector2.Clamp(position, Vector2.Zero, Vector2.One);
}
