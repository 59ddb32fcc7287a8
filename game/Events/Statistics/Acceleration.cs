/*
 * Feeds the counting base class a fixed 1, and is active only when the input reports an
 * acceleration.
 */
namespace FOZ.Stats;

/// <summary>How often the throttle was pressed.</summary>
public sealed class Acceleration(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Input.GetDidAccelerate();

    protected override float Sample() => 1f;
}
