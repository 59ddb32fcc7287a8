using System;

namespace FOZ;

/// <summary>Something that is counted or measured during one run; <see cref="TrackedStatistics"/> steps it.</summary>
public abstract class Stat(
    Tricks.IVehicleTarget target,
    Stat.IEnvironment environment,
    Stat.IInputController controller
)
{
    protected Tricks.IVehicleTarget Target { get; } = target ?? throw new ArgumentNullException(nameof(target));
    protected IEnvironment Environment { get; } = environment ?? throw new ArgumentNullException(nameof(environment));
    protected IInputController Input { get; } = controller ?? throw new ArgumentNullException(nameof(controller));

    /// <summary>The sum so far.</summary>
    public abstract float GetValue();

    /// <summary>What the last step added.</summary>
    public abstract float GetDeltaValue();

    /// <summary>Whether there is anything to count in this frame.</summary>
    public abstract bool IsActive();
    public abstract void Update();

    /// <summary>How many things of the level broke in this frame.</summary>
    public interface IEnvironment
    {
        int GetDidDestroy();
        int GetDidDestroyFence();
        int GetDidDestroyCaravan();
        int GetConesToppled();
    }

    /// <summary>What the driver did in this frame.</summary>
    public interface IInputController
    {
        bool GetDidAccelerate();
        bool GetDidBrake();
        bool GetDidReset();
    }
}
