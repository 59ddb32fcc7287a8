/*
 * Looks up the part in use through Equipped, which reads the content id recorded for a type and
 * then searches the owned parts for it. Nothing is cached here, so a property follows a change of
 * parts at once and each read repeats the search. Null means that no id is recorded, or that the
 * truck owns no such part.
 */
using System;

namespace FOZ;

// The parts in use, by name.
public partial class Truck
{
    /// <summary>
    /// Throws where the properties below would return null, so check Block first on a truck that
    /// may lack one.
    /// </summary>
    public CylinderType Cylinders =>
        (Block ?? throw new InvalidOperationException($"The truck \"{TruckName}\" has no block.")).Info.Cylinders;

    /// <summary>
    /// The type argument must be the part's own class: Equipped compares it with GetType(), so a
    /// part of a derived class would not be found.
    /// </summary>
    public AxleFrontData? FrontAxle => Equipped<AxleFrontData>();
    public AxleRearData? RearAxle => Equipped<AxleRearData>();
    public BatteryData? Battery => Equipped<BatteryData>();
    public BlockData? Block => Equipped<BlockData>();
    public BlowerData? Blower => Equipped<BlowerData>();
    public BullbarData? Bullbar => Equipped<BullbarData>();
    public CabinData? Cabin => Equipped<CabinData>();
    /// <summary>
    /// ColliderSource tests this for null, so fitting or removing a canopy can switch the truck's
    /// collider.
    /// </summary>
    public CanopyData? Canopy => Equipped<CanopyData>();
    public CarburetorData? Carburetor => Equipped<CarburetorData>();
    public ChassisData? Chassis => Equipped<ChassisData>();
    public CockpitData? Cockpit => Equipped<CockpitData>();
    public ExhaustData? Exhaust => Equipped<ExhaustData>();
    public FrontArchData? FrontArch => Equipped<FrontArchData>();
    public FrontBumperData? FrontBumper => Equipped<FrontBumperData>();
    public FuelTankData? FuelTank => Equipped<FuelTankData>();
    public GearboxData? Gearbox => Equipped<GearboxData>();
    public GearstickData? Gearstick => Equipped<GearstickData>();
    public GrillData? Grill => Equipped<GrillData>();
    public HoodData? Hood => Equipped<HoodData>();
    public IntercoolerData? Intercooler => Equipped<IntercoolerData>();
    public RadiatorData? Radiator => Equipped<RadiatorData>();
    public RadiatorHoseData? RadiatorHose => Equipped<RadiatorHoseData>();
    public RearBumperData? RearBumper => Equipped<RearBumperData>();
    public RearData? Rear => Equipped<RearData>();
    public RockerData? Rockers => Equipped<RockerData>();
    public SeatData? Seat => Equipped<SeatData>();
    public SteeringWheelData? SteeringWheel => Equipped<SteeringWheelData>();
    public SumpData? Sump => Equipped<SumpData>();
    public SuperchargerData? Supercharger => Equipped<SuperchargerData>();
    public SuspensionFrontData? FrontSuspension => Equipped<SuspensionFrontData>();
    public SuspensionRearData? RearSuspension => Equipped<SuspensionRearData>();
    public TrayDoorData? TrayDoor => Equipped<TrayDoorData>();
    public TurbochargerData? Turbocharger => Equipped<TurbochargerData>();
    public TyreFrontData? FrontTyres => Equipped<TyreFrontData>();
    public TyreRearData? RearTyres => Equipped<TyreRearData>();
    public WheelFrontData? FrontWheels => Equipped<WheelFrontData>();
    public WheelRearData? RearWheels => Equipped<WheelRearData>();
}
