using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// An engine that can be driven by ear. Loops recorded at several revs, each pulling and pushed by the wheels, run side by side
/// and in step; only their volumes change. Set the three properties every frame.
/// </summary>
public sealed class TruckEngineSound : Component
{
    public const float TopRpm = 7500f;

    /// <summary>The revs at which there are loops.</summary>
    public static readonly float[] Anchors = [1500f, 2400f, 3600f, 5200f, 7000f];

    private const float Silence = 0.0005f; // a voice at 0 would be skipped, and fall out of step
    private const float FullVolume = 0.8f;

    private readonly SoundSource[] pulling = new SoundSource[Anchors.Length], pushed = new SoundSource[Anchors.Length];
    private float rpm, pull, lastThrottle;

    /// <summary>Share of <see cref="TopRpm"/>.</summary>
    public float Rpm { get; set; } = Anchors[0] / TopRpm;

    /// <summary>What the engine gives, as a share of what it could; 0 when the wheels push it.</summary>
    public float Load { get; set; }

    /// <summary>The pedal, 0 to 1. Let go at high revs, the pipes bang.</summary>
    public float Throttle { get; set; }

    public float Volume { get; set; } = 1f;

    /// <summary>The pipes have just banged.</summary>
    public event Action? Backfired;

    public static string ClipAt(float rpm, bool isPulling) => $"Sounds/Engine/{(int)rpm} {(isPulling ? "pulling" : "pushed")}";

    protected override void OnCreated()
    {
        for (int i = 0; i < Anchors.Length; i++)
        {
            pulling[i] = AddLoop(ClipAt(Anchors[i], isPulling: true));
            pushed[i] = AddLoop(ClipAt(Anchors[i], isPulling: false));
        }
    }

    protected override void OnDisabled()
    {
        foreach (var source in pulling) source.Stop();
        foreach (var source in pushed) source.Stop();
    }

    protected override void OnFrame()
    {
        // A gear change drops the revs at once; a crank can't.
        rpm = rpm == 0f ? Rpm : Numbers.Lerp(rpm, Rpm, Clock.Delta * 25f);
        pull = Numbers.Lerp(pull, Numbers.Clamp01(Throttle * (0.35f + 0.65f * Load)), Clock.Delta * 18f);
        if (lastThrottle > 0.6f && Throttle <= 0.6f && rpm > 0.55f)
        {
            SoundGroups.PlayAt("backfire", Placement.Position, 0.7f * Volume);
            Backfired?.Invoke();
        }
        lastThrottle = Throttle;

        float turning = MathF.Max(rpm * TopRpm, 300f), volume = Numbers.Lerp(0.4f, 1f, 0.5f * rpm + 0.5f * pull) * FullVolume * Volume;
        if (Clock.Delta == 0f) volume = 0f; // the game is paused
        for (int i = 0; i < Anchors.Length; i++)
        {
            float share = MathF.Sqrt(NearnessTo(i, turning));
            Play(pulling[i], turning / Anchors[i], volume * share * MathF.Sqrt(pull));
            Play(pushed[i], turning / Anchors[i], volume * share * MathF.Sqrt(1f - pull));
        }
    }

    /// <summary>1 at an anchor, falling to 0 at its neighbours.</summary>
    private static float NearnessTo(int anchor, float turning)
    {
        if (turning <= Anchors[0]) return anchor == 0 ? 1f : 0f;
        if (turning >= Anchors[^1]) return anchor == Anchors.Length - 1 ? 1f : 0f;
        if (turning >= Anchors[anchor]) return anchor == Anchors.Length - 1 ? 0f : 1f - Numbers.InverseLerp(Anchors[anchor], Anchors[anchor + 1], turning);
        return anchor == 0 ? 0f : Numbers.InverseLerp(Anchors[anchor - 1], Anchors[anchor], turning);
    }

    private static void Play(SoundSource source, float pitch, float volume)
    {
        source.Pitch = pitch;
        source.Volume = MathF.Max(volume, Silence);
        if (!source.IsPlaying) source.Play(); // all in the same frame, so they begin together
    }

    private SoundSource AddLoop(string path)
    {
        var source = SceneObject.AddComponent<SoundSource>();
        source.Clip = AssetStore.Load<SoundClip>(path);
        (source.Loop, source.Settings.Placed) = (true, 1f);
        return source;
    }
}
