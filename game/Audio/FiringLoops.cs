using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// The firing of the cylinders, by which an engine can be driven by ear. Loops recorded at several revs, each pulling
/// and pushed by the wheels, run side by side and in step; only their volumes change.
/// </summary>
public sealed class FiringLoops
{
    /// <summary>The revs at which there are loops, the first at idle.</summary>
    public static readonly float[] Anchors = [1500f, 2200f, 3100f, 4200f, 5500f, 7000f];

    private const float Silence = 0.0005f; // a voice at 0 would be skipped, and fall out of step
    private const float FullVolume = 0.85f;
    private const float SlowestRevs = 300f;

    // The limiter cuts the sparks in bursts, and the revs sag in each.
    private const float LimiterRevs = 0.985f,
        LimiterCutsPerSecond = 11f,
        LimiterSag = 0.05f,
        LimiterVolume = 0.45f;

    private readonly SoundSource[] pulling,
        pushed;
    private float crankRevs,
        pull;

    /// <param name="addLoop">Makes a source for a clip; it stays the caller's.</param>
    internal FiringLoops(EngineVoice voice, Func<SoundData, SoundSource> addLoop)
    {
        pulling = AddLoops(isPulling: true);
        pushed = AddLoops(isPulling: false);

        SoundSource[] AddLoops(bool isPulling) =>
            Array.ConvertAll(Anchors, anchor => addLoop(AssetStore.Load<SoundClip>(ClipAt(voice, anchor, isPulling))!));
    }

    public static string ClipAt(EngineVoice voice, float revs, bool isPulling) =>
        $"Sounds/Engine/{voice} {(int)revs} {(isPulling ? "pulling" : "pushed")}";

    /// <summary>Call it every frame.</summary>
    /// <param name="revs">The crank's revolutions a minute.</param>
    /// <param name="revShare">The revs as a share of the highest.</param>
    /// <param name="throttle">0 to 1, like the load.</param>
    internal void Follow(float revs, float revShare, float throttle, float load)
    {
        bool isCut = revShare >= LimiterRevs && throttle > 0.6f && Clock.ExactTime * LimiterCutsPerSecond % 1.0 < 0.45;
        if (isCut)
            revs *= 1f - LimiterSag;

        // A gear change drops the revs at once; a crank can't.
        crankRevs = crankRevs == 0f ? revs : Numbers.Lerp(crankRevs, revs, Clock.Delta * 25f);
        pull = Numbers.Lerp(pull, Numbers.Clamp01(throttle * (0.35f + 0.65f * load)), Clock.Delta * 18f);

        float heard = MathF.Max(crankRevs, SlowestRevs),
            volume = Numbers.Lerp(0.5f, 1f, 0.5f * revShare + 0.5f * pull) * FullVolume;
        if (isCut)
            volume *= LimiterVolume;
        if (Clock.Delta == 0f)
            volume = 0f; // the game is paused
        for (int i = 0; i < Anchors.Length; i++)
        {
            float nearness = MathF.Sqrt(NearnessTo(i, heard));
            Play(pulling[i], heard / Anchors[i], volume * nearness * MathF.Sqrt(pull));
            Play(pushed[i], heard / Anchors[i], volume * nearness * MathF.Sqrt(1f - pull));
        }
    }

    /// <summary>1 at an anchor, falling to 0 at its neighbours.</summary>
    private static float NearnessTo(int anchor, float revs)
    {
        if (revs <= Anchors[0])
            return anchor == 0 ? 1f : 0f;
        if (revs >= Anchors[^1])
            return anchor == Anchors.Length - 1 ? 1f : 0f;
        if (revs >= Anchors[anchor])
            return anchor == Anchors.Length - 1
                ? 0f
                : 1f - Numbers.InverseLerp(Anchors[anchor], Anchors[anchor + 1], revs);
        return anchor == 0 ? 0f : Numbers.InverseLerp(Anchors[anchor - 1], Anchors[anchor], revs);
    }

    private static void Play(SoundSource source, float pitch, float volume)
    {
        source.Pitch = pitch;
        source.Volume = MathF.Max(volume, Silence);
        if (!source.IsPlaying)
            source.Restart(); // all in the same frame, so they begin together
    }
}
