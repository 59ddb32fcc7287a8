using System;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The help that the driver gets in the air and on the rear wheels.
public sealed partial class TruckPhysicsController
{
    private const float SecondsOfAJump = 0.25f,
        SecondsToCatchAWheelie = 1.5f;
    private const float WheelieDegrees = 10f,
        FullWheelieDegrees = 15f,
        HighestWheelieDegrees = 30f;
    private const float WheelieForesight = 0.3f; // seconds
    private const float FenceTorque = 100_000f, // newton metres for each radian a second that the truck turns too slowly
        FenceGain = 4f, // how many radians a second it should turn, for each radian that it is tilted
        QuickestTurn = 2f; // radians a second: quicker, an unseen hand would seem to turn it
    private const float LeastCarrying = 0.5f; // how far up, as a sine, the surface points that a truck has come to lie on
    private const float SlowRoll = 2f, // radians a second
        RollDamping = 16_000f, // newton metres for each of them
        LeastUpright = 0.7f; // the cosine of 45 degrees
    private const float SteepRampRise = 0.72f, // the sine of 46 degrees
        FastestFlip = 250f; // degrees a second

    // An engine with this many newton metres flips or wheelies by itself. Weaker ones get help: enough for a middling
    // truck to flip, but seldom for a starting one, and enough for every truck to hold a wheelie.
    private const float EngineThatFlips = 2700f,
        MostFlipHelp = 1.8f;
    private const float EngineThatWheelies = 2500f,
        MostWheelieHelp = 3f;

    private bool leftSteepRamp,
        isCarriedByHop,
        fallsOffFence;
    private float timeInAir,
        timeSinceAir = float.PositiveInfinity;

    private float NoseUpDegrees => -Numbers.DeltaAngle(0f, transform.LocalEulerAngles.X);
    private float NoseUpRate => -Vector3.Dot(rigidbody.AngularVelocity, transform.Right) * Numbers.RadiansToDegrees;

    /// <summary>Whether the truck stands on its rear wheels alone, on ground that is about level.</summary>
    private bool IsOnRearWheels =>
        !axlesBroken[0]
        && !wheels[0].onGroundDown
        && !wheels[1].onGroundDown
        && wheels[2].onGroundDown
        && wheels[3].onGroundDown
        && wheels[2].averageNormal.Y > 0.95f
        && wheels[3].averageNormal.Y > 0.95f;

    // Steering takes lift away. Otherwise a strong engine would take all weight off the front wheels, and the truck
    // would go straight on.
    private float LiftLeftBySteering => Numbers.InverseLerp(0.6f, 0.15f, MathF.Abs(Steering));

    // Weak engines are helped only after a hop, and as long as the nose stays up: a truck that starts, climbs or digs
    // needs the weight on its front wheels.
    private float WheelieHelp =>
        isCarriedByHop && !IsInMud && !IsInWater ? HelpFor(EngineThatWheelies, MostWheelieHelp) : 1f;

    // Wheels this heavy, spun up in the air, would throw the truck forward by several metres a second.
    private void WatchForLanding()
    {
        bool isOnGround = GetOnGround();
        if (isOnGround && timeInAir > SecondsOfAJump)
            drivetrain.ShedWheelSpin(transform.InverseDirection(rigidbody.Velocity).Z);
        timeInAir = isOnGround ? 0f : timeInAir + Clock.StepLength;
        timeSinceAir = isOnGround ? timeSinceAir + Clock.StepLength : 0f;
        isCarriedByHop = timeSinceAir < SecondsToCatchAWheelie || (isCarriedByHop && IsOnRearWheels);
    }

    // The engine's pull lifts the nose, until the help for wheelies takes over.
    private void PitchBody()
    {
        // Once an axle has come off, only the right wheel counts. By then, the truck can't drive on anyway.
        bool isFrontDown = (HasBothAxles && wheels[0].onGroundDown) || wheels[1].onGroundDown;
        if (!isFrontDown && !(IsOnRearWheels && NoseUpDegrees < FullWheelieDegrees))
            return;
        float torque = WheelieHelp * PitchTorque(drivetrain.netTorque);
        if (float.IsFinite(torque))
            rigidbody.AddTorque(-transform.Right * (torque * LiftLeftBySteering));
    }

    // The lip of a ramp takes back nearly all the rotation that its curve has given. After a ramp that is like a wall,
    // the throttle keeps it going.
    private void AssistBackflip()
    {
        if (timeInAir == 0f)
            leftSteepRamp = transform.Forward.Y > SteepRampRise;
        if (timeInAir == 0f || !leftSteepRamp || NoseUpRate >= FastestFlip)
            return;
        rigidbody.AddTorque(
            -transform.Right * (HelpFor(EngineThatFlips, MostFlipHelp) * PitchTorque(drivetrain.torque))
        );
    }

    // Once the nose is well up, the throttle can hold it there. Where it is about to go over backwards, the same force
    // holds it down.
    private void AssistWheelie()
    {
        float pitch = NoseUpDegrees;
        if (!IsOnRearWheels || drivetrain.gear < 1 || pitch < WheelieDegrees)
            return;
        float strength = WheelieHelp * MathF.Abs(drivetrain.torque) * Clock.StepLength * frontRigidbody.Mass * 0.5f;
        float soon = pitch + NoseUpRate * WheelieForesight;
        float share = Numbers.Clamp(
            (HighestWheelieDegrees - soon) / (HighestWheelieDegrees - FullWheelieDegrees),
            -2f,
            1f
        );
        if (share > 0f)
        {
            bool slips =
                wheels[2].slipVelo > wheels[2].slipVeloThreshold || wheels[3].slipVelo > wheels[3].slipVeloThreshold;
            share *= slips ? 0f : Numbers.InverseLerp(5f, FullWheelieDegrees, pitch) * LiftLeftBySteering;
        }
        frontRigidbody.AddLocalForce(new Vector3(0f, share * strength, 0f));
    }

    // A truck that crosses the crest of a bank at an angle leaves it rolling slowly, and would land on its side. One
    // that has got into a faster roll, or leans far over after driving off the side of a ramp, still goes over.
    private void CalmSlowRoll()
    {
        float rate = Vector3.Dot(rigidbody.AngularVelocity, transform.Forward);
        if (timeInAir > 0f && transform.Up.Y > LeastUpright && MathF.Abs(rate) < SlowRoll)
            rigidbody.AddTorque(transform.Forward * (-rate * RollDamping));
    }

    // A truck hits a fence with its bonnet, well above its centre of mass. That throws its nose up, and from the height
    // of a jump it would fall on its tail. After a hop at the foot of the fence, the engine would even drive it up there
    // until it stands on its tail. So it is turned back onto its wheels, until the front ones are down. A truck that
    // was already going over, or has come to lie on something, is left alone.
    private void FallOffFence()
    {
        if (wheels[0].onGroundDown || wheels[1].onGroundDown || !HasBothAxles)
        {
            fallsOffFence = false;
            return;
        }
        bool touchesFence = false,
            isCarried = false;
        foreach (var body in rigidbodies)
        {
            var contacts = body.TouchingNow;
            for (int i = 0; i < contacts.Count; i++)
            {
                if (!contacts[i].Other.Exists())
                    continue;
                touchesFence |= contacts[i].Other.SceneObject.Layer == ArenaFence.Layer;
                isCarried |= Carries(contacts[i]);
            }
        }
        bool isGoingOver = transform.Up.Y < MathF.Abs(transform.Right.Y); // it leans further than 45 degrees to the side
        fallsOffFence = !isCarried && (fallsOffFence || (touchesFence && !isGoingOver));
        if (!fallsOffFence)
            return;
        Vector3 tilt = Vector3.Cross(transform.Up, Vector3.UnitY); // its length is the sine
        Vector3 turn = tilt * MathF.Min(FenceGain, QuickestTurn / tilt.Length());
        rigidbody.AddTorque((turn - rigidbody.AngularVelocity) * FenceTorque);
    }

    private static bool Carries(Contact contact)
    {
        var points = contact.Points;
        for (int i = 0; i < points.Count; i++)
            if (points[i].Normal.Y > LeastCarrying)
                return true;
        return false;
    }

    private float HelpFor(float enoughTorque, float most) =>
        Numbers.Clamp(enoughTorque / drivetrain.maxTorque, 1f, most);

    // Tuned by feel to steps of this length, like the force of AssistWheelie.
    private float PitchTorque(float engineTorque) => drivetrain.rpm * Clock.StepLength * engineTorque * 0.25f;
}
