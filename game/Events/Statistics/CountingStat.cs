namespace FOZ.Stats;

/// <summary>A statistic that adds up what each frame brings.</summary>
public abstract class CountingStat(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
) : Stat(target, environment, controller)
{
    private float delta,
        total;

    public sealed override float GetValue() => total;

    public sealed override float GetDeltaValue() => delta;

    public sealed override void Update() => total += delta = Sample();

    /// <summary>What this frame adds.</summary>
    protected abstract float Sample();
}
