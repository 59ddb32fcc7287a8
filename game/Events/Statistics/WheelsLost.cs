/*
 * Turns the target's wheel count into increments by subtracting the sum so far: readings of 1, 1
 * and 2 bring 1, 0 and 1.
 */
namespace FOZ.Stats;

/// <summary>Wheels that have come off.</summary>
public sealed class WheelsLost(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Target.GetDidLoseWheel() > 0;

    protected override float Sample() => Target.GetDidLoseWheel() - GetValue();
}
