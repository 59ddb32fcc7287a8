/*
 * Shifts the panel each frame in unscaled time, so it keeps going while game time is stopped. When
 * the panel has passed the far edge of the viewport, Reset puts it back just outside the edge
 * where it enters, and delay holds it there before the next pass. Enabling only clears isPlaced;
 * the next frame does the placing, before any delay is counted.
 */
using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Moves its panel through a viewport again and again, as credits do.</summary>
public sealed class ScrollLoop : Component
{
    /// <summary>Units a second; upwards unless negative.</summary>
    public float moveSpeed = 50f;
    public RectPlacement viewport = null!;

    /// <summary>Seconds between two passes, and before the first one with <see cref="delayOnAwake"/>.</summary>
    public float delayTime;
    public bool delayOnAwake;

    /// <summary>
    /// Two buffers are needed, because Corners wraps its array without copying it and the panel and
    /// the viewport are compared side by side.
    /// </summary>
    private readonly Vector3[] contentCorners = new Vector3[4],
        viewportCorners = new Vector3[4];
    private float delay;
    private bool isPlaced;

    private RectPlacement Content => (RectPlacement)Placement;

    protected override void OnEnabled() => (delay, isPlaced) = (delayOnAwake ? delayTime : 0f, false);

    protected override void OnFrame()
    {
        if (!isPlaced)
            Reset();
        if (delay > 0f)
        {
            delay -= Clock.UnscaledDelta;
            return;
        }

        Content.AnchoredPosition += Vector2.UnitY * moveSpeed * Clock.UnscaledDelta;
        Corners panel = CornersOf(Content, contentCorners),
            view = CornersOf(viewport, viewportCorners);
        // A rising panel is done when its bottom edge is above the viewport's top, a sinking one
        // when its top edge is below the viewport's bottom.
        if (moveSpeed >= 0f ? panel.BottomLeft.Y <= view.TopLeft.Y : panel.TopLeft.Y >= view.BottomLeft.Y)
            return;
        delay = delayTime;
        Reset();
    }

    private static Corners CornersOf(RectPlacement rect, Vector3[] corners)
    {
        rect.GetWorldCorners(corners);
        return corners;
    }

    private void Reset()
    {
        isPlaced = true;
        bool rises = moveSpeed >= 0f;
        Corners view = CornersOf(viewport, viewportCorners);
        // The pivot goes to the leading edge first, because Position places the pivot. The panel
        // then starts just out of view whatever its height: rising, its top lies on the viewport's
        // bottom.
        Content.Pivot = Content.Pivot with { Y = rises ? 1f : 0f };
        Content.Position = Content.Position with { Y = rises ? view.BottomLeft.Y : view.TopLeft.Y };
    }

    public readonly struct Corners(Vector3[] corners)
    {
        /// <summary>
        /// The properties rely on the order in which GetWorldCorners fills the array, clockwise
        /// from the bottom left.
        /// </summary>
        private readonly Vector3[] corners =
            corners.Length == 4 ? corners : throw new ArgumentException("Corners array size must be exactly 4");

        public Vector3 BottomLeft => corners[0];

        public Vector3 TopLeft => corners[1];

        public Vector3 TopRight => corners[2];

        public Vector3 BottomRight => corners[3];

        public static implicit operator Corners(Vector3[] corners) => new(corners);
    }
}
