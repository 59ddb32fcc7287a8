using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.Content.Levels;

/// <summary>The plan of one course: its way, its lanes, and what else lies in the arena.</summary>
public sealed class Course
{
    /// <summary>
    /// The distance from the middle of a lane to its edge, and to the middle of the strip between two lanes, in metres.
    /// </summary>
    public const float HalfLane = 5.5f,
        LaneApart = 6.5f;

    private const float QuarterMile = 402.3f,
        StripStart = -420f;

    private readonly List<(Obstacle Obstacle, Pose Start, float HalfWidth)> extras = [];

    private Course(Way[] ways, float[] sides) =>
        (Ways, Lanes) = (ways, [.. ways.SelectMany(way => sides.Select(side => new Lane(way, side)))]);

    public Way[] Ways { get; }

    /// <summary>The lanes from left to right, as seen at the start.</summary>
    public Lane[] Lanes { get; }

    /// <summary>Half the width of each way with all its lanes.</summary>
    public float HalfWidth => HalfLane + MathF.Abs(Lanes[0].Right);

    /// <summary>The obstacles on the ways, and those beside them.</summary>
    public IEnumerable<(Obstacle Obstacle, Pose Start, float HalfWidth)> Obstacles =>
        Ways.SelectMany(way => way.Legs)
            .Where(leg => leg.Obstacle is not null)
            .Select(leg => (leg.Obstacle!, leg.Start, HalfWidth))
            .Concat(extras);

    /// <summary>A course for a single truck.</summary>
    public static Course Along(Way way) => new([way], [0f]);

    /// <summary>
    /// Two lanes side by side. They are equally long when the way turns as far to the left as to the right.
    /// </summary>
    public static Course Abreast(Way way) => new([way], [-LaneApart, LaneApart]);

    /// <summary>Two lanes that part and meet again. The way keeps to the east half of the arena.</summary>
    public static Course Mirrored(Way way) => new([way.Mirrored(), way], [0f]);

    /// <summary>
    /// A course up the strip, over whatever is laid on its first part, to a finish after a quarter of a mile.
    /// </summary>
    public static Course OnTheStrip(Func<Way, Way> lay)
    {
        Way way = lay(new Way(0f, StripStart, 0f));
        return Abreast(way.On(QuarterMile - way.Length).Finish(Grounds.ArenaHalf - 14f - StripStart - QuarterMile));
    }

    /// <summary>Adds something off the way.</summary>
    public Course With(Obstacle obstacle, float x, float z, float heading = 0f, float halfWidth = 4f)
    {
        extras.Add((obstacle, new Pose(x, z, heading), halfWidth));
        return this;
    }
}
