using EngineLayer;

namespace FOZ;

/// <summary>Animates the driver's right foot and the pedals. It has no effect on the driving.</summary>
public abstract class PedalManager
{
    protected bool isAccelerating,
        hasInput;
    protected float currentBrake,
        currentThrottle;

    public float CurrentThrottle => currentThrottle;
    public float CurrentBrake => currentBrake;
    public Pedal CurrentPedal { get; set; }

    /// <summary>Seconds since the foot last moved, pressed or let go.</summary>
    public float TimeSinceLastSwap { get; set; }

    public virtual void Update(float accel, float brake)
    {
        var (wasAccelerating, hadInput) = (isAccelerating, hasInput);
        (isAccelerating, hasInput) = (accel > brake, accel != brake);
        CurrentPedal = hasInput && !isAccelerating ? Pedal.Brake : Pedal.Accelerator;
        TimeSinceLastSwap =
            isAccelerating == wasAccelerating && hasInput == hadInput ? TimeSinceLastSwap + Clock.Delta : 0f;
    }
}
