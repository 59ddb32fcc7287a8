using System.Numerics;

namespace FOZ.Content.Trucks;

/// <summary>
/// The places of things on every truck, in metres from the ground below its middle: x to the right, z forward. Stance
/// first: the tyres stand wide of the body, and daylight shows between them and the arches.
/// </summary>
public static class TruckLayout
{
    public const float AxleHeight = 0.84f,
        AxleZ = 1.8f,
        WheelX = 1.34f;

    /// <summary>The middle of the arches is a little above the sills.</summary>
    public const float SillHeight = 1.74f;

    /// <summary>The radiator's place as seen from the engine, which always has it in front.</summary>
    public static readonly Vector3 RadiatorFromEngine = new(0f, 0.13f, 0.74f);

    /// <summary>Pins of the front right shocks: above on the chassis, below on the axle.</summary>
    public static readonly Vector3 ShockTop = new(0.6f, 2.06f, AxleZ),
        ShockBottom = new(0.66f, 0.98f, AxleZ);

    /// <summary>Link rods of the front right: at the chassis, and on the axle as seen from its middle.</summary>
    public static readonly Vector3 RodTopChassis = new(0.3f, 1.36f, 0.62f),
        RodBottomChassis = new(0.43f, 1.06f, 0.72f),
        RodTopAxle = new(0.34f, 0.2f, -0.06f),
        RodBottomAxle = new(0.56f, -0.1f, -0.1f);

    public static readonly Vector3 TransferBox = new(0f, 1.16f, 0f),
        PinionOnAxle = new(0f, 0.06f, -0.34f);

    /// <summary>The place of the crankshaft: under the hood, or on the floor of the bed.</summary>
    public static Vector3 EngineAt(ChassisType orientation) =>
        orientation == ChassisType.Front ? new(0f, 1.97f, 1.46f) : new(0f, 2.08f, -1.66f);

    /// <summary>
    /// The intercooler's place: below the radiator in the nose, and above it in the bed, where it looks over the tray
    /// door.
    /// </summary>
    public static Vector3 IntercoolerFromEngine(ChassisType orientation) =>
        orientation == ChassisType.Front ? new(0f, -0.17f, 0.9f) : new(0f, 0.52f, 0.75f);
}
