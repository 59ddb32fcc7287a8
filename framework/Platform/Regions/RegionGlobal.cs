/*
 * Serves regions that have no class of their own, with metric distance, power and pressure.
 */
namespace JUXFramework;

public sealed class RegionGlobal(string code) : Region(code)
{
    public override DistanceUnitSystem DistanceUnits => DistanceUnitSystem.Metric;
    public override PowerUnitSystem PowerUnits => PowerUnitSystem.Metric;
    public override PressureUnitSystem PressureUnits => PressureUnitSystem.Metric;
}
