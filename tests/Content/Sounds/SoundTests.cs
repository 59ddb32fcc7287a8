/*
 * Tests the generated sounds in two ways. Some tests look at the samples alone: their level, ends,
 * seam, pitch and the start of the horn. The others run the engine loop with a truck on a stand
 * and listen to what is mixed or which clips play; for these MakeEngine has to build and register
 * the engine sounds first. LevelAt, which measures one frequency in a wave, serves both the pitch
 * and the firing test.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Sounds;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SoundTests : HeadlessTest
{
    protected override string PackagesFolder => IOPath.Combine(DataFolder, "packages");

    /// <summary>
    /// No sound clips, is off centre, clicks at its ends or at its seam, or is too loud compared with its like.
    /// </summary>
    [Fact]
    public void EverySoundIsCleanAndAtItsTargetLoudness()
    {
        // Faults are gathered as text rather than asserted one by one, so a single run names all
        // bad sounds. Engine loops come from FiringEngine and not from the sound lists, so they
        // are added separately, for each voice at each anchor, without and with full load.
        string[] faults = GameSound
            .All.Concat(TruckSounds.Clips)
            .SelectMany(sound => Enumerable.Range(1, sound.Variations).Select(variation => (sound, variation)))
            .AsParallel()
            .SelectMany(item =>
                item.sound.MakeLevel(item.variation)
                    .Select(side =>
                        (
                            Name: item.sound.PathOf(item.variation),
                            item.sound.Loudness,
                            item.sound.IsLoop,
                            Wave: side.Samples
                        )
                    )
            )
            .Concat(
                (
                    from voice in Enum.GetValues<EngineVoice>()
                    from revs in FiringLoops.Anchors
                    from load in new[] { 0f, 1f }
                    select (voice, revs, load)
                )
                    .AsParallel()
                    .Select(item =>
                        (
                            Name: $"Engine {item}",
                            FiringEngine.Of(item.voice).Loudness,
                            IsLoop: true,
                            Wave: FiringEngine.Of(item.voice).MakeLevel(item.revs, item.load).Samples
                        )
                    )
            )
            .Select(sound =>
                FaultOf(sound.Wave, sound.Loudness, sound.IsLoop) is { } fault ? $"{sound.Name}: {fault}" : ""
            )
            .Where(fault => fault != "")
            .ToArray();
        Assert.Empty(faults);
    }

    /// <summary>
    /// Gives the first fault found, or null if there is none. The wave must not be empty, or Max
    /// throws.
    /// </summary>
    private static string? FaultOf(float[] wave, float loudness, bool isLoop)
    {
        // Has to come first: comparisons with NaN are false, so the checks below could let such a
        // wave pass.
        if (wave.Any(float.IsNaN))
            return "no sound at all";
        if (wave.Max(MathF.Abs) > Loudness.Ceiling)
            return $"peaks at {wave.Max(MathF.Abs)}";
        if (MathF.Abs(wave.Average()) > 0.002f)
            return $"is off centre by {wave.Average()}";
        if (MathF.Abs(Loudness.Of(wave) - loudness) > 1f)
            return $"is at {Loudness.Of(wave)} dB, not {loudness}";
        // A loop may end at any height as long as its start carries on from there, so it is judged
        // by its seam. A sound played once has to have faded out by its last sample.
        if (isLoop && Loudness.SeamError(wave) > 8f)
            return $"clicks at its seam, {Loudness.SeamError(wave)} times the usual step";
        if (!isLoop && MathF.Abs(wave[^1]) > 0.01f)
            return $"is cut off at {wave[^1]}";
        return null;
    }

    /// <summary>Players who go with the horn must not have a false start, in any kind of run.</summary>
    [Fact]
    public void TheHornSoundsWithTheGreenLight()
    {
        // Seconds from the start of the horn clip to the green light. In a drag race the clip
        // itself starts late, so its delay is taken off the delay before the race.
        float[] lead =
        [
            new FreestyleLights().PreRaceTime,
            Drag.DRAG_PRE_RACE_DELAY - Drag.DRAG_HORN_DELAY + new DragLights().PreRaceTime,
        ];
        float[] horn = GameSound.All.Single(sound => sound.Name == GameAudio.Clips.StartHorn).MakeLevel(1)[0].Samples;
        // The first sample that can be heard, in seconds. A silent clip gives index -1 and so a
        // time below zero, which fails the range below.
        float first = Array.FindIndex(horn, sample => MathF.Abs(sample) > 0.01f) / (float)Signal.Rate;
        // The horn may come up to 0.05 s after the green light, but not before it.
        Assert.All(lead, green => Assert.InRange(first - green, 0f, 0.05f));
    }

    /// <summary>
    /// The revs can be heard: the pulses come as fast as the cylinders fire, also at speeds between the loops.
    /// </summary>
    [Fact]
    public void EngineSoundsPulseAtTheirFiringRate()
    {
        MakeEngine();
        new SceneObject("Ears").AddComponent<SoundListener>();
        foreach (EngineVoice voice in Enum.GetValues<EngineVoice>())
        foreach (float revShare in (float[])[0.25f, 0.62f, 0.9f])
            CheckFiring(voice, revShare);
    }

    private static void CheckFiring(EngineVoice voice, float revShare)
    {
        var engine = EngineStand.Make(voice);
        (engine.RevShare, engine.Pedal) = (revShare, 1f);
        // Gives the engine time to settle at its new revs, so that starting up counts neither as
        // allocation nor as sound.
        EngineLoop.Advance(2f);
        // Once settled, the running engine must allocate nothing on this thread.
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(0.2f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
        // Recording starts only after the allocation check, as the growing list would itself
        // allocate.
        var heard = SoundMixer.Recording = [];
        EngineLoop.Advance(0.5f);
        SoundMixer.Recording = null;

        // In a four-stroke engine each cylinder fires once in two turns: 8 cylinders at 3000 revs
        // give 50 * 8 / 2 = 200 Hz.
        float firing = engine.EngineRevs / 60f * FiringEngine.Of(voice).Cylinders.Length / 2f;
        // Left and right samples alternate; one side is enough.
        float[] wave = [.. heard.Where((_, i) => i % 2 == 0)];
        // The second frequency lies about a semitone higher. Noise would be about as strong at
        // both, so only a clear tone at the firing rate passes.
        Assert.True(
            LevelAt(wave, firing) > 4f * LevelAt(wave, firing * 1.06f),
            $"The firing of {voice} isn't heard at {engine.EngineRevs} revs."
        );
        // Otherwise this engine would still sound while the next voice is measured.
        engine.Audio.Destroy();
    }

    /// <summary>A truck on show begins paused, and must come to life like any other.</summary>
    [Fact]
    public void EngineSoundsFollowPedalAndGroundEvenAfterAPause()
    {
        MakeEngine();
        var engine = EngineStand.Make();
        engine.Audio.Pause();
        // The steps build on each other: each one starts from the pedal, speed and sounds that the
        // one before has left.
        Assert.Equal("", HeardAfter(1f));
        engine.Audio.Unpause();
        Assert.Equal("Idle", HeardAfter(0.4f));
        engine.Pedal = 1f;
        Assert.Equal("RevUp", HeardAfter(0.6f));
        engine.Speed = 10f;
        Assert.Equal("Drive Dirt", HeardAfter(1.5f));
        engine.Pedal = 0f;
        engine.IsInWater = true;
        Assert.Equal("Idle RevDown", HeardAfter(0.7f));
        engine.Audio.Destroy();
        Assert.Equal("", HeardAfter(0.1f));
        Assert.Empty(engine.GetComponents<SoundSource>());

        // Lets time pass, then joins the names of the clips playing and not muted, in the order of
        // their components. Two sounds at once read as "Drive Dirt", silence as an empty text.
        string HeardAfter(float seconds)
        {
            EngineLoop.Advance(seconds);
            return string.Join(
                ' ',
                engine
                    .GetComponents<SoundSource>()
                    .Where(source => source is { IsPlaying: true, Mute: false } && !source.Clip!.Name.Contains(' ')) // the firing has its revs in its names
                    .Select(source => source.Clip!.Name)
            );
        }
    }

    /// <summary>Guitar and bass are in tune with the organ, whose pitch is exact.</summary>
    [Theory]
    [InlineData(41.2f, 0.35f)]
    [InlineData(82.41f, 0.75f)]
    [InlineData(196f, 0.35f)]
    [InlineData(659.26f, 0.75f)]
    public void StringsAreInTune(float hertz, float brightness)
    {
        float[] wave = Signal.Pluck(1.5f, hertz, 4f, brightness, 5).Samples;
        // Tries 121 pitches from 60 cents below to 60 above the wanted one and takes the
        // strongest. An octave has 1200 cents, so 60 of them are a factor of about 1.035.
        int cents = Enumerable.Range(-60, 121).MaxBy(offset => LevelAt(wave, hertz * MathF.Pow(2f, offset / 1200f)));
        Assert.InRange(cents, -6, 6);
    }

    /// <summary>
    /// Builds only the tasks whose names start with "Engine", which spares the tests the other
    /// sounds, and then registers the truck sounds.
    /// </summary>
    private static void MakeEngine()
    {
        new Workshop(
            Folders.Packages,
            [.. new SoundContent().Tasks.Where(task => task.Name.StartsWith("Engine", StringComparison.Ordinal))]
        ).Make();
        TruckSounds.Register();
    }

    /// <summary>
    /// Measures how strongly one frequency sounds in the wave. Sine and cosine are summed together
    /// so that the phase doesn't matter; a steady sine of height 1 gives about 0.5.
    /// </summary>
    private static float LevelAt(float[] wave, float hertz)
    {
        float sine = 0f,
            cosine = 0f;
        for (int i = 0; i < wave.Length; i++)
        {
            // Whole turns are dropped while still in double, since a float would lose the phase
            // late in a long wave. The window rises from 0 to 2 and falls back, so that the cut
            // ends don't spill into other frequencies.
            float angle = MathF.Tau * (float)(i * (double)hertz / Signal.Rate % 1.0),
                window = 1f - MathF.Cos(MathF.Tau * i / wave.Length);
            sine += wave[i] * window * MathF.Sin(angle);
            cosine += wave[i] * window * MathF.Cos(angle);
        }
        return MathF.Sqrt(sine * sine + cosine * cosine) / wave.Length;
    }
}
