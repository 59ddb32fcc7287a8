using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>The path of one truck: a way, or a line that runs some metres to the right of it.</summary>
public sealed record Lane(Way Way, float Right)
{
    private const float NodeEvery = 14f,
        NodeEveryDegrees = 18f;
    private const float Braking = 4.5f; // metres a second squared, on dirt
    private const float MudDrag = 5.5f; // times that of dirt, for each metre of depth
    private const float SpeedAtTheEnd = 15f; // kilometres an hour

    // Metres by which a hole on one side reaches beyond the lane's middle, and by which drivers keep away from the
    // middle there.
    private const float HolePastMiddle = 0.8f,
        Clearance = 2.9f;

    /// <summary>
    /// The places of the splits in metres from the start, the finish last: the nodes nearest to the thirds of the way,
    /// but not on an obstacle or where drivers swerve. Beside a hole they go straight on.
    /// </summary>
    public float[] Splits
    {
        get
        {
            float[] open =
            [
                .. Nodes()
                    .Where(along =>
                        Way.LegAt(along - 1f).Obstacle is null
                        && Way.LegAt(along + 1f).Obstacle is null
                        && (MathF.Abs(Aside(along)) < 0.3f || Way.Bogs.Any(bog => along > bog.From && along < bog.To))
                    ),
            ];
            return [Nearest(Way.FinishAt / 3f), Nearest(Way.FinishAt * 2f / 3f), Way.FinishAt];

            float Nearest(float wanted) => open.MinBy(along => MathF.Abs(along - wanted));
        }
    }

    public Pose At(float along) => Way.At(along).At(0f, Right);

    /// <summary>The speed of a good driver at a place, braking in time for what comes, in kilometres an hour.</summary>
    public float SpeedAt(float along)
    {
        float speed = MathF.Min(LineLayout.TopSpeed, Before(Way.Length, SpeedAtTheEnd));
        foreach (var leg in Way.Legs.Where(leg => leg.To >= along))
            speed = MathF.Min(speed, Before(leg.From, leg.Speed(Right)));
        foreach (var hole in Way.Bogs.Where(bog => bog.Side != 0 && bog.To + bog.Swerve >= along))
            speed = MathF.Min(speed, Before(hole.From - hole.Swerve, SwerveSpeed(hole)));
        return speed;

        float Before(float place, float speedThere) =>
            MathF.Sqrt(speedThere * speedThere + 2f * Braking * MathF.Max(0f, place - along) * 3.6f * 3.6f);
    }

    /// <summary>
    /// The time from the start to the finish for a truck that keeps to <see cref="SpeedAt"/> as far as it can.
    /// </summary>
    /// <param name="pull">The truck's acceleration from a standstill, in metres a second squared.</param>
    /// <param name="topSpeed">The truck's top speed in metres a second; in mud it is lower.</param>
    public float Seconds(float pull, float topSpeed)
    {
        float seconds = 0f,
            speed = 1f;
        for (float along = 0f; along < Way.FinishAt; along++)
        {
            float mud = Way
                .Bogs.Where(bog => bog.Side == 0 && along > bog.From && along < bog.To)
                .Sum(bog => bog.Depth);
            float gain = pull * (1f - speed / topSpeed * (1f + mud * MudDrag));
            speed = MathF.Min(MathF.Sqrt(MathF.Max(speed * speed + 2f * gain, 1f)), SpeedAt(along) / 3.6f);
            seconds += 1f / speed;
        }
        return seconds;
    }

    public LineLayout Layout(LineKind kind)
    {
        var layout = new LineLayout(kind);
        float[] splits = kind == LineKind.Freestyle ? [] : Splits[..^1];
        foreach (float along in Nodes())
        {
            float aside = Aside(along);
            Vector2 place = At(along).At(0f, aside).Place;
            layout.To(place.X, place.Y, SpeedAt(along), Course.HalfLane, aside);
            foreach (var jump in Way.Legs.Where(leg => leg.Obstacle is { IsJump: true }))
                if (along == jump.From)
                    layout.TakeOff();
                else if (along == jump.To)
                    layout.Land();
            if (splits.Contains(along))
                layout.Split();
            if (along == Way.FinishAt)
                layout.Finish();
        }
        return layout;
    }

    /// <summary>Digs all the mud of the lane.</summary>
    public void DigBogs(Ground ground)
    {
        foreach (var bog in Way.Bogs)
        {
            float width = bog.Side == 0 ? Course.HalfLane * 2f : Course.HalfLane + HolePastMiddle;
            ground.Bog(
                Way.Path(bog.From, bog.To, Right + SideOf(bog) * (Course.HalfLane - width / 2f)),
                width / 2f,
                bog.Depth
            );
        }
    }

    // Metres to the right of the lane's middle at which good drivers pass a place, going round the holes.
    private float Aside(float along) =>
        Way
            .Bogs.Where(bog => bog.Side != 0)
            .Sum(hole =>
                -SideOf(hole)
                * Clearance
                * Lie.Between(hole.From - hole.Swerve, hole.From, along)
                * Lie.Between(hole.To + hole.Swerve, hole.To, along)
            );

    private int SideOf(Way.Bog hole) => hole.IsBetweenLanes && Right > 0f ? -hole.Side : hole.Side;

    // The speed for going round a hole, in kilometres an hour. So soft a curve is sharpest at its ends.
    private static float SwerveSpeed(Way.Bog hole) =>
        3.6f * MathF.Sqrt(Way.Cornering * hole.Swerve * hole.Swerve / (6f * Clearance));

    private IEnumerable<float> Nodes() =>
        Way
            .Legs.SelectMany(leg =>
                Way.Marks(
                        leg.From,
                        leg.To,
                        MathF.Min(NodeEvery, leg.Length * NodeEveryDegrees / MathF.Abs(leg.Turn) + 0.01f)
                    )
                    .Skip(1)
            )
            .Prepend(0f);
}
