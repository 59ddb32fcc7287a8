/*
 * Describes an axis-aligned rectangle by its lower left corner and size; the far edges are worked
 * out on each use, so they follow when a field changes.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A flat rectangle; y runs upwards.</summary>
public struct Rect : IEquatable<Rect>
{
    /// <summary>
    /// Sizes are not checked: with a zero or negative Width or Height, Contains is false for every
    /// point.
    /// </summary>
    public float X,
        Y,
        Width,
        Height;

    public Rect(float x, float y, float width, float height) => (X, Y, Width, Height) = (x, y, width, height);

    public Rect(Vector2 position, Vector2 size)
        : this(position.X, position.Y, size.X, size.Y) { }

    public static Rect FromMinMax(Vector2 min, Vector2 max) => new(min, max - min);

    public readonly Vector2 Min => new(X, Y);
    public readonly Vector2 Max => new(X + Width, Y + Height);
    public readonly Vector2 Size => new(Width, Height);
    public readonly Vector2 Center => new(X + Width * 0.5f, Y + Height * 0.5f);

    /// <summary>
    /// Left and bottom edges count as inside, right and top edges don't: neighbours never share a point.
    /// </summary>
    public readonly bool Contains(Vector2 point) =>
        point.X >= X && point.Y >= Y && point.X < X + Width && point.Y < Y + Height;

    /// <summary>
    /// Rectangles that only touch don't overlap: 0..2 and 2..4 fail at 2 &lt; 2.
    /// </summary>
    public readonly bool Overlaps(Rect other) =>
        other.X < X + Width && other.X + other.Width > X && other.Y < Y + Height && other.Y + other.Height > Y;

    public readonly Rect Intersection(Rect other)
    {
        Vector2 min = Vector2.Max(Min, other.Min),
            max = Vector2.Min(Max, other.Max);
        // Raising max to at least min prevents a negative size when the two lie apart: 0..2 and
        // 5..8 give min 5 and max 2, so the width is 0.
        return FromMinMax(min, Vector2.Max(min, max));
    }

    public static bool operator ==(Rect x, Rect y) => x.Equals(y);

    public static bool operator !=(Rect x, Rect y) => !x.Equals(y);

    /// <summary>
    /// Exact, without tolerance; GetHashCode has to stay on the same four fields.
    /// </summary>
    public readonly bool Equals(Rect other) =>
        X == other.X && Y == other.Y && Width == other.Width && Height == other.Height;

    public override readonly bool Equals(object? obj) => obj is Rect other && Equals(other);

    public override readonly int GetHashCode() => HashCode.Combine(X, Y, Width, Height);

    public override readonly string ToString() => $"({X}, {Y}) {Width} x {Height}";
}
