/*
 * Adds the clock's delta for each step in which the target reports mud, so the sum is in time and
 * not in frames.
 */
using EngineLayer;

namespace FOZ.Stats;

/// <summary>Seconds with a wheel in mud.</summary>
public sealed class TimeInMud(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Target.GetInMud();

    protected override float Sample() => Clock.Delta;
}
