using System.Numerics;

namespace FOZ.Tests;

/// <summary>One picture of a truck at work: how it drives up to it, and from where it is taken.</summary>
/// <param name="Place">Where the truck begins, x and z.</param>
/// <param name="Heading">Its way there in degrees, clockwise from z.</param>
/// <param name="Speed">What it begins with, in metres a second.</param>
/// <param name="Drive">What the driver does, one after the other.</param>
/// <param name="Camera">From the truck: to the right of its way, above the ground there, ahead.</param>
/// <param name="Aim">What is in the middle of the picture, likewise, but from the truck's own height.</param>
/// <param name="Lens">Degrees from bottom to top.</param>
public sealed record DriveShot(string Name, Vector2 Place, float Heading, float Speed, DriveShot.Pedals[] Drive, Vector3 Camera, Vector3 Aim, float Lens)
{
    public readonly record struct Pedals(float Seconds, float Throttle, float Steering = 0f, float Brake = 0f, float Handbrake = 0f);
}
