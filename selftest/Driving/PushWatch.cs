using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Watches the help that pushes a truck off obstacles, for what it must never do to it.
/// </summary>
internal sealed class PushWatch(VehicleTruck truck)
{
    private const float Afterwards = 0.3f; // seconds in which the truck is still thrown by the push
    private const float HighestSpeed = 8f,
        HighestRise = 0.8f; // metres a second, metres: more than the engine and the springs do in so short a time
    private const float FurthestTurn = 15f; // degrees to the side that it isn't steered to
    private const float Reach = 1.5f; // metres from the axle down
    private const float Steep = 0.25f; // the sine of a slope; scrapes and ruts are flatter

    private float since = float.PositiveInfinity, // seconds since the last push
        turned,
        height;
    private bool isNoted; // one fault for each push

    // The nose tells little: a strong truck also rears up at a wall.
    private bool IsClimbing =>
        PhysicsWorld.Raycast(
            new Ray(truck.axles.frontAxle!.Placement.Position, -Vector3.UnitY),
            Reach,
            out var ground,
            GameLayers.Masks.GroundingLayers
        )
        && Vector3.Dot(ground.Normal, truck.Placement.Forward.FlattenAndNormalize()) < -Steep;

    /// <summary>To be called after each step. Tells what went wrong in it.</summary>
    public CarelessRun.TroubleKind? Notice(float steering)
    {
        bool isPushed = truck.IsPushedOff;
        if (isPushed && since > Afterwards)
        {
            (turned, height) = (0f, truck.Placement.Position.Y);
            isNoted = false;
        }
        since = isPushed ? 0f : since + Clock.StepLength;
        if (since > Afterwards || isNoted)
            return null;

        float turn = truck.rigidbody.AngularVelocity.Y * Clock.StepLength * Numbers.RadiansToDegrees;
        turned =
            !isPushed ? turned
            : turn * steering > 0f ? 0f
            : turned + MathF.Abs(turn);
        CarelessRun.TroubleKind? fault =
            truck.rigidbody.Velocity.Length() > HighestSpeed || truck.Placement.Position.Y > height + HighestRise
                ? CarelessRun.TroubleKind.Thrown
            : turned > FurthestTurn ? CarelessRun.TroubleKind.Turned
            : isPushed && IsClimbing ? CarelessRun.TroubleKind.PushedOnSlope
            : null;
        isNoted = fault is not null;
        return fault;
    }
}
