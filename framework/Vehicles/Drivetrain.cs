using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Engine, clutch, gearbox and differential. Torque in newton metres, power in metric horsepower.</summary>
[CallOrder(30)]
public sealed partial class Drivetrain : Component
{
    public enum Transmissions
    {
        RWD,
        FWD,
        AWD,
        XWD,
    }

    [Flags]
    public enum LockDifferential
    {
        None = 0,
        FrontLock = 1,
        RearLock = 2,
    }

    public const float angularVelo2RPM = 60f / MathF.Tau,
        RPM2angularVelo = MathF.Tau / 60f,
        KW2CV = 1.359f,
        CV2KW = 0.7358f;

    public Clutch clutch = null!;
    public Axles axles = null!;
    public PhysicsBody body = null!;
    public Wheel[] poweredWheels = [];

    // The engine
    public float maxPower = 210f,
        maxPowerRPM = 5000f,
        maxTorque = 360f,
        maxTorqueRPM = 2500f;
    public float minRPM = 1000f,
        maxRPM = 6000f;
    public float engineInertia = 0.3f,
        engineFrictionFactor = 0.25f;
    public Vector3 engineOrientation = Vector3.UnitZ; // in the world: a truck that heads east nods instead of rolling
    public bool canStall,
        startEngine;
    public bool revLimiter,
        revLimiterTriggered,
        revLimiterReleased;
    public float revLimiterTime = 0.1f; // only at 0 is the engine itself held back, otherwise just the wheels
    public float powerMultiplier = 1f,
        externalMultiplier = 1f;

    // Gears; index 0 is reverse, the entry of ratio 0 neutral
    public float[] gearRatios = [-2.66f, 0f, 2.66f, 1.91f, 1.39f, 1f, 0.71f];
    public int neutral = 1,
        first,
        firstReverse,
        gear = 1;
    public float diffRatio,
        drivetrainInertia = 0.02f;
    public float minGearHoldTime = 0.5f,
        shiftDownRPM = 2000f,
        shiftUpRPM,
        shiftTime = 0.5f;
    public float differentialLockCoefficient = 80f; // how hard the wheels are held to one speed, with or without locks

    // The clutch
    public bool autoClutch = true;
    public float engageRPM = 1500f,
        disengageRPM = 1000f,
        clutchMaxTorque;

    // The driver's controls
    public float throttle,
        brake,
        handbrake = 1f;

    // The state of the last step
    public float rpm,
        engineAngularVelo,
        torque,
        netTorque,
        netTorqueImpulse,
        frictionTorque;
    public float ratio; // overall, from engine to wheels; 0 while they are disconnected
    public float differentialSpeed,
        clutchSpeed,
        clutchDragImpulse,
        clutchPosition,
        clutchEngageSpeed;
    public float wheelImpulse,
        rotationalInertia,
        drivetrainFraction,
        lockingTorqueImpulse;
    public float maxNetTorque,
        maxNetTorqueRPM,
        idleNetTorque,
        maxPowerAngVel,
        maxPowerEngineTorque;

    private float startTorque,
        startThrottle,
        nextStartImpulse,
        duration,
        timer;
    private bool engaging,
        isDerived,
        shiftsUpAtPeakPower;

    public Transmissions transmission { get; private set; }

    /// <summary>The locks that the driver has chosen. They have no effect on the driving.</summary>
    public LockDifferential lockDifferential { get; private set; }

    /// <summary>Whether the engine drives the wheels at all.</summary>
    public bool IsCoupled => ratio != 0f && clutch.GetClutchPosition() != 0f;

    protected override void OnCreated()
    {
        clutch = new Clutch();
        body = GetComponent<PhysicsBody>()!;
        axles = GetComponent<Axles>()!;
        poweredWheels = axles.rearAxle.Exists() ? axles.rearAxle.wheels : [];
    }

    protected override void OnStarted()
    {
        if (!isDerived)
            Derive();
        SetTransmission(Transmissions.AWD);
        if (shiftTime == 0f)
            shiftTime = 0.5f;
        DisengageClutch();
        StartEngine();
    }

    /// <summary>
    /// Calculates what depends on the engine and the gears: clutch capacity, shift-up speed, starter, neutral. Call it
    /// again when another engine or gearbox is fitted.
    /// </summary>
    public void Derive()
    {
        CalcValues(1f, false);
        shiftsUpAtPeakPower |= shiftUpRPM == 0f;
        if (shiftsUpAtPeakPower)
            shiftUpRPM = maxPowerRPM;
        int zero = Array.LastIndexOf(gearRatios, 0f);
        if (zero >= 0)
        {
            neutral = zero;
            first = zero + 1;
            firstReverse = zero - 1;
        }
        else
            EngineLog.Error(
                "ZorvCar: Neutral gear (a gear with value 0) is missing in gearRatios array. Neutral gear is mandatory ("
                    + Name
                    + ")"
            );
        CalcClutchTorque();
        CalcIdleThrottle();
        isDerived = true;
    }

    public void SetTransmission(Transmissions layout)
    {
        transmission = layout;
        foreach (var wheel in axles.allWheels)
        {
            wheel.lockingTorqueImpulse = wheel.drivetrainInertia = 0f;
            wheel.isPowered = false;
        }
        Axle front = axles.frontAxle!,
            rear = axles.rearAxle!;
        if (layout is Transmissions.RWD or Transmissions.FWD or Transmissions.AWD)
            (front.powered, rear.powered) = (layout != Transmissions.RWD, layout != Transmissions.FWD);
        if (Enum.IsDefined(layout))
        {
            poweredWheels = [.. front.powered ? front.wheels : [], .. rear.powered ? rear.wheels : []];
            foreach (var wheel in poweredWheels)
                wheel.isPowered = true;
        }
        RecalculateDriveTrainFraction();
    }

    /// <summary>Call this when a wheel has broken off or is back.</summary>
    public void RecalculateDriveTrainFraction()
    {
        int count = 0;
        foreach (var wheel in poweredWheels)
            if (!wheel.broken)
                count++;
        drivetrainFraction = count == 0 ? 0f : 1f / count;
    }

    /// <summary>
    /// Slows down wheels that turn faster than the road passes, in metres a second, and the engine with them.
    /// </summary>
    public void ShedWheelSpin(float roadSpeed)
    {
        foreach (var wheel in poweredWheels)
        {
            float rolling = MathF.Abs(roadSpeed) / wheel.radius;
            wheel.angularVelocity = Numbers.Clamp(wheel.angularVelocity, -rolling, rolling);
            wheel.differentialSlipRatio = 0f;
        }
        differentialSpeed = GatherWheels(out _);
        if (IsCoupled)
            engineAngularVelo = Numbers.Clamp(
                differentialSpeed * ratio,
                engageRPM * RPM2angularVelo,
                engineAngularVelo
            );
    }

    public void SetLockDifferential(LockDifferential flags) => lockDifferential = flags;

    public bool LockDifferentialActive(LockDifferential flags) => (lockDifferential & flags) == flags;

    public void CalcClutchTorque() =>
        clutch.maxTorque = clutchMaxTorque = Numbers.Round(maxNetTorque * 1.6f) * powerMultiplier;

    protected override void OnStep()
    {
        if (!isDerived)
            return;
        float dt = Clock.StepLength;
        float meanSpeed = GatherWheels(out float meanRatio);
        // A pedal that is half down also halves the gearing: braking takes the engine off the wheels bit by bit.
        ratio = meanRatio * gearRatios[gear] * diffRatio * (1f - handbrake) * (1f - brake);
        WorkClutch(dt);

        bool isDead = rpm < 20f;
        if (isDead && startTorque == 0f)
            differentialSpeed = wheelImpulse = 0f;
        clutchSpeed = differentialSpeed * ratio;
        torque = CalcEngineTorque(powerMultiplier, rpm) * (throttle + startThrottle);
        frictionTorque = CalcEngineFrictionTorque(powerMultiplier, rpm);
        netTorque = isDead ? 0f : torque - frictionTorque;
        WorkStarter();

        float scale = powerMultiplier * externalMultiplier;
        float engine = engineInertia * scale,
            driveline = drivetrainInertia * scale,
            drivenInertia = driveline + rotationalInertia;
        netTorqueImpulse = (netTorque + startTorque) * dt;
        LimitEngineSpeed();
        rpm = engineAngularVelo * angularVelo2RPM;

        if (IsCoupled)
            clutchDragImpulse = clutch.GetDragImpulse(
                engineAngularVelo,
                clutchSpeed,
                engine,
                drivenInertia,
                ratio,
                wheelImpulse,
                netTorqueImpulse
            );
        else
        {
            clutchDragImpulse = 0f;
            differentialSpeed = meanSpeed;
            if (autoClutch)
                DisengageClutch();
            body.AddTorque(-engineOrientation * Numbers.Clamp(netTorque, -2000f, 2000f)); // a revving engine rocks the truck
        }
        engineAngularVelo += (netTorqueImpulse - clutchDragImpulse) / engine;
        differentialSpeed += (wheelImpulse + clutchDragImpulse * ratio) / drivenInertia;
        if (!float.IsFinite(differentialSpeed))
            differentialSpeed = 0f;

        DriveWheels(meanSpeed, driveline, dt);
        RunRevLimiter(dt);
    }

    private float GatherWheels(out float meanRatio)
    {
        float speeds = 0f,
            ratios = 0f;
        wheelImpulse = rotationalInertia = 0f;
        foreach (var wheel in poweredWheels)
        {
            if (wheel.broken)
                continue;
            wheelImpulse += wheel.wheelImpulse;
            rotationalInertia += wheel.rotationalInertia;
            speeds += wheel.angularVelocity;
            ratios += wheel.ratio;
        }
        meanRatio = ratios * drivetrainFraction;
        return speeds * drivetrainFraction;
    }

    private void WorkClutch(float dt)
    {
        if (!autoClutch)
            return;
        if ((rpm >= engageRPM || engaging) && clutch.GetClutchPosition() != 1f && handbrake == 0f && ratio != 0f)
            EngageClutch(dt);
        if (rpm <= disengageRPM && !engaging)
            DisengageClutch();
    }

    private void EngageClutch(float dt)
    {
        engaging = true;
        float direction = 1f;
        clutchEngageSpeed = 0.1f;
        if (rpm < 0.5f * maxPowerRPM)
        {
            // Depends on the load of the last step; an engine without torque needs no protection.
            float load = netTorqueImpulse == 0f ? 0f : clutchDragImpulse / netTorqueImpulse;
            clutchEngageSpeed = Numbers.Clamp(load, 2f * dt, 1f);
            if (clutchDragImpulse >= netTorqueImpulse && netTorque >= 1f)
                direction = -1f; // back off before the engine is dragged down
        }
        clutchPosition = Numbers.Clamp01(clutchPosition + direction * dt / clutchEngageSpeed);
        clutch.SetClutchPosition(clutchPosition);
        if (clutchPosition == 1f)
            engaging = false;
    }

    private void DisengageClutch()
    {
        clutchPosition = 0f;
        clutch.SetClutchPosition(0f);
    }

    private void DriveWheels(float meanSpeed, float driveline, float dt)
    {
        float fastest = maxRPM / (MathF.Abs(ratio) * angularVelo2RPM);
        foreach (var wheel in poweredWheels)
        {
            if (wheel.broken)
            {
                wheel.drivetrainInertia = wheel.lockingTorqueImpulse = wheel.angularVelocity = 0f;
                continue;
            }
            if (revLimiter && wheel.angularVelocity > fastest) // not in reverse, where speeds are negative
                wheel.angularVelocity = fastest;
            lockingTorqueImpulse = (meanSpeed - wheel.angularVelocity) * differentialLockCoefficient * dt;
            wheel.drivetrainInertia = drivetrainFraction * ratio * ratio * driveline * clutch.GetClutchPosition();
            wheel.angularVelocity += differentialSpeed - meanSpeed;
            wheel.lockingTorqueImpulse = lockingTorqueImpulse;
        }
    }
}
