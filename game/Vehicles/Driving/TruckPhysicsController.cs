using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Connects the truck with its physics: passes on pedals and steering, changes gear, and helps where a plain simulation
/// would be no fun. The truck owns it and calls its step.
/// </summary>
public sealed partial class TruckPhysicsController : IWheelPhysics
{
    public enum GearMode
    {
        Low,
        Drive,
        High,
    }

    /// <summary>The truck, which shows what the controller does.</summary>
    public interface IListener
    {
        void GearChanged(int previous, int next);

        /// <summary>Turns the hubs of the front wheels to these angles, in degrees.</summary>
        void SetHubSteerAngles(float FLrotation, float FRrotation);
    }

    private const float SecondsToSlide = 1f,
        SecondsToDonut = 0.3f; // at full lock

    private readonly IListener listener;
    private readonly Drivetrain drivetrain;
    private readonly Wheel[] wheels; // front left, front right, rear left, rear right
    private readonly Placement transform;
    private readonly SteeringAid steeringAid;
    private readonly RolloverAid rolloverAid;
    private readonly ObstacleAid obstacleAid;
    private readonly PhysicsBody rigidbody,
        frontRigidbody;
    private readonly PhysicsBody[] rigidbodies;
    private readonly bool[] axlesBroken = new bool[2]; // front, rear
    private readonly float[] waterDepth = new float[4];
    private readonly bool[] wheelInMud = new bool[4];
    private bool isKinematic;
    private float timeFullLocked,
        handbrake = 1f;

    /// <param name="truck">Any component of the truck's root object.</param>
    public TruckPhysicsController(
        IListener listener,
        Component truck,
        float maxTorque,
        float maxTorqueRPM,
        float maxPower,
        float maxPowerRPM,
        float maxRPM,
        float engineFrictionFactor,
        float diffRatio,
        float[] gearRatios,
        Wheel wheelFL,
        Wheel wheelFR,
        Wheel wheelRL,
        Wheel wheelRR,
        bool isKinematic
    )
    {
        transform = truck.Placement;
        drivetrain = truck.GetComponent<Drivetrain>()!;
        rigidbody = truck.GetComponent<PhysicsBody>()!;
        rigidbodies = truck.GetComponentsInChildren<PhysicsBody>(includeInactive: true);
        frontRigidbody = BodyOf("Front");
        wheels = [wheelFL, wheelFR, wheelRL, wheelRR];
        steeringAid = new SteeringAid(transform, rigidbody, frontRigidbody, wheelFL, wheelFR);
        rolloverAid = new RolloverAid(transform, rigidbody);
        obstacleAid = new ObstacleAid(transform, rigidbody, frontRigidbody, BodyOf("Rear"), wheelFL, wheelFR);
        IsKinematic = isKinematic;
        SetDrivetrainValues(
            maxTorque,
            maxTorqueRPM,
            maxPowerRPM,
            maxPower,
            maxRPM,
            engineFrictionFactor,
            diffRatio,
            gearRatios
        );
        this.listener = listener;

        PhysicsBody BodyOf(string axle) =>
            rigidbodies.FirstOrDefault(body => body.Name == axle)
            ?? throw new ArgumentException(
                $"\"{truck.Name}\" has no body on an object named \"{axle}\".",
                nameof(truck)
            );
    }

    public GearMode gearMode { get; } = GearMode.Drive;

    public float Throttle { get; set; }
    public float Brake { get; set; }

    /// <summary>-1 left .. 1 right.</summary>
    public float Steering
    {
        get => wheels[0].steering;
        set => wheels[0].steering = wheels[1].steering = value;
    }

    /// <summary>The handbrake, which is on until the driver lets go of it.</summary>
    public float Handbrake
    {
        get => drivetrain.handbrake;
        set => drivetrain.handbrake = handbrake = value;
    }

    public float Clutch
    {
        get => drivetrain.clutch.GetClutchPosition();
        set => drivetrain.clutch.SetClutchPosition(value);
    }

    public float Torque => drivetrain.torque;
    public float MinTorque => 0f;
    public float MaxTorque => drivetrain.maxTorque;
    public float RPM => drivetrain.rpm;
    public float MinRPM => drivetrain.minRPM;
    public float MaxRPM => drivetrain.maxRPM;

    /// <summary>The engine's own throttle: the position of the pedal that drives, or 0 during a gear change.</summary>
    public float EngineThrottle => shifting ? 0f : drivetrain.throttle;

    /// <summary>The torque of the engine, as a share of the most that it could give.</summary>
    public float EngineLoad => Numbers.Clamp01(drivetrain.netTorque / MathF.Max(drivetrain.maxNetTorque, 1f));

    public Drivetrain.Transmissions Transmission
    {
        get => drivetrain.transmission;
        set => drivetrain.SetTransmission(value);
    }

    /// <summary>
    /// Kinematic trucks stand where they are put. Driven ones move smoothly between steps and never pass through walls.
    /// </summary>
    public bool IsKinematic
    {
        get => isKinematic;
        set
        {
            isKinematic = value;
            foreach (var body in rigidbodies)
            {
                body.IsKinematic = value;
                body.IsContinuous = !value;
            }
            rigidbody.Interpolate = !value;
        }
    }

    internal (Vector3 Force, Vector3 Torque) PushOff => obstacleAid.Push;

    public bool IsInWater => Array.Exists(waterDepth, static depth => depth > 0f);
    public bool IsInMud => WheelsInMud > 0;
    public bool IsFullyInMud => WheelsInMud == wheelInMud.Length;

    public int WheelsInMud
    {
        get
        {
            int count = 0;
            foreach (bool inMud in wheelInMud)
                if (inMud)
                    count++;
            return count;
        }
    }

    // A lost axle lies somewhere else, and touches what is there: that says nothing about the truck.
    private bool HasBothAxles => !axlesBroken[0] && !axlesBroken[1];

    public bool GetWheelInMud(int index) => wheelInMud[index];

    /// <summary>Takes the figures of the truck's parts. Clutch, gears and shift points follow from them.</summary>
    public void SetDrivetrainValues(
        float MaxTorque,
        float MaxTorqueRPM,
        float MaxPowerRPM,
        float MaxPower,
        float MaxRPM,
        float EngineFrictionFactor,
        float diffRatio,
        float[] gearRatios
    )
    {
        drivetrain.maxTorque = MaxTorque;
        drivetrain.maxTorqueRPM = MaxTorqueRPM;
        drivetrain.maxPowerRPM = MaxPowerRPM;
        drivetrain.maxPower = MaxPower;
        drivetrain.maxRPM = MaxRPM;
        drivetrain.engineFrictionFactor = EngineFrictionFactor;
        drivetrain.diffRatio = diffRatio;
        drivetrain.gearRatios = gearRatios;
        drivetrain.gear = Math.Min(drivetrain.gear, TopGear); // the new gearbox may have fewer
        nextGear = Math.Min(nextGear, TopGear);
        drivetrain.Derive();
    }

    public void Toggle4WDMode() =>
        Transmission =
            Transmission == Drivetrain.Transmissions.AWD ? Drivetrain.Transmissions.RWD : Drivetrain.Transmissions.AWD;

    public void ToggleFrontLock() =>
        drivetrain.SetLockDifferential(drivetrain.lockDifferential ^ Drivetrain.LockDifferential.FrontLock);

    public void ToggleRearLock() =>
        drivetrain.SetLockDifferential(drivetrain.lockDifferential ^ Drivetrain.LockDifferential.RearLock);

    public bool GetOnGround()
    {
        foreach (var wheel in wheels)
            if (!wheel.broken && wheel.onGroundDown)
                return true;
        return false;
    }

    public bool GetOnGround(int wheel) =>
        wheel is >= 0 and <= 3 ? wheels[wheel].onGroundDown : throw new ArgumentException("Wheel must be between 0-3");

    /// <summary>Takes note of what the truck has found under a wheel.</summary>
    public void SetSurface(int index, Surface? surface, bool inMud, float waterDepth)
    {
        this.waterDepth[index] = waterDepth;
        wheelInMud[index] = inMud;
    }

    public void SetSkidmarks(Skidmarks? skidmarks, Texture? frontTyreTexture, Texture? rearTyreTexture)
    {
        for (int i = 0; i < wheels.Length; i++)
            wheels[i].SetSkidMarks(skidmarks, i < 2 ? frontTyreTexture : rearTyreTexture);
    }

    public void OnAxleBreak(bool front) => axlesBroken[front ? 0 : 1] = true;

    public void OnWheelBreak(int wheelIndex)
    {
        SetSurface(wheelIndex, null, inMud: false, waterDepth: 0f);
        drivetrain.RecalculateDriveTrainFraction();
    }

    public void OnAxlesRepaired()
    {
        axlesBroken.AsSpan().Clear();
        drivetrain.SetTransmission(drivetrain.transmission);
        drivetrain.RecalculateDriveTrainFraction();
        listener.SetHubSteerAngles(0f, 0f);
    }

    /// <summary>
    /// For a truck that is set down somewhere: it would leap off on wheels that still spin, or crawl off in top gear.
    /// </summary>
    public void StopWheels()
    {
        foreach (var wheel in wheels)
            wheel.ResetInternalState();
        drivetrain.differentialSpeed = 0f;
        drivetrain.gear = drivetrain.neutral;
        drivetrain.StartEngine();
        shifting = fallsOffFence = false;
    }

    /// <summary>To be called in every physics step.</summary>
    public void FixedUpdate()
    {
        HandOnPedals();
        WatchForLanding();
        if (shifting)
            ContinueShift();
        else
            ChooseGear();
        timeFullLocked = 1f - MathF.Abs(wheels[0].steering) < 0.05f ? timeFullLocked + Clock.StepLength : 0f;
        steeringAid.Step(holdsTail: GetOnGround() && Handbrake == 0f && timeFullLocked < SecondsToDonut);
        rolloverAid.Step(Steering);
        obstacleAid.PushOff(isDriving: Throttle > 0.5f && Handbrake == 0f && HasBothAxles, isFlatOut: Throttle > 0.9f);
        PitchBody();
        AssistWheelie();
        AssistBackflip();
        CalmSlowRoll();
        FallOffFence();
        listener.SetHubSteerAngles(wheels[0].hubAngle, wheels[1].hubAngle);
    }

    /// <summary>Sets the grip of a wheel. Full lock that is held for a while lets the tail slide out.</summary>
    public void GetGripDynamics(
        bool isPowered,
        bool isSteered,
        float longitudalSlip,
        float lateralSlip,
        float minSidewaysGrip,
        float originalForwardGrip,
        float originalSidewaysGrip,
        ref float gripMaterial,
        ref float forwardGripFactor,
        ref float sidewaysGripFactor,
        ref float rollingFrictionCoefficientFactor
    )
    {
        bool slides = timeFullLocked > SecondsToSlide;
        if (slides && isSteered)
            return;
        sidewaysGripFactor = slides
            ? Numbers.LerpFree(sidewaysGripFactor, minSidewaysGrip, 5f * Clock.StepLength)
            : originalSidewaysGrip;
        forwardGripFactor = originalForwardGrip;
    }

    private void HandOnPedals()
    {
        drivetrain.brake = Brake;
        drivetrain.throttle = Throttle;
        drivetrain.handbrake = handbrake;
        if (Brake <= 0f || drivetrain.gear > drivetrain.firstReverse)
            return;
        // In reverse the brake pedal drives.
        drivetrain.brake = drivetrain.handbrake = 0f;
        drivetrain.throttle = Brake;
    }
}
