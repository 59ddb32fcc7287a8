namespace FOZ.Tests;

/// <summary>Something in an arena that brings points: a ramp, a mud hole, or things to smash.</summary>
/// <param name="Start">Where it begins, and the way over it.</param>
/// <param name="Length">In metres; 0 for things to smash, which can be hit from all sides.</param>
/// <param name="Speed">The speed of a good driver there, in metres a second.</param>
public sealed record Sight(Bearing Start, float Length, float Speed)
{
    public bool IsToSmash => Length == 0f;

    /// <summary>Whether trucks fly off it.</summary>
    public bool IsJump { get; init; }

    /// <summary>Whether trucks go over backwards on it.</summary>
    public bool IsForBackflips { get; init; }
}
