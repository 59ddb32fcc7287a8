/*
 * Joins two axes into one vector and applies a round dead zone to its length, so the direction is
 * kept.
 */
using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>Four actions as the four directions of a stick or a drag.</summary>
public sealed class InputAxisPair
{
    private readonly float deadZone;

    public InputAxis X { get; }
    public InputAxis Y { get; }
    public Vector2 Value => Clean(new Vector2(X.Value, Y.Value));
    public Vector2 LastValue => Clean(new Vector2(X.LastValue, Y.LastValue));

    internal InputAxisPair(InputAxis x, InputAxis y, float deadZone = 0f) => (X, Y, this.deadZone) = (x, y, deadZone);

    private Vector2 Clean(Vector2 push)
    {
        float length = push.Length();
        // With a dead zone of 0.2, a push of 0.6 becomes 0.5; the cap keeps pushes longer than 1
        // from growing.
        return length > deadZone ? push * MathF.Min(1f, (length - deadZone) / (1f - deadZone) / length) : Vector2.Zero;
    }
}
