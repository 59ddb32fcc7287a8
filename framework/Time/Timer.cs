using EngineLayer;

namespace JUXFramework;

/// <summary>A countdown on game time that can be made longer and shorter while it runs.</summary>
public class Timer(float duration)
{
    private double? timerStart;

    public float Duration { get; private set; } = duration;

    /// <summary>0 before the start; goes on after the end.</summary>
    public float ElapsedTime => (float)(Clock.ExactTime - timerStart ?? 0.0);

    /// <summary>Below 0 after the end.</summary>
    public float RemainingTime => Duration - ElapsedTime;

    /// <summary>Also true before the start.</summary>
    public bool HasRemainingTime => timerStart is null || RemainingTime > 0f;

    /// <summary>Starts the timer; a running one starts again.</summary>
    public void Start() => timerStart = Clock.ExactTime;

    /// <summary>Gives more time. A timer that has ended starts again with just that.</summary>
    public void Add(float duration)
    {
        if (duration < 0f)
        {
            EngineLog.Error("You cannot add a negative duration please use remove instead.");
        }
        else if (HasRemainingTime)
        {
            Duration += duration;
        }
        else
        {
            Duration = duration;
            Start();
        }
    }

    /// <summary>Takes time away, at most what is left.</summary>
    public void Remove(float duration)
    {
        if (duration < 0f)
            EngineLog.Error("You cannot remove a negative duration please use add instead.");
        else if (duration > RemainingTime)
            Duration = ElapsedTime;
        else
            Duration -= duration;
    }
}
