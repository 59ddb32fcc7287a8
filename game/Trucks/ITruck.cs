/*
 * Gives the main part slots of a truck a typed, read-only property each, so a caller reads a slot
 * without a cast or a lookup by type but has to allow for null. Axles, suspension, tyres and
 * wheels are split into a front and a rear slot, which can be filled independently of each other.
 */
namespace FOZ;

/// <summary>The parts that a truck has in use; null where it has none.</summary>
public interface ITruck : ITruckFit
{
    AxleFrontData? FrontAxle { get; }
    AxleRearData? RearAxle { get; }
    BatteryData? Battery { get; }
    BlockData? Block { get; }
    BlowerData? Blower { get; }
    BullbarData? Bullbar { get; }
    CabinData? Cabin { get; }
    CanopyData? Canopy { get; }
    CarburetorData? Carburetor { get; }
    ChassisData? Chassis { get; }
    CockpitData? Cockpit { get; }
    ExhaustData? Exhaust { get; }
    FrontArchData? FrontArch { get; }
    FrontBumperData? FrontBumper { get; }
    FuelTankData? FuelTank { get; }
    GearboxData? Gearbox { get; }
    GrillData? Grill { get; }
    HoodData? Hood { get; }
    IntercoolerData? Intercooler { get; }
    RadiatorData? Radiator { get; }
    RadiatorHoseData? RadiatorHose { get; }
    RearBumperData? RearBumper { get; }
    RearData? Rear { get; }
    RockerData? Rockers { get; }
    SeatData? Seat { get; }
    SteeringWheelData? SteeringWheel { get; }
    SumpData? Sump { get; }
    SuperchargerData? Supercharger { get; }
    SuspensionFrontData? FrontSuspension { get; }
    SuspensionRearData? RearSuspension { get; }
    TrayDoorData? TrayDoor { get; }
    /// <summary>
    /// Truck's compatibility checks read other slots by this one: with a turbocharger they require
    /// an intercooler and rule out a supercharger, and without one they take the intercooler off.
    /// </summary>
    TurbochargerData? Turbocharger { get; }
    TyreFrontData? FrontTyres { get; }
    TyreRearData? RearTyres { get; }
    WheelFrontData? FrontWheels { get; }
    WheelRearData? RearWheels { get; }
}
