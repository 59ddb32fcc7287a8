using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>A push of the selection in a direction, by keys or a stick.</summary>
public class MoveEvent : UiEvent
{
    public Vector2 Vector { get; set; }
    public MoveDirection Direction { get; set; } = MoveDirection.None;

    /// <param name="deadZone">The length below which a push has no direction.</param>
    public void Set(Vector2 vector, float deadZone)
    {
        Vector = vector;
        Direction = DirectionOf(vector, deadZone);
    }

    internal static MoveDirection DirectionOf(Vector2 vector, float deadZone) =>
        vector.Length() < deadZone ? MoveDirection.None
        : MathF.Abs(vector.X) > MathF.Abs(vector.Y) ? (vector.X > 0f ? MoveDirection.Right : MoveDirection.Left)
        : vector.Y > 0f ? MoveDirection.Up
        : MoveDirection.Down;
}
