using System.Numerics;

namespace FOZ.Content.Levels;

/// <summary>A place on the ground and a heading in degrees: 0 looks along z, 90 along x.</summary>
public readonly record struct Pose(Vector2 Place, float Heading)
{
    public Pose(float x, float z, float heading)
        : this(new Vector2(x, z), heading) { }

    /// <summary>The pose mirrored at the arena's middle line.</summary>
    public Pose Mirrored => new(-Place.X, Place.Y, -Heading);

    /// <summary>Returns the pose so many metres ahead and to the right.</summary>
    public Pose At(float ahead, float right = 0f) =>
        this with
        {
            Place = Place + GroundPath.Direction(Heading) * ahead + GroundPath.Direction(Heading + 90f) * right,
        };

    public Pose Turn(float degrees) => this with { Heading = Heading + degrees };

    public GroundPath Ahead(float length) => GroundPath.Straight(Place, Heading, length);

    // The generated ToString of a record would print the mirrored pose, the mirrored pose of that, and so on for ever.
    public override string ToString() => $"{Place} heading {Heading}";
}
