using EngineLayer;

namespace FOZ;

/// <summary>
/// Turns a key that is only ever up or down into a foot: it floors the accelerator, and eases off after a while.
/// </summary>
public class PedalManagerDigital : PedalManager
{
    private const float throttleSpeed = 1.5f,
        brakeSpeed = 0.8f,
        resetSpeed = 2.5f; // full pedal travels a second
    private const float downTime = 1.3f;

    public override void Update(float accel, float brake)
    {
        base.Update(accel, brake);
        currentThrottle = isAccelerating
            ? Numbers.MoveTowards(
                currentThrottle,
                TimeSinceLastSwap <= downTime ? 1f : 0.5f,
                throttleSpeed * Clock.Delta
            )
            : Numbers.MoveTowards(currentThrottle, 0f, resetSpeed * Clock.Delta);
        currentBrake =
            CurrentPedal == Pedal.Brake
                ? Numbers.MoveTowards(currentBrake, 1f, brakeSpeed * Clock.Delta)
                : Numbers.MoveTowards(currentBrake, 0f, resetSpeed * Clock.Delta);
    }
}
