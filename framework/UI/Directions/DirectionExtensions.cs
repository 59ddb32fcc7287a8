/*
 * Turns a direction into a unit vector along one axis, positive for right, top and front; None and
 * undefined values give the zero vector.
 */
using System.Numerics;

namespace JUXFramework;

public static class DirectionExtensions
{
    public static Vector3 ToVector(this Direction direction) =>
        direction switch
        {
            Direction.Left => -Vector3.UnitX,
            Direction.Right => Vector3.UnitX,
            Direction.Top => Vector3.UnitY,
            Direction.Bottom => -Vector3.UnitY,
            Direction.Front => Vector3.UnitZ,
            Direction.Back => -Vector3.UnitZ,
            _ => Vector3.Zero,
        };
}
