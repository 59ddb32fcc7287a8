using JUXFramework;

namespace FOZ;

/// <summary>A manoeuvre that an arbiter watches for.</summary>
public interface ITrick
{
    bool Started { get; }

    /// <summary>Whether it raises the multiplier of a combo when it follows another kind.</summary>
    bool IncrementMultiplier { get; }

    /// <summary>A trick can only take over from one with a lower priority.</summary>
    int Priority { get; }
    string? Name { get; set; }
    string? Description { get; set; }

    /// <summary>Points of the present or the last performance.</summary>
    int PendingScore { get; set; }
    int TrickCategory { get; set; }

    LanguageKey GetDisplayStatus();

    /// <summary>Asked once in each tick in which it could run; its timers move only then.</summary>
    bool IsActive();
    void Start();
    void End();

    /// <summary>Called in each tick after the one in which it started.</summary>
    void Scoring();
}
