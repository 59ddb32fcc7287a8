using System;
using System.Numerics;
using Jitter2.LinearMath;

namespace EngineLayer;

/// <summary>
/// Volume, centre and inertia of a solid shape at unit density; the inertia is taken about the centre.
/// </summary>
internal readonly struct ShapeMass(float volume, Vector3 centre, JSymmetricMatrix inertia)
{
    public readonly float Volume = volume;
    public readonly Vector3 Centre = centre;
    public readonly JSymmetricMatrix Inertia = inertia;

    public static ShapeMass Box(Vector3 size, Vector3 centre)
    {
        float volume = size.X * size.Y * size.Z;
        Vector3 squares = size * size * (volume / 12f);
        return new ShapeMass(
            volume,
            centre,
            Diagonal(squares.Y + squares.Z, squares.X + squares.Z, squares.X + squares.Y)
        );
    }

    public static ShapeMass Sphere(float radius, Vector3 centre)
    {
        float volume = 4f / 3f * MathF.PI * radius * radius * radius;
        float inertia = 0.4f * volume * radius * radius;
        return new ShapeMass(volume, centre, Diagonal(inertia, inertia, inertia));
    }

    /// <param name="halfLength">The distance from the centre to the middle of each round end, along y.</param>
    public static ShapeMass Capsule(float radius, float halfLength, Vector3 centre)
    {
        float r2 = radius * radius,
            length = 2f * halfLength;
        float tube = MathF.PI * r2 * length,
            ends = 4f / 3f * MathF.PI * r2 * radius;
        float along = tube * r2 * 0.5f + ends * r2 * 0.4f;
        float across =
            tube * (r2 * 0.25f + length * length / 12f)
            + ends * (r2 * 0.4f + halfLength * halfLength + 0.75f * halfLength * radius);
        return new ShapeMass(tube + ends, centre, Diagonal(across, along, across));
    }

    private static JSymmetricMatrix Diagonal(float x, float y, float z) => new(x, 0f, 0f, y, 0f, z);
}
