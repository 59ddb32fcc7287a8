using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Keeps something whole in view beside the menus of a screen, whatever the shape of the window.</summary>
/// <param name="boxes">The boxes that enclose what is kept in view.</param>
/// <param name="view">The view that it is seen from.</param>
/// <param name="freeParts">Where the screen leaves room. The one that shows it largest is taken.</param>
public sealed class Framing(IEnumerable<Bounds> boxes, Cameras.Behaviour view, FreePart[] freeParts)
{
    private const float LeastZoom = 0.5f; // so wide a view already bends what lies near its edges

    private static readonly Vector2 referenceSize = new(2560f, 1440f);

    // Where a lens of 90 degrees shows the corners of the boxes in a square picture.
    private readonly Vector2[] places = [.. boxes.SelectMany(CornersOf).Select(corner => Place(view, corner))];
    private readonly float slope = MathF.Tan(view.FieldOfView * 0.5f * Numbers.DegreesToRadians);

    /// <returns>
    /// How far to move the picture, in shares of its size, and how much larger to draw it, which is never more than 1.
    /// </returns>
    public (Vector2 Shift, float Zoom) In(Vector2 window)
    {
        Vector2 lens = new(slope * window.X / window.Y, slope),
            low = new(float.MaxValue),
            high = new(float.MinValue);
        foreach (Vector2 place in places)
            (low, high) = (Vector2.Min(low, place / lens / 2f), Vector2.Max(high, place / lens / 2f));

        Vector2 unit = new Vector2(MathF.Min(window.X / referenceSize.X, window.Y / referenceSize.Y)) / window,
            middle = new(0.5f);
        (Vector2 Shift, float Zoom) best = default;
        foreach (FreePart part in freeParts)
        {
            Vector2 from = new Vector2(part.Left, part.Bottom) * unit - middle,
                to = middle - new Vector2(part.Right, part.Top) * unit;
            Vector2 fitting = (to - from) / (high - low);
            float zoom = Numbers.Clamp(MathF.Min(fitting.X, fitting.Y), LeastZoom, 1f);
            if (zoom <= best.Zoom || from.X >= to.X || from.Y >= to.Y)
                continue;
            // The picture moves as little as it takes. What is too large for the part is centred in it.
            Vector2 least = from - low * zoom,
                most = to - high * zoom,
                centred = (least + most) / 2f;
            best = (
                new Vector2(
                    least.X < most.X ? Numbers.Clamp(0f, least.X, most.X) : centred.X,
                    least.Y < most.Y ? Numbers.Clamp(0f, least.Y, most.Y) : centred.Y
                ),
                zoom
            );
        }
        return best.Zoom > 0f ? best : (Vector2.Zero, 1f);
    }

    private static Vector2 Place(Cameras.Behaviour view, Vector3 corner)
    {
        Vector3 seen = Quaternion.Inverse(view.Rotation).Rotate(corner - view.Position);
        return new Vector2(seen.X, seen.Y) / MathF.Max(seen.Z, 0.1f);
    }

    internal static IEnumerable<Vector3> CornersOf(Bounds box) =>
        Enumerable
            .Range(0, 8)
            .Select(i => box.Center + box.Extents * new Vector3((i & 1) * 2 - 1, (i & 2) - 1, (i & 4) / 2 - 1));
}
