using System;
using System.Numerics;

namespace EngineLayer;

/// <summary>One sound being played. Routines and tasks can wait for its end.</summary>
public sealed class SoundPlay : WaitObject
{
    private readonly Voice? voice;
    private readonly Placement? follows;
    private SoundData? data;
    private Vector3 place;
    private float leftGain,
        rightGain;

    /// <summary>May be changed while it plays.</summary>
    public SoundSettings Settings { get; }

    /// <summary>A further factor on the volume, for fades.</summary>
    public float Fade { get; set; } = 1f;

    public bool IsPaused { get; private set; }
    public bool IsPlaying => keepWaiting && !IsPaused;

    /// <summary>False once it has ended or was stopped.</summary>
    public override bool keepWaiting => voice is { IsOver: false, IsStopped: false };

    /// <summary>The place in the sound in seconds.</summary>
    public float Time
    {
        get => voice is null ? 0f : (float)voice.Position;
        set
        {
            if (data is PackedClip)
                throw new InvalidOperationException($"\"{data.Name}\" is packed, so its position can't be changed.");
            if (voice is not null)
                voice.Position = MathF.Max(0f, value);
        }
    }

    internal Voice? Voice => voice;

    /// <summary>Whether the mixer is done with it, so that another clip can begin.</summary>
    internal bool IsFree => voice is ClipVoice { IsReleased: true };

    /// <summary>How loud it is at the listener.</summary>
    internal float Loudness { get; private set; }

    /// <summary>Makes a play that has ended before it began.</summary>
    internal SoundPlay(SoundSettings settings) => Settings = settings;

    internal SoundPlay(SoundData data, SoundSettings settings, Placement? follows, Vector3 place, float delay)
    {
        this.data = data;
        Settings = settings;
        this.follows = follows;
        this.place = place;
        voice = data.CreateVoice();
        voice.Bus = SoundMixer.FindBus(settings.Bus);
        voice.DelayFrames = (int)(MathF.Max(0f, delay) * VoiceMixer.Rate);
    }

    private SoundPlay(SoundSettings settings, Placement? follows, Voice voice) =>
        (Settings, this.follows, this.voice) = (settings, follows, voice);

    /// <summary>Makes a play that waits for <see cref="Reuse"/>.</summary>
    internal static SoundPlay Spare(SoundSettings settings, Placement? follows) =>
        new(settings, follows, new ClipVoice());

    public void Pause() => SetPaused(true);

    public void Resume() => SetPaused(false);

    public void Stop()
    {
        if (voice is not null)
            voice.IsStopped = true;
    }

    /// <summary>Begins to play another clip.</summary>
    internal void Reuse(SoundClip clip, Vector3 newPlace)
    {
        data = clip;
        place = newPlace;
        IsPaused = false;
        voice!.Bus = SoundMixer.FindBus(Settings.Bus);
        ((ClipVoice)voice).Load(clip);
        SoundMixer.PlayAgain(this);
    }

    /// <summary>Works out what the listener hears now.</summary>
    internal void Listen(SoundListener? listener)
    {
        float volume = Settings.Mute ? 0f : MathF.Max(0f, Settings.Volume) * Fade,
            placed = Numbers.Clamp01(Settings.Placed);
        float left = 1f,
            right = 1f;
        if (placed > 0f && volume > 0f)
        {
            var heard = listener?.Hear(follows is { IsRemoved: false } ? follows.Position : place, Settings)
                ?? (0f, 0f);
            left = Numbers.Lerp(1f, heard.Item1, placed);
            right = Numbers.Lerp(1f, heard.Item2, placed);
        }
        (leftGain, rightGain) = (left * volume, right * volume);
        Loudness = IsPaused ? 0f : leftGain + rightGain;
    }

    /// <summary>Passes the loudness and the settings on to the mixer.</summary>
    internal void Apply(bool isHeard)
    {
        if (voice is null)
            return;
        voice.LeftGain = isHeard ? leftGain : 0f;
        voice.RightGain = isHeard ? rightGain : 0f;
        voice.Pitch = Numbers.Clamp(Settings.Pitch, 0f, 8f);
        voice.IsLooping = Settings.Loop;
    }

    private void SetPaused(bool value)
    {
        IsPaused = value;
        if (voice is not null)
            voice.IsPaused = value;
    }
}
