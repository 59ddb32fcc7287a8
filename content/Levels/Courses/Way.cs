using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// A way over level ground, told as one drives it: so far straight on, round a bend, over a jump, into the mud.
/// </summary>
public sealed class Way(float x, float z, float heading)
{
    /// <summary>The sideways acceleration that a truck holds in a flat bend, in metres a second squared.</summary>
    public const float Cornering = 6.3f;

    private readonly List<Leg> legs = [];
    private readonly List<Bog> bogs = [];

    public IReadOnlyList<Leg> Legs => legs;

    /// <summary>The stretches of soft mud.</summary>
    public IReadOnlyList<Bog> Bogs => bogs;

    public float Length => legs.Count == 0 ? 0f : legs[^1].To;

    /// <summary>Metres from the start to the finish line.</summary>
    public float FinishAt { get; private set; }

    public Pose End => legs.Count == 0 ? new Pose(x, z, heading) : legs[^1].At(Length);

    public Way On(float metres) => Add(new Leg(End, Length, metres));

    /// <summary>Goes straight on until it reaches this x.</summary>
    public Way ToX(float x) => On((x - End.Place.X) / GroundPath.Direction(End.Heading).X);

    public Way ToZ(float z) => On((z - End.Place.Y) / GroundPath.Direction(End.Heading).Y);

    /// <param name="bank">Height of the wall on its outside, in metres.</param>
    public Way Right(float degrees, float radius, float bank = 0f) =>
        Add(
            new Leg(End, Length, MathF.Abs(degrees) * Numbers.DegreesToRadians * radius) { Turn = degrees, Bank = bank }
        );

    public Way Left(float degrees, float radius, float bank = 0f) => Right(-degrees, radius, bank);

    public Way Over(Obstacle obstacle) => Add(new Leg(End, Length, obstacle.Length) { Obstacle = obstacle });

    /// <summary>Turns the last leg into mud. Mud that directly follows mud forms one pit with it.</summary>
    /// <param name="depth">From 0.5 for mud that only splashes to 1 for mud that holds a truck.</param>
    public Way InMud(float depth)
    {
        if (bogs.Count > 0 && bogs[^1].To == legs[^1].From)
            bogs[^1] = bogs[^1] with { To = Length };
        else
            bogs.Add(new Bog(legs[^1].From, Length, depth));
        return this;
    }

    /// <summary>
    /// Makes a mud hole on the left of each lane along the last leg. Drivers who steer get round it; those who only
    /// hold the throttle get held up.
    /// </summary>
    /// <param name="swerve">
    /// Metres before the hole in which good drivers leave the middle of the lane, and behind it in which they return.
    /// The fewer, the slower they go.
    /// </param>
    public Way PastMudOnLeft(float depth, float swerve) =>
        PastMud(new(legs[^1].From, Length, depth) { Side = -1, Swerve = swerve });

    public Way PastMudOnRight(float depth, float swerve) =>
        PastMud(new(legs[^1].From, Length, depth) { Side = 1, Swerve = swerve });

    /// <summary>
    /// Makes a mud hole on the inner side of each of two lanes, so that both go round it towards their own wall.
    /// </summary>
    public Way PastMudBetweenLanes(float depth, float swerve) =>
        PastMud(
            new(legs[^1].From, Length, depth)
            {
                Side = 1,
                IsBetweenLanes = true,
                Swerve = swerve,
            }
        );

    /// <summary>Puts the finish line here, with room to stop behind it.</summary>
    public Way Finish(float runOut)
    {
        FinishAt = Length;
        return On(runOut);
    }

    public Way Mirrored()
    {
        var mirrored = new Way(-x, z, -heading) { FinishAt = FinishAt };
        mirrored.legs.AddRange(legs.Select(leg => leg with { Start = leg.Start.Mirrored, Turn = -leg.Turn }));
        mirrored.bogs.AddRange(bogs.Select(bog => bog with { Side = -bog.Side }));
        return mirrored;
    }

    public Leg LegAt(float along) => legs.Find(leg => along < leg.To) ?? legs[^1];

    public Pose At(float along) => LegAt(along).At(along);

    /// <summary>Returns a part of the way, or of a line beside it.</summary>
    public GroundPath Path(float from, float to, float right = 0f) =>
        new(Marks(from, to, 2.5f).Select(along => At(along).At(0f, right).Place));

    /// <summary>Returns distances from one to the other, both included, no further apart than the step.</summary>
    public static IEnumerable<float> Marks(float from, float to, float step)
    {
        int count = Math.Max(1, (int)MathF.Ceiling((to - from) / step));
        return Enumerable.Range(0, count + 1).Select(i => i == count ? to : from + (to - from) * i / count);
    }

    private Way PastMud(Bog hole)
    {
        bogs.Add(hole);
        return this;
    }

    private Way Add(Leg leg)
    {
        if (leg.Length <= 0f)
            throw new ArgumentException(
                FormattableString.Invariant($"The way overshoots by {-leg.Length:0.#} m at {leg.Start.Place}."),
                nameof(leg)
            );
        legs.Add(leg);
        return this;
    }

    /// <summary>A stretch of soft mud.</summary>
    /// <param name="From">Metres from the start of the way.</param>
    public sealed record Bog(float From, float To, float Depth)
    {
        /// <summary>-1 for mud on the left of each lane, 1 on the right, and 0 across the whole lane.</summary>
        public int Side { get; init; }

        /// <summary>
        /// Whether <see cref="Side"/> applies to the left lane only: the right one then has the mud on its other side.
        /// </summary>
        public bool IsBetweenLanes { get; init; }

        /// <summary>Metres before and behind mud on one side in which drivers swerve round it.</summary>
        public float Swerve { get; init; }
    }

    /// <summary>A straight, a bend or an obstacle.</summary>
    /// <param name="From">Metres from the start of the way.</param>
    public sealed record Leg(Pose Start, float From, float Length)
    {
        /// <summary>Degrees to the right.</summary>
        public float Turn { get; init; }

        public float Bank { get; init; }
        public Obstacle? Obstacle { get; init; }

        public float To => From + Length;
        public float Radius => Length / (MathF.Abs(Turn) * Numbers.DegreesToRadians);

        public Pose At(float along)
        {
            if (Turn == 0f)
                return Start.At(along - From);
            float turned = Turn * (along - From) / Length,
                inwards = MathF.CopySign(Radius, Turn);
            return Start.At(0f, inwards).Turn(turned).At(0f, -inwards);
        }

        /// <summary>The highest speed of a good driver here, in kilometres an hour.</summary>
        /// <param name="right">Metres to the right of the way.</param>
        public float Speed(float right) =>
            Obstacle?.Speed
            ?? (
                Turn == 0f
                    ? float.PositiveInfinity
                    : 3.6f * MathF.Sqrt((Cornering + Bank * 0.5f) * (Radius - right * MathF.Sign(Turn)))
            );
    }
}
