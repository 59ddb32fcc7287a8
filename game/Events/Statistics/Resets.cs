namespace FOZ.Stats;

/// <summary>How often the player asked for a respawn.</summary>
public sealed class Resets(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : CountingStat(target, environment, controller)
{
    public override bool IsActive() => Input.GetDidReset();

    protected override float Sample() => 1f;
}
