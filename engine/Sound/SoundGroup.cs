using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>A sound effect with a name, in one or several variations that take turns by chance.</summary>
public sealed class SoundGroup(string name, params SoundData[] variations)
{
    private static readonly SeededRandom random = new((uint)Environment.TickCount); // its own: game rules draw from the shared one

    private readonly List<SoundPlay> plays = [];
    private int last = -1;

    public string Name => name;
    public SoundSettings Settings { get; init; } = new();

    /// <summary>Each play is up to this share higher or lower, so that repeats don't sound like a machine.</summary>
    public float PitchSpread { get; init; }

    internal SoundPlay Play(float volume, float delay, System.Numerics.Vector3? place)
    {
        plays.RemoveAll(static play => !play.keepWaiting);
        var settings = Settings.Copy();
        settings.Volume *= volume;
        settings.Pitch *= 1f + PitchSpread * (random.NextFloat() * 2f - 1f);
        settings.Placed = place is null ? 0f : 1f;

        int chosen = random.Next(0, variations.Length);
        if (chosen == last) chosen = (chosen + 1) % variations.Length;
        last = chosen;
        var play = place is { } point ? SoundMixer.PlayAt(variations[chosen], settings, point, delay)
            : SoundMixer.Play(variations[chosen], settings, delay);
        plays.Add(play);
        return play;
    }

    internal void Stop()
    {
        foreach (var play in plays) play.Stop();
        plays.Clear();
    }
}
