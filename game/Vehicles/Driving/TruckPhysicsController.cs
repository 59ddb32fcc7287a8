using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Between the truck and its physics: hands on the pedals and the steering, changes gear, and helps where a plain simulation
/// would be no fun. The truck owns it and calls its step.
/// </summary>
public sealed class TruckPhysicsController : IWheelPhysics
{
    public enum GearMode { Low, Drive, High }

    /// <summary>The truck, which shows what the controller does.</summary>
    public interface IListener
    {
        void GearChanged(int previous, int next);

        /// <summary>In degrees.</summary>
        void SetHubSteerAngles(float FLrotation, float FRrotation);
    }

    private const float SecondsToReverse = 0.6f, SlowEnoughToReverse = 3f, SecondsToSlide = 1f, SecondsToDonut = 0.3f, SecondsOfAJump = 0.25f, SecondsToCatchAWheelie = 1.5f;
    private const float WheelieDegrees = 10f, FullWheelieDegrees = 15f, HighestWheelieDegrees = 30f;
    private const float WheelieForesight = 0.3f; // seconds
    private const float SteepRampRise = 0.72f, FastestFlip = 250f; // the sine of 46 degrees; degrees a second

    // An engine of so many newton metres does it by itself. Weaker ones are helped: to flips enough for a middling truck, seldom for a
    // starting one; to wheelies so that each can hold one.
    private const float EngineThatFlips = 2700f, MostFlipHelp = 1.8f;
    private const float EngineThatWheelies = 2500f, MostWheelieHelp = 3f;

    private readonly IListener listener;
    private readonly Drivetrain drivetrain;
    private readonly Wheel[] wheels; // front left, front right, rear left, rear right
    private readonly Placement transform;
    private readonly SteeringAid steeringAid;
    private readonly PhysicsBody rigidbody, frontRigidbody;
    private readonly PhysicsBody[] rigidbodies;
    private readonly bool[] axlesBroken = new bool[2]; // front, rear
    private readonly float[] waterDepth = new float[4];
    private readonly bool[] wheelInMud = new bool[4];
    private bool isKinematic, shifting, leftSteepRamp, isCarriedByHop;
    private int nextGear, previousGear;
    private float timeToHoldGear, lastShiftTime, timeFullLocked, timeAtLowVelocity, timeInAir, timeSinceAir = float.PositiveInfinity;
    private float handbrake = 1f;

    /// <param name="truck">Any component of the truck's root object.</param>
    public TruckPhysicsController(IListener listener, Component truck, float maxTorque, float maxTorqueRPM, float maxPower, float maxPowerRPM,
        float maxRPM, float engineFrictionFactor, float diffRatio, float[] gearRatios, Wheel wheelFL, Wheel wheelFR, Wheel wheelRL, Wheel wheelRR,
        bool isKinematic)
    {
        transform = truck.Placement;
        drivetrain = truck.GetComponent<Drivetrain>()!;
        rigidbody = truck.GetComponent<PhysicsBody>()!;
        rigidbodies = truck.GetComponentsInChildren<PhysicsBody>(includeInactive: true);
        frontRigidbody = rigidbodies.FirstOrDefault(body => body.Name == "Front")
            ?? throw new ArgumentException($"\"{truck.Name}\" has no body on an object named \"Front\".", nameof(truck));
        wheels = [wheelFL, wheelFR, wheelRL, wheelRR];
        steeringAid = new SteeringAid(transform, rigidbody, frontRigidbody, wheelFL, wheelFR);
        IsKinematic = isKinematic;
        SetDrivetrainValues(maxTorque, maxTorqueRPM, maxPowerRPM, maxPower, maxRPM, engineFrictionFactor, diffRatio, gearRatios);
        this.listener = listener;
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

    /// <summary>On until the driver lets go of it.</summary>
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

    /// <summary>Setting it takes the time of a shift.</summary>
    public int Gear
    {
        get => drivetrain.gear;
        set => BeginShift(value);
    }

    public int TopGear => drivetrain.gearRatios.Length - 1;
    public int TargetGear => nextGear;
    public float Torque => drivetrain.torque;
    public float MinTorque => 0f;
    public float MaxTorque => drivetrain.maxTorque;
    public float RPM => drivetrain.rpm;
    public float MinRPM => drivetrain.minRPM;
    public float MaxRPM => drivetrain.maxRPM;

    /// <summary>The engine's own throttle: the pedal that drives, and shut while the gears change.</summary>
    public float EngineThrottle => shifting ? 0f : drivetrain.throttle;

    /// <summary>What the engine gives, as a share of what it could.</summary>
    public float EngineLoad => Numbers.Clamp01(drivetrain.netTorque / MathF.Max(drivetrain.maxNetTorque, 1f));

    public Drivetrain.Transmissions Transmission
    {
        get => drivetrain.transmission;
        set => drivetrain.SetTransmission(value);
    }

    /// <summary>Kinematic trucks stand where they are put. Driven ones move smoothly between steps and never pass through walls.</summary>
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

    public bool IsInWater => Array.Exists(waterDepth, static depth => depth > 0f);
    public bool IsInMud => WheelsInMud > 0;
    public bool IsFullyInMud => WheelsInMud == wheelInMud.Length;

    public int WheelsInMud
    {
        get
        {
            int count = 0;
            foreach (bool inMud in wheelInMud)
                if (inMud) count++;
            return count;
        }
    }

    private float NoseUpDegrees => -Numbers.DeltaAngle(0f, transform.LocalEulerAngles.X);
    private float NoseUpRate => -Vector3.Dot(rigidbody.AngularVelocity, transform.Right) * Numbers.RadiansToDegrees;

    /// <summary>On them alone, and on ground that is about level.</summary>
    private bool IsOnRearWheels => !axlesBroken[0] && !wheels[0].onGroundDown && !wheels[1].onGroundDown
        && wheels[2].onGroundDown && wheels[3].onGroundDown && wheels[2].averageNormal.Y > 0.95f && wheels[3].averageNormal.Y > 0.95f;

    // A strong engine takes all weight off the front wheels, and the truck would go straight on whatever its driver did.
    private float LiftLeftBySteering => Numbers.InverseLerp(0.6f, 0.15f, MathF.Abs(Steering));

    // Weak engines are helped only after a hop, and as long as the nose stays up: a truck that starts, climbs or digs needs the weight on
    // its front wheels.
    private float WheelieHelp => isCarriedByHop && !IsInMud && !IsInWater ? HelpFor(EngineThatWheelies, MostWheelieHelp) : 1f;

    public bool GetWheelInMud(int index) => wheelInMud[index];

    /// <summary>Takes the figures of the truck's parts. Clutch, gears and shift points follow from them.</summary>
    public void SetDrivetrainValues(float MaxTorque, float MaxTorqueRPM, float MaxPowerRPM, float MaxPower, float MaxRPM, float EngineFrictionFactor,
        float diffRatio, float[] gearRatios)
    {
        drivetrain.maxTorque = MaxTorque;
        drivetrain.maxTorqueRPM = MaxTorqueRPM;
        drivetrain.maxPowerRPM = MaxPowerRPM;
        drivetrain.maxPower = MaxPower;
        drivetrain.maxRPM = MaxRPM;
        drivetrain.engineFrictionFactor = EngineFrictionFactor;
        drivetrain.diffRatio = diffRatio;
        drivetrain.gearRatios = gearRatios;
        drivetrain.Derive();
    }

    public void Toggle4WDMode() =>
        Transmission = Transmission == Drivetrain.Transmissions.AWD ? Drivetrain.Transmissions.RWD : Drivetrain.Transmissions.AWD;

    public void ToggleFrontLock() => drivetrain.SetLockDifferential(drivetrain.lockDifferential ^ Drivetrain.LockDifferential.FrontLock);
    public void ToggleRearLock() => drivetrain.SetLockDifferential(drivetrain.lockDifferential ^ Drivetrain.LockDifferential.RearLock);

    public bool GetOnGround()
    {
        foreach (var wheel in wheels)
            if (!wheel.broken && wheel.onGroundDown) return true;
        return false;
    }

    public bool GetOnGround(int wheel) =>
        wheel is >= 0 and <= 3 ? wheels[wheel].onGroundDown : throw new ArgumentException("Wheel must be between 0-3");

    /// <summary>What the truck has found under a wheel.</summary>
    public void SetSurface(int index, Surface? surface, bool inMud, float waterDepth)
    {
        this.waterDepth[index] = waterDepth;
        wheelInMud[index] = inMud;
    }

    public void SetSkidmarks(Skidmarks? skidmarks, Texture? frontTyreTexture, Texture? rearTyreTexture)
    {
        for (int i = 0; i < wheels.Length; i++) wheels[i].SetSkidMarks(skidmarks, i < 2 ? frontTyreTexture : rearTyreTexture);
    }

    public void OnAxleBreak(bool front) => axlesBroken[front ? 0 : 1] = true;
    public void OnWheelBreak(int wheelIndex) => drivetrain.RecalculateDriveTrainFraction();

    public void OnAxlesRepaired()
    {
        axlesBroken.AsSpan().Clear();
        drivetrain.SetTransmission(drivetrain.transmission);
        drivetrain.RecalculateDriveTrainFraction();
        listener.SetHubSteerAngles(0f, 0f);
    }

    /// <summary>For a truck that is set down somewhere: it would leap off on wheels that still spin, or crawl off in top gear.</summary>
    public void StopWheels()
    {
        foreach (var wheel in wheels) wheel.ResetInternalState();
        drivetrain.differentialSpeed = 0f;
        drivetrain.gear = drivetrain.neutral;
        drivetrain.StartEngine();
        shifting = false;
    }

    /// <summary>To be called in every physics step.</summary>
    public void FixedUpdate()
    {
        HandOnPedals();
        WatchForLanding();
        if (shifting) ContinueShift();
        else ChooseGear();
        timeFullLocked = 1f - MathF.Abs(wheels[0].steering) < 0.05f ? timeFullLocked + Clock.StepLength : 0f;
        steeringAid.Step(holdsTail: GetOnGround() && Handbrake == 0f && timeFullLocked < SecondsToDonut);
        steeringAid.RollBack();
        PitchBody();
        AssistWheelie();
        AssistBackflip();
        listener.SetHubSteerAngles(wheels[0].hubAngle, wheels[1].hubAngle);
    }

    /// <summary>Full lock held for a while lets the tail slide out.</summary>
    public void GetGripDynamics(bool isPowered, bool isSteered, float longitudalSlip, float lateralSlip, float minSidewaysGrip, float originalForwardGrip,
        float originalSidewaysGrip, ref float gripMaterial, ref float forwardGripFactor, ref float sidewaysGripFactor,
        ref float rollingFrictionCoefficientFactor)
    {
        bool slides = timeFullLocked > SecondsToSlide;
        if (slides && isSteered) return;
        sidewaysGripFactor = slides ? Numbers.LerpFree(sidewaysGripFactor, minSidewaysGrip, 5f * Clock.StepLength) : originalSidewaysGrip;
        forwardGripFactor = originalForwardGrip;
    }

    private void HandOnPedals()
    {
        drivetrain.brake = Brake;
        drivetrain.throttle = Throttle;
        drivetrain.handbrake = handbrake;
        if (Brake <= 0f || drivetrain.gear > drivetrain.firstReverse) return;
        // In reverse the brake pedal drives.
        drivetrain.brake = drivetrain.handbrake = 0f;
        drivetrain.throttle = Brake;
    }

    // Wheels this heavy, spun up in the air, would throw the truck forward by several metres a second.
    private void WatchForLanding()
    {
        bool isOnGround = GetOnGround();
        if (isOnGround && timeInAir > SecondsOfAJump) drivetrain.ShedWheelSpin(transform.InverseDirection(rigidbody.Velocity).Z);
        timeInAir = isOnGround ? 0f : timeInAir + Clock.StepLength;
        timeSinceAir = isOnGround ? timeSinceAir + Clock.StepLength : 0f;
        isCarriedByHop = timeSinceAir < SecondsToCatchAWheelie || (isCarriedByHop && IsOnRearWheels);
    }

    private void ChooseGear()
    {
        int gear = drivetrain.gear;
        float speed = transform.InverseDirection(rigidbody.Velocity).Z;
        if (MathF.Abs(speed) < SlowEnoughToReverse && Brake > 0f)
        {
            timeAtLowVelocity += Clock.StepLength;
            if (timeAtLowVelocity > SecondsToReverse && gear != drivetrain.firstReverse)
            {
                drivetrain.gear = drivetrain.firstReverse;
                return;
            }
        }
        else timeAtLowVelocity = 0f;

        if (timeToHoldGear > drivetrain.minGearHoldTime)
        {
            if (Throttle > 0f && drivetrain.throttle > 0f && gear < drivetrain.first)
            {
                drivetrain.gear = drivetrain.first;
                return;
            }
            if (Throttle > 0f && drivetrain.rpm >= drivetrain.shiftUpRPM)
            {
                BeginShift(gear + 1);
                return;
            }
            if (drivetrain.rpm <= drivetrain.shiftDownRPM && gear > drivetrain.first)
            {
                BeginShift(gear - 1);
                return;
            }
        }
        timeToHoldGear += Clock.StepLength;
    }

    private void BeginShift(int gear)
    {
        drivetrain.gear = previousGear = drivetrain.neutral;
        timeToHoldGear = 0f;
        nextGear = Math.Clamp(gear, 0, TopGear);
        lastShiftTime = Clock.Time;
        shifting = nextGear != previousGear;
    }

    private void ContinueShift()
    {
        float progress = (Clock.Time - lastShiftTime) / drivetrain.shiftTime;
        if (progress >= 0.033f) Clutch = 1f;
        if (progress >= 0.066f)
        {
            if (nextGear != previousGear) listener.GearChanged(previousGear, nextGear);
            drivetrain.gear = nextGear;
        }
        if (progress >= 0.1f) shifting = false;
    }

    // The engine's pull lifts the nose, until the help for wheelies takes over.
    private void PitchBody()
    {
        bool isFrontDown = (!axlesBroken[0] && !axlesBroken[1] && wheels[0].onGroundDown) || wheels[1].onGroundDown;
        if (!isFrontDown && !(IsOnRearWheels && NoseUpDegrees < FullWheelieDegrees)) return;
        float torque = WheelieHelp * PitchTorque(drivetrain.netTorque);
        if (float.IsFinite(torque)) rigidbody.AddTorque(-transform.Right * (torque * LiftLeftBySteering));
    }

    // The lip of a ramp takes back nearly all the turn that its curve has given. Off one that is like a wall, the throttle keeps it going.
    private void AssistBackflip()
    {
        if (timeInAir == 0f) leftSteepRamp = transform.Forward.Y > SteepRampRise;
        if (timeInAir == 0f || !leftSteepRamp || NoseUpRate >= FastestFlip) return;
        rigidbody.AddTorque(-transform.Right * (HelpFor(EngineThatFlips, MostFlipHelp) * PitchTorque(drivetrain.torque)));
    }

    private float HelpFor(float enoughTorque, float most) => Numbers.Clamp(enoughTorque / drivetrain.maxTorque, 1f, most);

    private float PitchTorque(float engineTorque) => drivetrain.rpm * Clock.StepLength * engineTorque * 0.25f;

    // Once the nose is well up, the throttle can hold it there. Where it is about to go over backwards, the same force holds it down.
    private void AssistWheelie()
    {
        float pitch = NoseUpDegrees;
        if (!IsOnRearWheels || drivetrain.gear < 1 || pitch < WheelieDegrees) return;
        float strength = WheelieHelp * MathF.Abs(drivetrain.torque) * Clock.StepLength * frontRigidbody.Mass * 0.5f;
        float soon = pitch + NoseUpRate * WheelieForesight;
        float share = Numbers.Clamp((HighestWheelieDegrees - soon) / (HighestWheelieDegrees - FullWheelieDegrees), -2f, 1f);
        if (share > 0f)
        {
            bool slips = wheels[2].slipVelo > wheels[2].slipVeloThreshold || wheels[3].slipVelo > wheels[3].slipVeloThreshold;
            share *= slips ? 0f : Numbers.InverseLerp(5f, FullWheelieDegrees, pitch) * LiftLeftBySteering;
        }
        frontRigidbody.AddLocalForce(new Vector3(0f, share * strength, 0f));
    }
}
