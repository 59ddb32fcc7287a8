using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// Watches the help that pushes a truck off obstacles, for what it must never do to it. A strong truck that is held also
/// rears up, turns and falls by itself, so only what the push adds to that is a fault.
/// </summary>
internal sealed class PushWatch(VehicleTruck truck)
{
    private const float Pause = 0.3f; // seconds; a truck that bounces is pushed again and again off the same obstacle
    private const float HighestSpeed = 4.5f, // metres a second over the ground; a faster truck isn't held
        HighestLift = 0.4f, // metres
        CalmLift = 0.5f; // metres a second; a truck may well back up a bank
    private const float FurthestTurn = 15f; // degrees to the side that it isn't steered to
    private const float Reach = 1.5f; // metres from the axle down
    private const float Steep = 0.25f, // the sine of a slope; scrapes and ruts are flatter
        ClimbingSpeed = 0.5f; // metres a second; a truck that is held makes less

    private float since = float.PositiveInfinity, // seconds since the last push
        height,
        lifted, // metres, in haste and by the push alone
        spun, // radians a second to the wrong side, by the push alone
        turned;
    private bool isNoted; // one fault for each push

    /// <summary>To be called when the truck is put somewhere else.</summary>
    public void Forget() => since = float.PositiveInfinity;

    // The nose alone tells little: a strong truck also rears up at a wall.
    private bool IsClimbing =>
        PhysicsWorld.Raycast(
            new Ray(truck.axles.frontAxle!.Placement.Position, -Vector3.UnitY),
            Reach,
            out var ground,
            GameLayers.Masks.GroundingLayers
        )
        && Vector3.Dot(ground.Normal, truck.Placement.Forward.FlattenAndNormalize()) < -Steep
        && truck.Placement.Forward.Y > Steep / 2f
        && Vector3.Dot(truck.rigidbody.Velocity, truck.Placement.Forward) > ClimbingSpeed;

    /// <summary>To be called after each step. Tells what went wrong in it.</summary>
    public CarelessRun.TroubleKind? Notice(float steering)
    {
        since += Clock.StepLength;
        if (!truck.IsPushedOff)
            return null;
        PhysicsBody chassis = truck.rigidbody;
        Vector3 speed = chassis.Velocity,
            spin = chassis.AngularVelocity;
        float gravity = PhysicsWorld.Gravity.Length(),
            rise = MathF.Max(speed.Y, 0f),
            peak = chassis.WorldCentreOfMass.Y + rise * rise / (2f * gravity); // to which it flies by itself
        if (since > Pause)
        {
            lifted = spun = turned = 0f;
            height = peak;
            isNoted = false;
        }
        since = 0f;

        var (force, torque) = truck.PushOff;
        // The power that goes into raising and tilting the truck, and not into moving it over the ground.
        float power = force.Y * speed.Y + torque.X * spin.X + torque.Z * spin.Z;
        if (rise > 0f)
            lifted = MathF.Max(lifted + (power / (chassis.Mass * gravity) - CalmLift) * Clock.StepLength, 0f);
        float wrongWay = -MathF.Sign(steering);
        spun = MathF.Max(spun + wrongWay * torque.Y / chassis.Inertia.Y * Clock.StepLength, 0f);
        float turn = MathF.Min(wrongWay * spin.Y, spun) * Clock.StepLength * Numbers.RadiansToDegrees;
        turned = turn < 0f ? 0f : turned + turn;

        CarelessRun.TroubleKind? fault =
            speed.XZ().Length() > HighestSpeed || MathF.Min(lifted, peak - height) > HighestLift
                ? CarelessRun.TroubleKind.Thrown
            : turned > FurthestTurn ? CarelessRun.TroubleKind.Turned
            : IsClimbing ? CarelessRun.TroubleKind.PushedOnSlope
            : null;
        if (isNoted || fault is null)
            return null;
        isNoted = true;
        return fault;
    }
}
