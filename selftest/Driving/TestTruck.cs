using System;
using System.Numerics;
using EngineLayer;
using FOZ;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// A complete truck with the figures of a good middling one, to feel the driving with. Set the pedals and the steering.
/// </summary>
[CallOrder(10)]
public sealed class TestTruck : Component, TruckPhysicsController.IListener, VehicleController.ITarget, TruckEngine.ITruck
{
    // Reverse is short: backwards, steering at speed throws a truck round.
    private static readonly float[] gearRatios = [-4.4f, 0f, 2.66f, 1.91f, 1.39f, 1f, 0.71f];

    private const float WidestLock = 33f, FullLockSpeed = 9f; // degrees, metres a second
    private const float SecondsToGrip = 0.15f; // until spinning wheels have slowed down to the ground

    private Wheel[] wheels = [];
    private float shiftUpRPM, secondsOnGround;

    public TruckPhysicsController Controller { get; private set; } = null!;
    public PhysicsBody Body { get; private set; } = null!;
    public Drivetrain Drivetrain { get; private set; } = null!;

    /// <summary>Front left, front right, rear left, rear right.</summary>
    public ReadOnlySpan<Wheel> Wheels => wheels;

    /// <summary>Metres a second, negative in reverse.</summary>
    public float Speed => Placement.InverseDirection(Body.Velocity).Z;

    /// <summary>As a share of the highest.</summary>
    public float Revs => Drivetrain.rpm / Drivetrain.maxRPM;

    public float EngineThrottle => Drivetrain.throttle;
    public float EngineLoad => Drivetrain.netTorque / MathF.Max(Drivetrain.maxNetTorque, 1f);

    /// <summary>Makes a truck that stands on the ground at a place.</summary>
    public static TestTruck Make(Vector3 position, float heading = 0f)
    {
        if (!TemplateStore.Has(MonsterTruckBase.TemplateName)) MonsterTruckBase.Register();
        var root = TemplateStore.Make(MonsterTruckBase.TemplateName);
        root.Placement.SetPose(position, Rotations.Euler(0f, heading, 0f));
        return root.AddComponent<TestTruck>();
    }

    protected override void OnCreated()
    {
        Body = GetComponent<PhysicsBody>()!;
        Drivetrain = GetComponent<Drivetrain>()!;
        var axles = GetComponent<Axles>()!;
        wheels = axles.allWheels;
        Controller = new TruckPhysicsController(this, this, maxTorque: 2200f, maxTorqueRPM: 3500f, maxPower: 1550f, maxPowerRPM: 6500f,
            maxRPM: 7500f, engineFrictionFactor: 0.25f, diffRatio: 5f, gearRatios, wheels[0], wheels[1], wheels[2], wheels[3], isKinematic: false);
        shiftUpRPM = Drivetrain.shiftUpRPM;
        foreach (var wheel in wheels) SetUp(wheel);
        GetComponent<CarDynamics>()!.Enabled = true;
    }

    protected override void OnStep()
    {
        // At speed a wheel that is turned too far only ploughs: the lock narrows, so that full steering is always the quickest turn.
        float share = Numbers.Clamp(FullLockSpeed / MathF.Max(MathF.Abs(Speed), 1f), 0.28f, 1f);
        wheels[0].maxSteeringAngle = wheels[1].maxSteeringAngle = Numbers.RoundToInt(WidestLock * share);
        // Wheels that spin in the air would run it up into top gear, and it would land without any pull.
        secondsOnGround = Controller.GetOnGround() ? secondsOnGround + Clock.StepLength : 0f;
        Drivetrain.shiftUpRPM = secondsOnGround > SecondsToGrip ? shiftUpRPM : float.PositiveInfinity;
        Controller.FixedUpdate();
    }

    float VehicleController.IVehicleTarget.Accelerator { get => Controller.Throttle; set => Controller.Throttle = value; }
    float VehicleController.IVehicleTarget.Brake { get => Controller.Brake; set => Controller.Brake = value; }
    float VehicleController.IVehicleTarget.Steering { get => Controller.Steering; set => Controller.Steering = value; }
    float VehicleController.IVehicleTarget.Clutch { get; set; } // automatic
    float VehicleController.IVehicleTarget.Handbrake { get => Controller.Handbrake; set => Controller.Handbrake = value; }
    void VehicleController.IVehicleTarget.ForceGear(int gear) => Controller.Gear = gear;
    float VehicleController.IRespawnTarget.RespawnTimeout => 1f;

    /// <summary>Back on its wheels, where it is.</summary>
    public void Respawn()
    {
        float heading = FollowMaths.YawOf(Placement.Forward);
        Vector3 above = Placement.Position + Vector3.UnitY * 10f;
        float ground = PhysicsWorld.Raycast(new Ray(above, -Vector3.UnitY), 50f, out var hit, 1 << LayerTable.T4m) ? hit.Point.Y : Placement.Position.Y;
        Placement.SetPose(Placement.Position with { Y = ground + 0.5f }, Rotations.Euler(0f, heading, 0f));
        foreach (var body in GetComponentsInChildren<PhysicsBody>()) (body.Velocity, body.AngularVelocity) = (Vector3.Zero, Vector3.Zero);
        foreach (var wheel in wheels) wheel.ResetInternalState();
    }

    void TruckEngine.ITruck.GetAudioInformation(out float throttle, out float driveTrainPercentage, out float velocity, out bool onGround,
        out bool inWater) =>
        (throttle, driveTrainPercentage, velocity, onGround, inWater) =
        (Controller.Gear < 1 ? Controller.Brake : Controller.Throttle, Revs, Body.Velocity.Length(), Controller.GetOnGround(), false);

    void TruckPhysicsController.IListener.GearChanged(int previous, int next) { }
    void TruckPhysicsController.IListener.SetHubSteerAngles(float FLrotation, float FRrotation) { }

    private void SetUp(Wheel wheel)
    {
        wheel.gripTarget = Controller;
        (wheel.axlesNumber, wheel.axleWheelsLength) = (2, 2);
        (wheel.wheelRadius, wheel.rimRadius, wheel.width) = (0.84f, 0.32f, 1.1f);
        (wheel.bounceRate, wheel.bumpRate, wheel.reboundRate, wheel.tireRate) = (20000f, 4500f, 9000f, 30000f);
        wheel.overTravelStopForce = 1f;
        wheel.SetTyreBounds(new Bounds(Vector3.Zero, new Vector3(1.1f, 1.68f, 1.68f)));
        bool isFront = wheel.wheelPos <= WheelPos.FRONT_RIGHT;
        (isFront ? TireParameters.aCompetitionFront : TireParameters.aCompetitionRear).CopyTo(wheel.a, 0);
        (isFront ? TireParameters.bCompetitionFront : TireParameters.bCompetitionRear).CopyTo(wheel.b, 0);
        wheel.setup = true;
        wheel.SetTireStiffness();
        wheel.CalculateIdealSlipRatioIdealSlipAngle(20);
    }
}
