using System;

namespace EngineLayer;

/// <summary>A group of the mixer: all sounds that are turned up and down together.</summary>
public sealed class SoundBus
{
    /// <summary>This and everything below it is silence.</summary>
    public const float SilentDecibels = -80f;

    private volatile float target = 1f;
    private volatile bool isSilenced;

    public string Name { get; }

    /// <summary>0 leaves sounds as they are.</summary>
    public float Decibels
    {
        get;
        set
        {
            field = value;
            target = value <= SilentDecibels ? 0f : MathF.Pow(10f, value / 20f);
        }
    }

    /// <summary>Whether the group is silent for now, whatever its decibels are.</summary>
    internal bool IsSilenced
    {
        set => isSilenced = value;
    }

    // The mixer's side: gains at the beginning and end of the block that is being mixed.
    private Glide gain = new(1f);
    internal float From => gain.From;
    internal float To => gain.To;

    internal SoundBus(string name) => Name = name;

    internal void Advance() => gain.Advance(isSilenced ? 0f : target);
}
