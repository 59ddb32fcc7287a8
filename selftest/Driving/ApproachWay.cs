using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// The shortest way from one bearing to another for a truck that needs room to turn: a bend, a straight and another
/// bend. Turns are in degrees, and sides are 1 for right and -1 for left.
/// </summary>
internal readonly record struct ApproachWay(
    Bearing Start,
    float Radius,
    float FirstSide,
    float FirstTurn,
    float Straight,
    float LastSide,
    float LastTurn
)
{
    // Whoever is this close to a full turn has only steered a little too far. Without it, a truck that is slightly off
    // its way would have to go round once more.
    private const float AlmostFull = 325f;

    private float MetresPerDegree => Numbers.DegreesToRadians * Radius;

    public float Length => Straight + (FirstTurn + LastTurn) * MetresPerDegree;

    public static ApproachWay Find(Bearing start, Bearing end, float radius)
    {
        ApproachWay best = default;
        float least = float.MaxValue;
        for (int first = -1; first <= 1; first += 2)
        for (int last = -1; last <= 1; last += 2)
            if (Try(start, end, radius, first, last) is { } way && way.Length < least)
                (best, least) = (way, way.Length);
        return best;
    }

    /// <summary>The bearing after so many metres. Behind its end, the way leads straight on.</summary>
    public Bearing At(float metres)
    {
        float first = FirstTurn * MetresPerDegree;
        if (metres < first)
            return Start.Round(metres / MetresPerDegree, FirstSide, Radius);
        Bearing turned = Start.Round(FirstTurn, FirstSide, Radius);
        if (metres < first + Straight)
            return turned.Ahead(metres - first);
        float degrees = MathF.Min((metres - first - Straight) / MetresPerDegree, LastTurn);
        return turned.Ahead(Straight).Round(degrees, LastSide, Radius).Ahead(MathF.Max(metres - Length, 0f));
    }

    private static ApproachWay? Try(Bearing start, Bearing end, float radius, float first, float last)
    {
        Vector2 between = end.Centre(last, radius) - start.Centre(first, radius);
        float distance = between.Length(),
            straight = distance,
            heading = Bearing.HeadingOf(between);
        if (first != last)
        {
            if (distance < 2f * radius)
                return null;
            straight = MathF.Sqrt(distance * distance - 4f * radius * radius);
            heading += first * MathF.Asin(2f * radius / distance) * Numbers.RadiansToDegrees;
        }
        float firstTurn = Turn(start.Heading, heading, first),
            lastTurn = Turn(heading, end.Heading, last);
        Bearing from = firstTurn == 0f ? start with { Heading = heading } : start;
        return new ApproachWay(from, radius, first, firstTurn, straight, last, lastTurn);
    }

    private static float Turn(float from, float to, float side)
    {
        float turn = side * (to - from) % 360f;
        if (turn < 0f)
            turn += 360f;
        return turn > AlmostFull ? 0f : turn;
    }
}
