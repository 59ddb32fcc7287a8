/*
 * Adds 1 for each step in which the input reports a braking; steps without one leave the sum
 * alone.
 */
namespace FOZ.Stats;

/// <summary>How often the brake was pressed.</summary>
public sealed class Braking(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Input.GetDidBrake();

    protected override float Sample() => 1f;
}
