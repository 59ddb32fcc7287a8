/*
 * Adds the environment's cone count for the frame; LevelController keeps the once-only rule by
 * remembering the ids it has counted.
 */
namespace FOZ.Stats;

/// <summary>Cones that have been hit, each once.</summary>
public sealed class ConesToppled(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Environment.GetConesToppled() > 0;

    protected override float Sample() => Environment.GetConesToppled();
}
