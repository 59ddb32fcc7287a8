using JUXFramework;

namespace FOZ;

/// <inheritdoc cref="ITrick"/>
public abstract class BaseTrick<TTarget>(TTarget target, bool incrementMultiplier) : ITrick
{
    /// <summary>Seconds between two calls of <see cref="IsActive"/>.</summary>
    protected const float Tick = Tricks.TickLength;

    /// <summary>What the display shows of the performance: a distance, a share of mud, a number of turns.</summary>
    protected float stat;

    public bool Started { get; private set; }
    public bool IncrementMultiplier => incrementMultiplier;
    public int Priority { get; init; }
    public string? Name { get; set; }
    public string? Description { get; set; }
    public int PendingScore { get; set; }

    /// <summary>Points of all finished performances.</summary>
    public int Score { get; private set; }

    /// <summary>1 for tricks in the air.</summary>
    public int TrickCategory { get; set; }

    protected TTarget Target => target;

    public void Start()
    {
        Started = true;
        OnStart();
    }

    public void End()
    {
        Score += PendingScore;
        Started = false;
        OnEnd();
    }

    public abstract LanguageKey GetDisplayStatus();

    public virtual bool IsActive() => false;

    public virtual void Scoring() { }

    /// <summary>Sets the opening points.</summary>
    protected virtual void OnStart() { }

    protected virtual void OnEnd() { }
}
