using System;
using System.Collections.Generic;
using System.Numerics;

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

    internal SoundPlay Play(float volume, float delay)
    {
        var play = Keep(SoundMixer.Play(NextVariation(), Settings.Copy(), delay));
        Vary(play.Settings, volume, placed: 0f);
        return play;
    }

    /// <summary>Plays a sound that nobody waits for or controls, and so without garbage.</summary>
    /// <param name="place">Where the sound comes from; null for the same everywhere.</param>
    internal void PlayUnheld(Vector3? place, float volume)
    {
        SoundData sound = NextVariation();
        var play = sound is SoundClip clip
            ? UnheldPlays.Play(this, clip, place ?? Vector3.Zero)
            : Keep(SoundMixer.PlayAt(sound, Settings.Copy(), place ?? Vector3.Zero));
        Vary(play.Settings, volume, placed: place is null ? 0f : 1f);
    }

    internal void Stop()
    {
        UnheldPlays.Stop(this);
        foreach (var play in plays)
            play.Stop();
        plays.Clear();
    }

    private SoundPlay Keep(SoundPlay play)
    {
        plays.RemoveAll(static play => !play.keepWaiting);
        plays.Add(play);
        return play;
    }

    private SoundData NextVariation()
    {
        int chosen = random.Next(0, variations.Length);
        last = chosen == last ? (chosen + 1) % variations.Length : chosen;
        return variations[last];
    }

    private void Vary(SoundSettings settings, float volume, float placed)
    {
        settings.Volume = Settings.Volume * volume;
        settings.Pitch = Settings.Pitch * (1f + PitchSpread * (random.NextFloat() * 2f - 1f));
        settings.Placed = placed;
    }
}
