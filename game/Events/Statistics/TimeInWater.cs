/*
 * Adds the clock's delta for each step in which the target reports water, so two frames of 0.02
 * bring 0.04.
 */
using EngineLayer;

namespace FOZ.Stats;

/// <summary>Seconds with a wheel in water.</summary>
public sealed class TimeInWater(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Target.GetInWater();

    protected override float Sample() => Clock.Delta;
}
