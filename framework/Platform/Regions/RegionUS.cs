/*
 * Overrides the units of a Region with imperial distance, power and pressure; the code goes
 * unchanged to the base class.
 */
namespace JUXFramework;

public sealed class RegionUS(string code) : Region(code)
{
    public override DistanceUnitSystem DistanceUnits => DistanceUnitSystem.Imperial;
    public override PowerUnitSystem PowerUnits => PowerUnitSystem.Imperial;
    public override PressureUnitSystem PressureUnits => PressureUnitSystem.Imperial;
}
