using System.Numerics;

namespace FOZ.Tests;

/// <summary>One picture of a truck at work: how it drives up to it, and from where it is taken.</summary>
/// <param name="Place">Where the truck begins, x and z.</param>
/// <param name="Heading">Its direction there in degrees, clockwise from z.</param>
/// <param name="Speed">The speed that it begins with, in metres a second.</param>
/// <param name="Drive">The driver's actions, one after the other.</param>
/// <param name="Camera">
/// The position of the camera from the truck: to the right of its direction, above the ground there, ahead.
/// </param>
/// <param name="Aim">The point in the middle of the picture, likewise, but from the truck's own height.</param>
/// <param name="Lens">Degrees from bottom to top.</param>
public sealed record DriveShot(
    string Name,
    Vector2 Place,
    float Heading,
    float Speed,
    DriveShot.Pedals[] Drive,
    Vector3 Camera,
    Vector3 Aim,
    float Lens
)
{
    public readonly record struct Pedals(
        float Seconds,
        float Throttle,
        float Steering = 0f,
        float Brake = 0f,
        float Handbrake = 0f
    );
}
