using System;
using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>A sound effect with a name, in one or several variations that take turns by chance.</summary>
public sealed class SoundGroup(string name, params SoundData[] variations)
{
    private static readonly SeededRandom random = new((uint)Environment.TickCount); // its own: game rules draw from the shared one

    private readonly List<SoundPlay> plays = [], reusable = [];
    private int last = -1;

    public string Name => name;
    public SoundSettings Settings { get; init; } = new();

    /// <summary>Each play is up to this share higher or lower, so that repeats don't sound like a machine.</summary>
    public float PitchSpread { get; init; }

    internal SoundPlay Play(float volume, float delay)
    {
        plays.RemoveAll(static play => !play.keepWaiting);
        var play = SoundMixer.Play(NextVariation(), Settings.Copy(), delay);
        Vary(play.Settings, volume, placed: 0f);
        plays.Add(play);
        return play;
    }

    /// <summary>Knocks and bangs come all through a run, and must make no garbage: nobody gets hold of their plays, so those are used again.</summary>
    /// <param name="place">Null for everywhere the same.</param>
    internal void PlayUnheld(Vector3? place, float volume)
    {
        SoundData sound = NextVariation();
        SoundPlay? play = Reuse(sound, place ?? Vector3.Zero);
        if (play is null)
        {
            play = SoundMixer.PlayAt(sound, Settings.Copy(), place ?? Vector3.Zero);
            (sound is SoundClip ? reusable : plays).Add(play);
        }
        Vary(play.Settings, volume, placed: place is null ? 0f : 1f);
    }

    internal void Stop()
    {
        foreach (var play in reusable) play.Stop();
        foreach (var play in plays) play.Stop();
        plays.Clear();
    }

    private SoundPlay? Reuse(SoundData sound, Vector3 place)
    {
        if (sound is not SoundClip clip) return null;
        foreach (var play in reusable)
        {
            if (!play.TryReuse(clip, place)) continue;
            SoundMixer.PlayAgain(play);
            return play;
        }
        return null;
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
