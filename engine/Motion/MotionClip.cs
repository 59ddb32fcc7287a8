using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A motion that an animator can play.</summary>
public sealed class MotionClip(string name, float length)
{
    public string Name => name;

    /// <summary>The length in seconds.</summary>
    public float Length => length;
    public bool Loop { get; init; }
    public IReadOnlyList<MotionTrack> Tracks { get; init; } = [];
    public IReadOnlyList<MotionSwitch> Switches { get; init; } = [];

    /// <summary>Events that raise <see cref="StateAnimator.EventReached"/>, in order of time.</summary>
    public IReadOnlyList<(float Time, string Name)> Events { get; init; } = [];
}
