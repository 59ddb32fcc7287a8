/*
 * Times two questions to one smooth path: the nearest point to a place, and the point at a
 * distance along it. Both go through PerQuery, which asks 100,000 times a run, cycles through the
 * same prepared places and returns microseconds a query.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework.Paths;

namespace FOZ.Benchmarks;

/// <summary>
/// What drivers and referees ask of a winding racing line of 500 metres, with a point on every metre.
/// </summary>
internal static class PathQueries
{
    private const int Queries = 100_000;

    private static readonly Path path = new(
        Enumerable.Range(0, 26).Select(i => new Vector3(i * 19f, 0f, MathF.Sin(i * 0.7f) * 12f)).ToArray(),
        PathType.Smooth,
        false,
        1f
    );

    /// <summary>
    /// Must stay below path: static fields are set in the order they are written, and MakePlaces
    /// reads path.Length.
    /// </summary>
    private static readonly Vector3[] places = MakePlaces();

    public static IEnumerable<Figure> RunNearest()
    {
        yield return new Figure("path-nearest", PerQuery(place => path.GetPointOnSpline(place)), "µs") { Budget = 1.0 };
    }

    public static IEnumerable<Figure> RunAtDistance()
    {
        // X was drawn between 0 and the path's length, so it serves as a distance too.
        yield return new Figure("path-at-distance", PerQuery(place => path.GetPointOnSpline(place.X)), "µs")
        {
            Budget = 0.1,
        };
    }

    private static double PerQuery(Func<Vector3, Path.PathResult> ask)
    {
        // Adding up the answers keeps the queries from being idle work, and one bad distance
        // spoils the sum, which is checked after the timing.
        float sum = 0f;
        double seconds = Measure.Best(
            () =>
            {
                for (int i = 0; i < Queries; i++)
                    sum += ask(places[i % places.Length]).distanceAlong;
            },
            runs: 30
        );
        return float.IsFinite(sum)
            ? seconds * 1e6 / Queries
            : throw new InvalidOperationException("A query returned a distance that is not finite.");
    }

    private static Vector3[] MakePlaces()
    {
        var random = new SeededRandom(1);
        return Enumerable
            .Range(0, 4096)
            .Select(_ => new Vector3(random.Next(0f, path.Length), 0f, random.Next(-15f, 15f)))
            .ToArray();
    }
}
