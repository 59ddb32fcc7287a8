/*
 * Feeds the trick code exact poses, speeds and wheel contacts, with no driving physics behind
 * them. A test sets the properties directly or through Pose and Rest, and the tricks read them
 * back through the getters of Tricks.IVehicleTarget. OnStep moves and turns the truck and runs the
 * wheel timers, so a change of Down shows in the air and ground times only after the engine has
 * stepped.
 */
using System.Numerics;
using EngineLayer;

namespace FOZ.UnitTests;

/// <summary>
/// A truck whose state the test sets. It moves by its velocity and turns by its spin in each physics step.
/// </summary>
[CallOrder(-1)]
public sealed class PosedTruck : Component, Tricks.IVehicleTarget
{
    /// <summary>
    /// Wheels 0 and 1 are in front, and 0 and 3 share the negative X side. So "23" in Down leaves
    /// the truck on its rear wheels, and "03" on one side.
    /// </summary>
    private static readonly Vector3[] wheelPlaces =
    [
        new(-1.5f, 0f, 2f),
        new(1.5f, 0f, 2f),
        new(1.5f, 0f, -2f),
        new(-1.5f, 0f, -2f),
    ];

    /// <summary>
    /// Seconds since each wheel left or met the ground. After a step, one of the two is 0 for each
    /// wheel.
    /// </summary>
    private readonly float[] airborne = new float[4],
        grounded = new float[4];

    /// <summary>The numbers of the wheels that touch the ground.</summary>
    public string Down { get; set; } = "0123";
    public Vector3 Velocity { get; set; }

    /// <summary>The angular velocity in the truck's own axes.</summary>
    public Vector3 Spin { get; set; }
    public bool IsEnabled { get; set; } = true;
    public bool InMud { get; set; }
    public bool InWater { get; set; }
    public float Mud { get; set; }
    public float Slip { get; set; }
    public float Slope { get; set; }
    public int Pieces { get; set; }
    public float StampTime { get; set; }

    /// <summary>The numbers of the wheels that have come off.</summary>
    public string Lost { get; set; } = "";

    /// <summary>
    /// A negative X angle lifts the nose: at noseUp 30, the front wheels, 2 metres ahead, rise by 2
    /// × sin 30° = 1 metre. The yaw returns to 0, while velocity, spin and timers stay.
    /// </summary>
    public void Pose(string down, float noseUp = 0f, float roll = 0f) =>
        (Down, Placement.EulerAngles) = (down, new Vector3(-noseUp, 0f, roll));

    /// <summary>Puts the truck back on its wheels, clean, and ahead at 8 metres a second.</summary>
    public void Rest()
    {
        // With the yaw back at 0, world Z is straight ahead for the velocity set next.
        Pose("0123");
        (Velocity, Spin) = (Vector3.UnitZ * 8f, Vector3.Zero);
        InMud = false;
        InWater = false;
        Lost = "";
        Mud = Slip = Slope = StampTime = 0f;
    }

    public bool GetEnabled() => IsEnabled;

    /// <summary>
    /// The smallest of the four times, so a single wheel on the ground makes it 0.
    /// </summary>
    public float GetAirbourneTime() => JUXFramework.Maths.Min(airborne);

    public bool GetChassisColliding() => false;

    public bool GetOnGround() => Down.Length > 0;

    public float GetGroundSlope(int wheel) => Slope;

    public Vector3 GetPosition() => Placement.Position;

    public Vector3 GetRotation() => Placement.EulerAngles;

    public Vector3 GetVelocity() => Velocity;

    public Vector3 GetForward() => Placement.Forward;

    public Vector3 GetUp() => Placement.Up;

    public Vector3 GetRight() => Placement.Right;

    public Vector3 GetRelativeVelocity() => Placement.InverseDirection(Velocity);

    public Vector3 GetAngularVelocity() => Placement.Direction(Spin);

    public Vector3 GetRelativeAngularVelocity() => Spin;

    public float GetRespawnTime() => 10f;

    public float GetMudCoverage() => Mud;

    public bool GetInMud() => InMud;

    public bool GetInWater() => InWater;

    public bool GetWheelInMud(int index) => InMud;

    /// <summary>
    /// Counts digits, so each lost wheel must be named just once.
    /// </summary>
    public int GetDidLoseWheel() => Lost.Length;

    public bool GetWheelAttached(int index) => !Lost.Contains((char)('0' + index));

    public bool GetDidCollide() => false;

    public int GetShatteredPieceCount() => Pieces;

    public float GetAirbourneTime(int wheel) => airborne[wheel];

    public float GetGroundedTime(int wheel) => grounded[wheel];

    public bool GetOnGround(int wheel) => Down.Contains((char)('0' + wheel));

    public Vector3 GetPosition(int wheel) => Placement.Point(wheelPlaces[wheel]);

    public float GetWheelLateralSlip(int wheel) => Slip;

    public float GetStampTime() => StampTime;

    protected override void OnStep()
    {
        Placement.Position += Velocity * Clock.Delta;
        // Multiplying on the right turns the truck about its own axes. Spin is in radians a
        // second: 3 makes about 172 degrees in a second.
        Placement.Rotation *= Rotations.Euler(Spin * (Clock.Delta * Numbers.RadiansToDegrees));
        for (int wheel = 0; wheel < 4; wheel++)
            (airborne[wheel], grounded[wheel]) = GetOnGround(wheel)
                ? (0f, grounded[wheel] + Clock.Delta)
                : (airborne[wheel] + Clock.Delta, 0f);
    }
}
