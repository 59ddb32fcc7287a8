using System;
using System.Numerics;
using EngineLayer;

namespace FOZ.Tests;

/// <summary>A place on the ground and a heading in degrees: 0 looks along z, 90 along x.</summary>
public readonly record struct Bearing(Vector2 Place, float Heading)
{
    public static Bearing Of(Placement thing) =>
        new(new Vector2(thing.Position.X, thing.Position.Z), HeadingOf(new Vector2(thing.Forward.X, thing.Forward.Z)));

    public static Vector2 Direction(float heading)
    {
        var (sin, cos) = MathF.SinCos(heading * Numbers.DegreesToRadians);
        return new Vector2(sin, cos);
    }

    public static float HeadingOf(Vector2 direction) =>
        MathF.Atan2(direction.X, direction.Y) * Numbers.RadiansToDegrees;

    public Bearing Ahead(float metres) => this with { Place = Place + Direction(Heading) * metres };

    /// <summary>How far ahead and to the right a place lies.</summary>
    public (float Along, float Aside) Locate(Vector2 place) =>
        (Vector2.Dot(place - Place, Direction(Heading)), Vector2.Dot(place - Place, Direction(Heading + 90f)));

    /// <summary>The middle of the circle that begins here.</summary>
    /// <param name="side">1 for a bend to the right, -1 for one to the left.</param>
    public Vector2 Centre(float side, float radius) => Place + Direction(Heading + 90f) * (side * radius);

    /// <summary>Follows that circle.</summary>
    public Bearing Round(float degrees, float side, float radius)
    {
        float heading = Heading + side * degrees;
        return new Bearing(Centre(side, radius) - Direction(heading + 90f) * (side * radius), heading);
    }
}
