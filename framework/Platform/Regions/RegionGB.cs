/*
 * Gives Great Britain its mixed units: imperial for distance and pressure, metric for power.
 */
namespace JUXFramework;

public sealed class RegionGB(string code) : Region(code)
{
    public override DistanceUnitSystem DistanceUnits => DistanceUnitSystem.Imperial;
    public override PowerUnitSystem PowerUnits => PowerUnitSystem.Metric;
    public override PressureUnitSystem PressureUnits => PressureUnitSystem.Imperial;
}
