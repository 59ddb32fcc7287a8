using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Content.Levels;

/// <summary>
/// The layout that all venues share, like a keyhole: a walled arena round the origin, and a strip for the quarter mile
/// that comes up from the south and ends in it. A course brings the ground of one of the two; the landscape has all the
/// rest.
/// </summary>
public static class Grounds
{
    /// <summary>The distances from the middle to the wall, in metres.</summary>
    public const float ArenaHalf = 84f,
        StripHalf = 16f;

    public const float StripEnd = -456f,
        WallPiece = 6f;

    public static readonly Rect Land = new(-768f, -896f, 1536f, 1536f),
        Arena = new(-96f, -96f, 192f, 192f),
        Strip = new(-24f, -480f, 48f, 576f);

    public static Plot PlotOf(CourseKind kind) => kind == CourseKind.QuarterMile ? Plot.Strip : Plot.Arena;

    /// <summary>Metres beyond the arena's wall; below 0 within it.</summary>
    public static float OutsideArena(Vector2 place, float cornerRadius) =>
        Outside(place, new Vector2(ArenaHalf), cornerRadius);

    public static float OutsideStrip(Vector2 place) =>
        Outside(
            place - new Vector2(0f, (ArenaHalf + StripEnd) / 2f),
            new Vector2(StripHalf, (ArenaHalf - StripEnd) / 2f),
            0f
        );

    public static float Outside(Vector2 place, float cornerRadius) =>
        MathF.Min(OutsideArena(place, cornerRadius), OutsideStrip(place));

    /// <summary>The wall round the arena, without its gate. Every wall has the trucks on its left.</summary>
    public static Way ArenaWall(float radius)
    {
        float side = (ArenaHalf - radius) * 2f,
            half = ArenaHalf - radius - StripHalf;
        return new Way(StripHalf, -ArenaHalf, 90f)
            .On(half)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(half);
    }

    /// <summary>A line round the arena, so many metres beyond its wall and open towards the strip.</summary>
    public static Way Horseshoe(float beyond, float cornerRadius)
    {
        float side = (ArenaHalf - cornerRadius) * 2f,
            radius = cornerRadius + beyond;
        return new Way(side / 2f - 6f, -ArenaHalf - beyond, 90f)
            .On(6f)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(side)
            .Left(90f, radius)
            .On(6f);
    }

    /// <summary>The wall that closes the arena towards the strip.</summary>
    public static Way Gate() => new Way(-StripHalf, -ArenaHalf, 90f).On(StripHalf * 2f);

    /// <summary>The walls on both sides of the strip between two places along it.</summary>
    public static Way[] StripWalls(float south, float north) =>
        [new Way(StripHalf, south, 0f).On(north - south), new Way(-StripHalf, north, 180f).On(north - south)];

    /// <summary>
    /// The wall at the strip's far end. It reaches behind the walls at the sides, so that the corners have no gaps.
    /// </summary>
    public static Way StripBack()
    {
        const float Behind = 0.3f; // metres
        return new Way(-StripHalf - Behind, StripEnd, 90f).On(StripHalf * 2f + Behind * 2f);
    }

    private static float Outside(Vector2 place, Vector2 half, float radius)
    {
        Vector2 beyond = Vector2.Abs(place) - half + new Vector2(radius);
        return Vector2.Max(beyond, Vector2.Zero).Length() + MathF.Min(MathF.Max(beyond.X, beyond.Y), 0f) - radius;
    }
}
