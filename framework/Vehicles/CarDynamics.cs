using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Calculates what the wheels of a truck share: speed, weight transfer, anti-roll bars, brake balance.
/// </summary>
/// <remarks>Enable it once the truck is complete: it then sets up centre of mass, inertia and brakes.</remarks>
[CallOrder(20)]
public sealed class CarDynamics : Component, IPhysicsSimulate
{
    public enum Tires
    {
        competition_front,
        competition_rear,
        supersport_front,
        supersport_rear,
        sport_front,
        sport_rear,
        touring_front,
        touring_rear,
        offroad_front,
        offroad_rear,
        truck_front,
        truck_rear,
    }

    public Drivetrain? drivetrain;
    public Axles axles = null!;
    public Placement? centerOfMass;
    public float velo; // forward speed, metres a second, never negative
    public float factor; // 0.25 .. 1: how evenly the weight is distributed
    public float dampAbsRoadVelo = 8f; // metres a second; see Wheel
    public float inertiaFactor = 1f;
    public float frontRearWeightRepartition = 0.5f,
        frontRearBrakeBalance = 0.65f,
        frontRearHandBrakeBalance = 0.65f;
    public bool enableForceFeedback;
    public float forceFeedback; // 0 as long as tyres have rigid sidewalls
    public float xlocalPosition,
        ylocalPosition,
        zlocalPosition; // of the centre of mass
    public float fixedTimeStepScalar, // 1 for steps of 0.02 s, more for shorter ones
        invFixedTimeStepScalar;

    // Without effect; other users of the library may read them
    public float transitionDamperVelo = 0.3f;
    public MyPhysicMaterial[] physicMaterials = [new(), new(), new(), new()];

    private PhysicsBody body = null!;
    private BrakeLights? brakeLights;
    private SoundController? soundController;
    private float nforce,
        invAllWheelsLength;
    private float measuredSplit, // the present load ratio of front to rear
        factor2; // the same at rest

    protected override void OnCreated()
    {
        body = GetComponent<PhysicsBody>()!;
        drivetrain = GetComponent<Drivetrain>();
        axles = GetComponent<Axles>()!;
        brakeLights = GetComponent<BrakeLights>();
        soundController = GetComponent<SoundController>();
        invAllWheelsLength = 1f / axles.allWheels.Length;
        fixedTimeStepScalar = 0.02f / Clock.StepLength;
        invFixedTimeStepScalar = 1f / fixedTimeStepScalar;
        nforce = body.Mass * PhysicsWorld.Gravity.Y * -0.25f;
    }

    protected override void OnStarted()
    {
        Vector3 inertia = body.Inertia;
        if (inertia.X > 0f && inertia.Y > 0f && inertia.Z > 0f)
            body.Inertia = inertia * inertiaFactor;
        foreach (var axle in (ReadOnlySpan<Axle?>)[axles.frontAxle, axles.rearAxle])
            if (axle.Exists())
                axle.oldCamber = axle.camber;
        SetCenterOfMass();
        SetBrakes();
    }

    protected override void OnStep() => SimulateFixedUpdate();

    protected override void OnFrame()
    {
        if (drivetrain == null)
            return;
        if (brakeLights != null)
            brakeLights.BrakeInput = drivetrain.brake;
        if (soundController != null)
            soundController.BrakeInput = drivetrain.brake;
    }

    public void SetCenterOfMass(Vector3? position = null)
    {
        if (!centerOfMass.Exists())
        {
            centerOfMass = new SceneObject("COG").Placement;
            centerOfMass.SetParent(Placement, keepWorldPlacement: false);
            centerOfMass.LocalPosition = body.CentreOfMass;
        }
        if (position is { } place)
            centerOfMass.LocalPosition = place;
        body.CentreOfMass = centerOfMass.LocalPosition;
        xlocalPosition = body.CentreOfMass.X;
        ylocalPosition = body.CentreOfMass.Y;
        zlocalPosition = body.CentreOfMass.Z;
    }

    /// <summary>Distributes the braking force: a balance of 0.5 gives both axles all of theirs.</summary>
    public void SetBrakes()
    {
        frontRearBrakeBalance = Numbers.Clamp01(frontRearBrakeBalance);
        frontRearHandBrakeBalance = Numbers.Clamp01(frontRearHandBrakeBalance);
        Share(axles.frontAxle, frontRearBrakeBalance, frontRearHandBrakeBalance);
        Share(axles.rearAxle, 1f - frontRearBrakeBalance, 1f - frontRearHandBrakeBalance);

        static void Share(Axle? axle, float brake, float handbrake)
        {
            if (!axle.Exists())
                return;
            foreach (var wheel in axle.wheels)
            {
                wheel.brakeFrictionTorque = axle.brakeFrictionTorque * MathF.Min(brake, 0.5f) * 2f;
                wheel.handbrakeFrictionTorque = axle.handbrakeFrictionTorque * MathF.Min(handbrake, 0.5f) * 2f;
            }
        }
    }

    /// <summary>The mean slip speed of all wheels.</summary>
    public float SlipVelo()
    {
        float sum = 0f;
        foreach (var wheel in axles.allWheels)
            sum += wheel.slipVelo;
        return sum * invAllWheelsLength;
    }

    /// <summary>True as soon as one wheel touches the ground.</summary>
    public bool AllWheelsOnGround()
    {
        foreach (var wheel in axles.allWheels)
            if (wheel.onGroundDown)
                return true;
        return false;
    }

    public void SimulateFixedUpdate()
    {
        velo = MathF.Abs(Placement.InverseDirection(body.Velocity).Z);
        float front = WorkAxle(axles.frontAxle),
            rear = WorkAxle(axles.rearAxle);
        if (front + rear != 0f)
            frontRearWeightRepartition = front / (front + rear);
        SetWeightTransfer(front, rear);
        forceFeedback = enableForceFeedback ? MeanAligningTorque() : 0f;
        // Jumps look floaty at plain gravity; in the air the truck falls twice as fast.
        if (!AllWheelsOnGround())
            body.AddForce(PhysicsWorld.Gravity * body.Mass);
    }

    /// <summary>Sets the anti-roll bar and returns the mean load of the axle's wheels.</summary>
    private static float WorkAxle(Axle? axle)
    {
        if (!axle.Exists())
            return 0f;
        if (axle.leftWheel.Exists() && axle.rightWheel.Exists())
        {
            bool isHeldAtBothEnds = !axle.leftWheel.broken && !axle.rightWheel.broken;
            float antiRollBarForce = isHeldAtBothEnds
                ? (axle.leftWheel.compression - axle.rightWheel.compression) * axle.antiRollBarRate
                : 0f;
            axle.leftWheel.antiRollBarForce = antiRollBarForce;
            axle.rightWheel.antiRollBarForce = -antiRollBarForce;
        }
        float load = 0f;
        foreach (var wheel in axle.wheels)
            load += wheel.normalForce;
        return axle.wheels.Length == 0 ? 0f : load / axle.wheels.Length;
    }

    private void SetWeightTransfer(float front, float rear)
    {
        // As if the axles were a metre from the middle, whatever the wheelbase: handling is tuned to it.
        float frontAtRest = nforce * (1f + zlocalPosition),
            rearAtRest = nforce * (1f - zlocalPosition);
        if (rear != 0f)
            measuredSplit = front / rear;
        if (rearAtRest != 0f)
            factor2 = frontAtRest / rearAtRest;
        float expected = factor2 + (1f - factor2) * 0.25f;
        factor = Numbers.Clamp(expected - MathF.Abs(expected - measuredSplit), 0.25f, 1f);
    }

    private float MeanAligningTorque()
    {
        float sum = 0f;
        int count = 0;
        foreach (var wheel in axles.allWheels)
        {
            if (wheel.maxSteeringAngle == 0)
                continue;
            sum += wheel.Mz;
            count++;
        }
        return count == 0 ? 0f : sum / count;
    }
}
