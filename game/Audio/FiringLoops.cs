using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The firing of the cylinders, by which an engine can be driven by ear. Loops recorded at several revs, each pulling and pushed by
/// the wheels, run side by side and in step; only their volumes change.
/// </summary>
public sealed class FiringLoops
{
    public const float TopRpm = 7500f;

    /// <summary>The revs at which there are loops.</summary>
    public static readonly float[] Anchors = [1500f, 2400f, 3600f, 5200f, 7000f];

    private const float Silence = 0.0005f; // a voice at 0 would be skipped, and fall out of step
    private const float FullVolume = 0.85f;

    // The limiter cuts the sparks in bursts, and the revs sag in each.
    private const float LimiterRevs = 0.985f, LimiterCutsPerSecond = 11f, LimiterSag = 0.05f, LimiterVolume = 0.45f;

    private readonly SoundSource[] pulling, pushed;
    private float rpm, pull, lastThrottle;

    /// <param name="addLoop">Makes a source for a clip; it stays the caller's.</param>
    internal FiringLoops(Func<SoundData, SoundSource> addLoop)
    {
        (pulling, pushed) = (AddLoops(isPulling: true), AddLoops(isPulling: false));

        SoundSource[] AddLoops(bool isPulling) => Array.ConvertAll(Anchors, anchor => addLoop(AssetStore.Load<SoundClip>(ClipAt(anchor, isPulling))!));
    }

    public static string ClipAt(float rpm, bool isPulling) => $"Sounds/Engine/{(int)rpm} {(isPulling ? "pulling" : "pushed")}";

    /// <summary>Call it every frame, with three shares from 0 to 1.</summary>
    /// <returns>Whether the pipes bang, as they do when the throttle shuts at high revs.</returns>
    internal bool Follow(float revs, float throttle, float load)
    {
        bool isCut = revs >= LimiterRevs && throttle > 0.6f && Clock.ExactTime * LimiterCutsPerSecond % 1.0 < 0.45;
        if (isCut) revs -= LimiterSag;

        // A gear change drops the revs at once; a crank can't.
        rpm = rpm == 0f ? revs : Numbers.Lerp(rpm, revs, Clock.Delta * 25f);
        pull = Numbers.Lerp(pull, Numbers.Clamp01(throttle * (0.35f + 0.65f * load)), Clock.Delta * 18f);
        bool bangs = lastThrottle > 0.6f && throttle <= 0.6f && rpm > 0.55f;
        lastThrottle = throttle;

        float turning = MathF.Max(rpm * TopRpm, 300f), volume = Numbers.Lerp(0.4f, 1f, 0.5f * rpm + 0.5f * pull) * FullVolume;
        if (isCut) volume *= LimiterVolume;
        if (Clock.Delta == 0f) volume = 0f; // the game is paused
        for (int i = 0; i < Anchors.Length; i++)
        {
            float share = MathF.Sqrt(NearnessTo(i, turning));
            Play(pulling[i], turning / Anchors[i], volume * share * MathF.Sqrt(pull));
            Play(pushed[i], turning / Anchors[i], volume * share * MathF.Sqrt(1f - pull));
        }
        return bangs;
    }

    /// <summary>1 at an anchor, falling to 0 at its neighbours.</summary>
    private static float NearnessTo(int anchor, float turning)
    {
        if (turning <= Anchors[0]) return anchor == 0 ? 1f : 0f;
        if (turning >= Anchors[^1]) return anchor == Anchors.Length - 1 ? 1f : 0f;
        if (turning >= Anchors[anchor])
            return anchor == Anchors.Length - 1 ? 0f : 1f - Numbers.InverseLerp(Anchors[anchor], Anchors[anchor + 1], turning);
        return anchor == 0 ? 0f : Numbers.InverseLerp(Anchors[anchor - 1], Anchors[anchor], turning);
    }

    private static void Play(SoundSource source, float pitch, float volume)
    {
        source.Pitch = pitch;
        source.Volume = MathF.Max(volume, Silence);
        if (!source.IsPlaying) source.Restart(); // all in the same frame, so they begin together
    }
}
