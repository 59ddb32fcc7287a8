using EngineLayer;

namespace FOZ;

/// <summary>
/// Fills with every trick and drains while there is none. As long as it is nearly full, a freestyle run has extra time.
/// </summary>
public sealed class BonusMeter
{
    public const float BONUSTIME_AMOUNT = 30f,
        BONUSTIME_IDLE_DELAY = 1f; // seconds
    public const float BONUSTIME_THRESHOLD = 75f,
        BONUSTIME_TRICKLE = 3f,
        BONUSTIME_TRICK_MULTIPLIER = 5f,
        Full = 100f; // points

    private float bonusTimePoints,
        bonusTimeTimer;
    private bool trickActive;

    /// <summary>How full the meter is, from 0 to 1.</summary>
    public float Share => bonusTimePoints / Full;
    public bool GivesTime => bonusTimePoints >= BONUSTIME_THRESHOLD;

    public void StartTrick(int multiplier)
    {
        trickActive = true;
        Add(multiplier * BONUSTIME_TRICK_MULTIPLIER);
    }

    /// <param name="now">Seconds of the run.</param>
    public void EndCombo(float now) => (trickActive, bonusTimeTimer) = (false, now);

    public void Empty() => bonusTimePoints = 0f;

    /// <param name="now">Seconds of the run.</param>
    public void Drain(float now)
    {
        if (trickActive || now - bonusTimeTimer <= BONUSTIME_IDLE_DELAY)
            return;
        bonusTimeTimer = now;
        Add(-BONUSTIME_TRICKLE);
    }

    private void Add(float points) => bonusTimePoints = Numbers.Clamp(bonusTimePoints + points, 0f, Full);
}
