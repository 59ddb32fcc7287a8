using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Content.Levels;

/// <summary>The room that something solid takes up, as seen from above: a rectangle.</summary>
/// <param name="Size">The size across and along the heading, in metres.</param>
public readonly record struct Footprint(Pose Middle, Vector2 Size)
{
    public Vector2[] Corners =>
        [
            Middle.At(Size.Y / 2f, Size.X / 2f).Place,
            Middle.At(Size.Y / 2f, -Size.X / 2f).Place,
            Middle.At(-Size.Y / 2f, -Size.X / 2f).Place,
            Middle.At(-Size.Y / 2f, Size.X / 2f).Place,
        ];

    public static Footprint Of(LevelPlan.Block block)
    {
        Vector3 ahead = block.Rotation.Rotate(Vector3.UnitZ);
        return new(
            new Pose(block.Position.XZ(), MathF.Atan2(ahead.X, ahead.Z) * Numbers.RadiansToDegrees),
            block.Size.XZ()
        );
    }

    /// <summary>The width of the gap between two things, in metres; 0 if they touch.</summary>
    public float GapTo(Footprint other) => MathF.Min(GapToCorners(other), other.GapToCorners(this));

    // Between two rectangles that don't overlap, the shortest way begins at a corner of one of them.
    private float GapToCorners(Footprint other)
    {
        Vector2 ahead = GroundPath.Direction(Middle.Heading),
            right = GroundPath.Direction(Middle.Heading + 90f),
            middle = Middle.Place,
            half = Size / 2f;
        return other.Corners.Min(corner =>
        {
            Vector2 off = corner - middle;
            var beyond = Vector2.Abs(new Vector2(Vector2.Dot(off, right), Vector2.Dot(off, ahead))) - half;
            return Vector2.Max(beyond, Vector2.Zero).Length();
        });
    }
}
