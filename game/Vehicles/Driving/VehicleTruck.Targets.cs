/*
 * Answers the classes that drive the truck, shift its gears and judge its tricks, mostly by
 * passing calls on. Pedals, steering and drivetrain switches go to truckPhysicsController, while
 * questions are answered from the wheels, contacts, stamp watch and physics body. The explicit
 * trick methods that take a wheel receive the tricks' numbering and must turn it with FromTricks
 * before they index anything; GetSlip takes the truck's own numbering.
 */
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// The truck as seen by the classes that drive it, shift its gears and judge its tricks.
public sealed partial class VehicleTruck
    : Tricks.IVehicleTarget,
        VehicleController.ITarget,
        GearboxController.IGearboxTarget
{
    private const float SecondsWithoutTricks = 1f; // after a respawn

    /// <summary>Pedals, steering and handbrake, for whoever drives.</summary>
    public VehicleController.IVehicleTarget Controls => this;

    public float GetSlip(int wheelIndex) => Wheels[wheelIndex].longitudinalSlip;

    float VehicleController.IVehicleTarget.Accelerator
    {
        get => Throttle;
        // The setters here hand their value on without limiting it, and the getters read back what
        // the physics controller holds.
        set => truckPhysicsController.Throttle = value;
    }
    float VehicleController.IVehicleTarget.Brake
    {
        get => Brake;
        set => truckPhysicsController.Brake = value;
    }
    float VehicleController.IVehicleTarget.Steering
    {
        get => Steering;
        set => truckPhysicsController.Steering = value;
    }
    float VehicleController.IVehicleTarget.Handbrake
    {
        get => Handbrake;
        set => truckPhysicsController.Handbrake = value;
    }

    // The clutch is automatic.
    float VehicleController.IVehicleTarget.Clutch
    {
        get => 0f;
        set { }
    }

    /// <summary>
    /// Uses CurrentGear, so a forced gear takes the time of a shift like any other.
    /// </summary>
    void VehicleController.IVehicleTarget.ForceGear(int gear) => CurrentGear = gear;

    float VehicleController.IRespawnTarget.RespawnTimeout => 1f;

    /// <summary>
    /// Calls the truck's own Respawn method; an explicit interface member cannot be reached by its
    /// plain name, so this does not call itself.
    /// </summary>
    void VehicleController.IRespawnTarget.Respawn() => Respawn();

    /// <summary>
    /// True for AWD alone; any other transmission reads as false.
    /// </summary>
    public bool FourWheelDriveEnabled => truckPhysicsController.Transmission == Drivetrain.Transmissions.AWD;

    public void Toggle4WD() => truckPhysicsController.Toggle4WDMode();

    public void ToggleFrontLock() => truckPhysicsController.ToggleFrontLock();

    public void ToggleRearLock() => truckPhysicsController.ToggleRearLock();

    // The gearbox has one mode.
    void GearboxController.IGearboxTarget.SetGearMode(TruckPhysicsController.GearMode mode) { }

    void GearboxController.IGearboxTarget.GearModeUp() { }

    void GearboxController.IGearboxTarget.GearModeDown() { }

    /// <summary>
    /// Tricks count only when more than a second has passed since the respawn and no axis is
    /// frozen, so FreezeAll also switches them off.
    /// </summary>
    public bool GetEnabled() => GetRespawnTime() > SecondsWithoutTricks && rigidbody.Frozen == FrozenAxes.None;

    public float GetRespawnTime() => Clock.Time - respawnTime;

    /// <summary>
    /// One wheel on the ground is enough.
    /// </summary>
    public bool GetOnGround() => AnyWheelGrounded;

    public bool GetDidCollide() => contacts.DidCollide;

    public float GetAirbourneTime() => contacts.TimeInAir;

    public bool GetChassisColliding() => contacts.IsChassisColliding;

    public Vector3 GetPosition() => Placement.Position;

    public Vector3 GetRotation() => Placement.EulerAngles;

    public Vector3 GetForward() => Placement.Forward;

    public Vector3 GetUp() => Placement.Up;

    public Vector3 GetRight() => Placement.Right;

    public Vector3 GetVelocity() => rigidbody.Velocity;

    /// <summary>
    /// In the truck's own directions: Z is the same figure as Speed, negative in reverse.
    /// </summary>
    public Vector3 GetRelativeVelocity() => Placement.InverseDirection(rigidbody.Velocity);

    public Vector3 GetAngularVelocity() => rigidbody.AngularVelocity;

    public Vector3 GetRelativeAngularVelocity() => Placement.InverseVector(rigidbody.AngularVelocity);

    public float GetMudCoverage() => UnderCarriageMud;

    public bool GetInMud() => truckPhysicsController.IsInMud;

    public bool GetInWater() => truckPhysicsController.IsInWater;

    /// <summary>
    /// Gives the number of lost wheels, not a yes or no.
    /// </summary>
    public int GetDidLoseWheel() => wheelsLost;

    /// <summary>
    /// Zero when the truck has no damage controller.
    /// </summary>
    public int GetShatteredPieceCount() => DamageController?.BrokenPieces ?? 0;

    float Tricks.IVehicleTarget.GetGroundSlope(int wheel)
    {
        int feeler = FromTricks(wheel);
        // A broken wheel no longer tells of the ground under the truck. Flipping the lowest bit
        // stays on the axle: the tricks' wheel 2 is wheel 3 here, and 3 ^ 1 is 2. The other wheel
        // is used without a test of its own.
        if (Wheels[feeler].broken)
            feeler ^= 1; // the other one of its axle
        // Zero on level ground. The normal may be some 0.2 seconds old, as OnWheelRaycast stores
        // it at that interval.
        return Vectors.Angle(Vector3.UnitY, surfaceNormals[feeler]);
    }

    bool Tricks.IVehicleTarget.GetWheelInMud(int index) => truckPhysicsController.GetWheelInMud(FromTricks(index));

    bool Tricks.IVehicleTarget.GetWheelAttached(int index) => !Wheels[FromTricks(index)].broken;

    bool Tricks.IVehicleTarget.GetOnGround(int wheel) => Wheels[FromTricks(wheel)].onGroundDown;

    /// <summary>
    /// For a broken wheel HubPosition gives its respawn corner raised by the wheel's radius, so the
    /// tricks still get four points in the truck's shape.
    /// </summary>
    Vector3 Tricks.IVehicleTarget.GetPosition(int wheel) => HubPosition(FromTricks(wheel));

    float Tricks.IVehicleTarget.GetWheelLateralSlip(int wheel) => Wheels[FromTricks(wheel)].lateralSlip;

    float Tricks.IVehicleTarget.GetStampTime() => stamp.Age;

    /// <summary>
    /// The contacts are built on the Wheels array, so they too take the truck's numbering.
    /// </summary>
    float Tricks.IVehicleTarget.GetAirbourneTime(int wheel) => contacts.TimeOffGround(FromTricks(wheel));

    float Tricks.IVehicleTarget.GetGroundedTime(int wheel) => contacts.TimeOnGround(FromTricks(wheel));

    /// <summary>The tricks number the wheels going round the truck, so the rear two are swapped.</summary>
    private static int FromTricks(int wheel) =>
        wheel switch
        {
            2 => 3,
            3 => 2,
            _ => wheel,
        };

    // A lost axle may lie anywhere: its hubs are where they would be on the truck.
    private Vector3 HubPosition(int wheel) =>
        Wheels[wheel].broken ? RespawnCorner(wheel) + Placement.Up * Wheels[wheel].radius : Wheels[wheel].pos;
}
