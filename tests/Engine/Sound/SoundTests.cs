/*
 * Plays generated tones through the mixer and judges the output by level, pitch and smoothness
 * instead of by ear. Most tests start a sound, let Listen run the engine frame by frame while the
 * mixer records, and measure the samples that come back. Changes of volume and stops are faded, so
 * a short stretch is often run and thrown away before the measurement. Other tests follow sound
 * groups and playlists over game time, or count the bytes that playing allocates.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Measures what the mixer puts out: without a device, that can be drained into memory.</summary>
public sealed class SoundTests : HeadlessTest
{
    private const float FullTone = 0.35355f; // effective level of a tone of half amplitude

    private static SoundClip Tone(float frequency, float seconds, int rate = 44100, int channels = 1)
    {
        // The integer division gives the channels of one frame the same value. The peak of 16384
        // is half of the 16-bit range, which is where FullTone comes from.
        var samples = new short[(int)(rate * seconds) * channels];
        for (int i = 0; i < samples.Length; i++)
            samples[i] = (short)(16384 * MathF.Sin(2f * MathF.PI * frequency * (i / channels) / rate));
        return new SoundClip("Tone", samples, rate, channels);
    }

    /// <summary>Runs the game for some seconds, and returns what is heard.</summary>
    private static (float[] Left, float[] Right) Listen(float seconds, Action? everyFrame = null)
    {
        // The mixer adds to this list as long as it is set, with left and right samples taking
        // turns. They are parted by even and odd index below.
        SoundMixer.Recording = [];
        for (int i = 0; i < MathF.Round(seconds * 60f); i++)
        {
            everyFrame?.Invoke();
            EngineLoop.Frame(1.0 / 60);
        }
        var heard = SoundMixer.Recording;
        SoundMixer.Recording = null;
        return (heard.Where((_, i) => i % 2 == 0).ToArray(), heard.Where((_, i) => i % 2 == 1).ToArray());
    }

    private static float Level(ReadOnlySpan<float> samples)
    {
        // The root of the mean square, which for a sine is its peak divided by the root of 2. The
        // sum is a double so that many small squares aren't lost to rounding.
        double sum = 0;
        foreach (float sample in samples)
            sum += sample * sample;
        return (float)Math.Sqrt(sum / samples.Length);
    }

    private static float Frequency(float[] samples)
    {
        // A pure tone rises through zero once per wave, so rises per second are its frequency. The
        // count is whole: over 0.3 s one wave more or less shifts the result by 3.3 Hz, and
        // callers need a tolerance to match.
        int rises = 0;
        for (int i = 1; i < samples.Length; i++)
            if (samples[i - 1] < 0f && samples[i] >= 0f)
                rises++;
        return rises * 48000f / samples.Length;
    }

    /// <summary>The sharpest bend: small in a tone, large in a click.</summary>
    private static float SharpestBend(float[] samples)
    {
        float sharpest = 0f;
        for (int i = 2; i < samples.Length; i++)
            sharpest = MathF.Max(sharpest, MathF.Abs(samples[i] - 2f * samples[i - 1] + samples[i - 2]));
        return sharpest;
    }

    [Theory]
    [InlineData(44100, 1, 1f, 440f)]
    [InlineData(48000, 2, 1f, 440f)]
    [InlineData(22050, 1, 2f, 880f)]
    [InlineData(48000, 1, 0.5f, 220f)]
    public void AToneKeepsItsLevelAndFollowsThePitch(int rate, int channels, float pitch, float frequency)
    {
        // The clip is shorter than the second of listening, so it has to loop. It holds 220 whole
        // waves, which keeps the seam from disturbing the count.
        SoundMixer.Play(Tone(440f, 0.5f, rate, channels), new SoundSettings { Loop = true, Pitch = pitch });
        var (left, right) = Listen(1f);
        Assert.Equal(frequency, Frequency(left), 0.005f * frequency);
        Assert.Equal(FullTone, Level(left), 0.005f);
        Assert.Equal(FullTone, Level(right), 0.005f);
    }

    [Fact]
    public void AnEngineCanBeRevvedStoppedAndMovedWithoutAClick()
    {
        var engine = new SceneObject("Engine").AddComponent<SoundSource>();
        engine.Clip = Tone(100f, 1f);
        engine.Loop = true;
        engine.Play();
        int frame = 0;
        var (left, _) = Listen(3f, () =>
        {
            // Pitch swings between 0.2 and 1.8 and volume between 0 and 1, while the sound is
            // muted in frames 41 to 49 of every 50. The single events are spread over the 180
            // frames so that each has time to fade.
            frame++;
            engine.Pitch = 1f + 0.8f * MathF.Sin(frame * 0.1f);
            engine.Volume = 0.5f + 0.5f * MathF.Sin(frame * 0.37f);
            engine.Mute = frame % 50 > 40;
            if (frame == 60)
                engine.Pause();
            if (frame == 70)
                engine.Resume();
            if (frame == 90)
                engine.Time = 0.3f;
            if (frame == 100)
                SoundMixer.SetDecibels("SFXVolume", -80f);
            if (frame == 110)
                SoundMixer.SetDecibels("SFXVolume", 0f);
            if (frame == 160)
                engine.Stop();
        });
        // Guards the check for clicks, which silence would pass too.
        Assert.True(Level(left) > 0.1f);
        // The tone itself bends by 0.0003; a single step of the volume would give 0.01 and more.
        float bend = SharpestBend(left[500..]);
        Assert.True(bend < 0.001f, $"A click of {bend}");
        // The last 4000 samples are about five frames, long after the stop in frame 160, so the
        // fade must have ended in true silence.
        Assert.Equal(0f, Level(left.AsSpan(^4000..)));
    }

    [Theory]
    [InlineData(0f, 0f, 1f)]
    [InlineData(0f, 4f, 1f)]
    [InlineData(0f, 18f, 0.2f)]
    [InlineData(0f, 200f, 0f)]
    [InlineData(3f, 0f, 1f)]
    public void LoudnessFollowsDistanceAndDirection(float x, float z, float volume)
    {
        var ears = new SceneObject("Ears").AddComponent<SoundListener>();
        var settings = new SoundSettings { Placed = 1f, Loop = true };
        SoundMixer.PlayAt(Tone(440f, 0.5f), settings, new Vector3(x, 0f, z));
        var (left, right) = Listen(0.5f);
        // Moving a sound to one side shifts power from one ear to the other. The mean power of
        // both is compared, so the sound at X = 3 still counts as full volume although the right
        // side is more than twice as loud.
        Assert.Equal(
            volume * FullTone,
            MathF.Sqrt((Level(left) * Level(left) + Level(right) * Level(right)) / 2f),
            0.005f
        );
        Assert.True(x > 0f ? Level(right) > 2f * Level(left) : MathF.Abs(Level(right) - Level(left)) < 0.001f);

        // Without a working listener a placed sound falls silent. The first stretch covers the
        // fade and isn't measured.
        ears.Enabled = false;
        Listen(0.1f);
        Assert.Equal(0f, Level(Listen(0.1f).Left));
    }

    [Theory]
    [InlineData("MasterVolume", -20f, 0.1f)]
    [InlineData("MusicVolume", -20f, 0.1f)]
    [InlineData("MusicVolume", -80f, 0f)]
    [InlineData("SFXVolume", -80f, 1f)]
    public void MixerGroupVolumesAreSetInDecibels(string parameter, float decibels, float volume)
    {
        // The volume is 10 to the power of decibels / 20, so -20 gives 0.1. The sound plays on the
        // music bus, which is why lowering the effects in the last case leaves it at 1.
        SoundMixer.Play(Tone(440f, 0.5f), new SoundSettings { Loop = true, Bus = SoundMixer.MusicBus });
        SoundMixer.SetDecibels(parameter, decibels);
        Listen(0.1f);
        Assert.Equal(volume * FullTone, Level(Listen(0.5f).Left), 0.003f);
        Assert.Equal(decibels, SoundMixer.GetDecibels(parameter));
    }

    [Fact]
    public void ManyLoudSoundsTogetherDoNotClip()
    {
        // Twenty tones of half amplitude could add up to 10. The peak must stay at 1, and the
        // level check below makes sure that this isn't reached by muting them.
        for (int i = 0; i < 20; i++)
            SoundMixer.Play(Tone(200f + i * 7f, 0.5f), new SoundSettings());
        var (left, _) = Listen(0.5f);
        Assert.True(left.Max(MathF.Abs) <= 1.0001f);
        Assert.True(Level(left) > 0.2f);
    }

    [Fact]
    public void TheQuietestSoundsGiveWayButStillEndOnTime()
    {
        // The silent clips last 0.25 s and take up every place that can be heard. They win by
        // their volume setting, not by what their samples contain.
        var weak = SoundMixer.Play(Tone(1000f, 0.5f), new SoundSettings { Volume = 0.1f });
        var loud = Enumerable
            .Range(0, SoundMixer.MaxHeard)
            .Select(_ => SoundMixer.Play(new SoundClip("Silence", new short[48000 / 4], 48000, 1), new SoundSettings()))
            .ToArray();
        Assert.Equal(0f, Level(Listen(0.2f).Left));
        Listen(0.1f);
        // After 0.3 s the silent clips are over. The weak tone comes back at about 0.035, and it
        // ends by 0.55 s because its 0.5 s ran on while it wasn't heard.
        Assert.True(loud.All(play => play.Done) && !weak.Done);
        Assert.True(Level(Listen(0.1f).Left) > 0.03f); // there is room again
        Listen(0.15f);
        Assert.True(weak.Done);
    }

    private sealed class Waiter : Component
    {
        public readonly List<string> Log = [];

        public IEnumerator Play()
        {
            // The routine waits for what Play returns. An unknown group holds nothing up, so this
            // is logged in frame 0. The horn takes a delay of 0.5 s and a sound of 0.25 s, which
            // are 45 frames, and is logged in frame 46.
            yield return SoundGroups.Play("unknown");
            Log.Add("unknown " + Clock.FrameCount);
            yield return SoundGroups.Play("horn", 1f, 0.5f);
            Log.Add("horn " + Clock.FrameCount);
        }
    }

    [Fact]
    public void SoundGroupsCanBeDelayedAwaitedAndStopped()
    {
        SoundGroups.Register(new SoundGroup("horn", Tone(300f, 0.25f), Tone(300f, 0.25f)));
        var waiter = new SceneObject("Waiter").AddComponent<Waiter>();
        waiter.StartRoutine(waiter.Play());
        var (left, _) = Listen(1f);
        int first = Array.FindIndex(left, sample => MathF.Abs(sample) > 0.01f);
        int last = Array.FindLastIndex(left, sample => MathF.Abs(sample) > 0.01f);
        Assert.InRange(first / 48000f, 0.5f, 0.53f);
        Assert.Equal(0.25f, (last - first) / 48000f, 0.01f);
        Assert.Equal(["unknown 0", "horn 46"], waiter.Log);

        SoundGroups.Play("horn");
        Listen(0.1f);
        SoundGroups.Stop("horn");
        Listen(0.05f);
        Assert.Equal(0f, Level(Listen(0.1f).Left));
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void FireAndForgetSoundsPlayToTheEndWithoutGarbage(bool isPlaced)
    {
        new SceneObject("Ears").AddComponent<SoundListener>();
        // Both clips last 0.25 s, so the length check below holds whichever of them plays.
        SoundGroups.Register(new SoundGroup("knock", Tone(300f, 0.25f), Tone(400f, 0.25f)));
        for (int round = 0; round < 4; round++)
        {
            long before = GC.GetAllocatedBytesForCurrentThread();
            if (isPlaced)
                SoundGroups.PlayAt("knock", Vector3.UnitZ);
            else
                SoundGroups.PlayOnce("knock");
            // The first round may allocate while things are set up. The count is compared before
            // listening, since the recording itself allocates.
            if (round > 0)
                Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
            var (left, _) = Listen(0.4f);
            int first = Array.FindIndex(left, sample => MathF.Abs(sample) > 0.01f);
            int last = Array.FindLastIndex(left, sample => MathF.Abs(sample) > 0.01f);
            Assert.Equal(0.25f, (last - first) / 48000f, 0.01f);
        }
    }

    [Fact]
    public void StoppingASoundLeavesTheOneThatHasTakenItsPlace()
    {
        SoundGroups.Register(new SoundGroup("knock", Tone(300f, 0.1f)));
        SoundGroups.Register(new SoundGroup("hum", Tone(300f, 2f)));
        SoundGroups.PlayOnce("knock");
        // The knock is over by now, so stopping its group afterwards must not touch the hum that
        // plays instead.
        Listen(0.2f);
        SoundGroups.PlayOnce("hum");
        SoundGroups.Stop("knock");
        Assert.Equal(FullTone, Level(Listen(0.1f).Left), 0.03f);
        SoundGroups.Stop("hum");
        Listen(0.05f);
        Assert.Equal(0f, Level(Listen(0.1f).Left));
    }

    [Fact]
    public void APlaylistAdvancesCrossfadesAndPauses()
    {
        var menu = new Playlist(
            "Menu",
            [new Song("One", Tone(200f, 0.5f)), new Song("Two", Tone(400f, 0.5f)), new Song("Three", Tone(800f, 30f))]
        );
        var player = new PlaylistPlayer(menu) { CrossfadeTime = 0.2f };
        var songs = new List<string>();
        player.SongChanged += song => songs.Add(song.Name);
        Assert.False(player.ChangePlaylist("Nothing"));
        player.ChangePlaylist("Menu");
        Assert.Equal(200f, Frequency(Listen(0.4f).Left), 5f);
        Listen(0.2f);
        Assert.Equal(400f, Frequency(Listen(0.3f).Left), 5f);
        player.PlaySong("Three");
        Listen(0.1f);
        // The crossfade lasts 0.2 s, so it is still under way after 0.1 s and finished after
        // another 0.2.
        Assert.Equal(PlaylistState.Crossfading, player.State);
        Listen(0.2f);
        Assert.Equal(
            (PlaylistState.Playing, 800f),
            (player.State, MathF.Round(Frequency(Listen(0.5f).Left) / 10f) * 10f)
        );

        player.Pause();
        Listen(0.1f);
        // Read only after the fade, because from here on the time must stand still.
        float time = player.Time;
        Assert.Equal(0f, Level(Listen(0.2f).Left));
        Assert.Equal((time, PlaylistState.Paused), (player.Time, player.State));
        Assert.True(player.Resume());
        // Resuming reports whether there was a pause to end, so the second call gives false.
        // PlayNext then goes from the last song round to the first.
        Assert.False(player.Resume());
        player.PlayNext();
        Assert.Equal(["One", "Two", "Three", "One"], songs);
    }

    /// <summary>Each round has every song once, none comes back before two others, and the rounds differ.</summary>
    [Fact]
    public void AShuffledPlaylistPlaysEverySongOncePerRound()
    {
        var songs = "ABCDE".Select(name => new Song(name.ToString(), Tone(200f, 0.05f)));
        var player = new PlaylistPlayer(new Playlist("Evening", songs) { IsShuffled = true });
        var played = new List<string>();
        player.SongChanged += song => played.Add(song.Name);
        player.ChangePlaylist("Evening");
        // Forty songs make eight rounds of five. The loop ends only because the player keeps
        // starting the next song by itself.
        while (played.Count < 40)
            EngineLoop.Frame(1.0 / 60);

        string[] rounds = [.. played.Take(40).Chunk(5).Select(round => string.Concat(round))];
        Assert.All(rounds, round => Assert.Equal("ABCDE", string.Concat(round.Order())));
        // The groups of three also reach across the border between two rounds, where a plain
        // shuffle could bring a song back too early.
        Assert.All(played.Zip(played.Skip(1), played.Skip(2)), three =>
            Assert.Equal(3, new HashSet<string> { three.First, three.Second, three.Third }.Count)
        );
        Assert.True(rounds.Distinct().Count() > 2, string.Join(' ', rounds));
    }

    [Fact]
    public void MusicCanBeLoweredAndAMinimisedGameIsSilent()
    {
        var player = new PlaylistPlayer(new Playlist("Run", [new Song("One", Tone(200f, 30f))])) { Volume = 0.5f };
        player.ChangePlaylist("Run");
        Assert.Equal(0.5f * FullTone, LevelSoon(), 0.005f);
        // Presence multiplies the player's own volume: 0.5 * 0.4 = 0.2.
        player.Presence = 0.4f;
        Assert.Equal(0.2f * FullTone, LevelSoon(), 0.005f);
        DeviceScript.Send("window minimise");
        Assert.Equal(0f, LevelSoon());
        DeviceScript.Send("window restore");
        player.Presence = 1f;
        Assert.Equal(0.5f * FullTone, LevelSoon(), 0.005f);

        static float LevelSoon()
        {
            EngineLoop.Advance(1f);
            return Level(Listen(0.2f).Left);
        }
    }

    [Fact]
    public void APackedSongSoundsLikeTheOriginalAndLoopsWithoutAGap()
    {
        var original = Tone(440f, 1f, 48000, 2); // whole waves, so that the ends fit together
        byte[] file = PackedClip.Pack(original.Samples, 2);
        // The file has fewer than 24000 bytes for 96000 samples of two bytes, so it is at least
        // eight times smaller.
        Assert.True(file.Length < original.Samples.Length / 4);
        var packed = new PackedClip("Song", file);
        Assert.Equal(1f, packed.Length);
        var play = SoundMixer.Play(packed, new SoundSettings { Loop = true, Bus = SoundMixer.MusicBus });
        var (left, _) = Listen(2.5f);
        Assert.Equal(440f, Frequency(left), 1f);
        Assert.Equal(FullTone, Level(left), 0.01f);
        Assert.True(SharpestBend(left[2000..]) < 0.05f);
        // After 2.5 s the clip of one second is in its third pass, at 0.5. Loop is then switched
        // off during play, and the sound must end with this pass.
        Assert.Equal(0.5f, play.Time, 0.02f);
        play.Settings.Loop = false;
        Listen(1.5f);
        Assert.True(play.Done);
        Assert.Throws<System.IO.InvalidDataException>(() => new PackedClip("Cut", file[..^10]));
    }

    [Fact]
    public void PlayingMakesNoGarbage()
    {
        new SceneObject("Ears").AddComponent<SoundListener>();
        var source = new SceneObject("Source").AddComponent<SoundSource>();
        source.Clip = Tone(440f, 0.5f);
        source.Loop = true;
        source.Settings.Placed = 1f;
        source.Play();
        // Lets the sound get going first, so that only steady playing is counted. Nothing is
        // recorded here, because the growing list would allocate.
        EngineLoop.Advance(0.2f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 30; i++)
        {
            source.Pitch = 1f + i * 0.01f;
            EngineLoop.Frame(1.0 / 60);
        }
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void APreparedSourceBeginsWithoutGarbage()
    {
        new SceneObject("Ears").AddComponent<SoundListener>();
        var sources = Array.ConvertAll(new SoundSource[3], _ => new SceneObject("Source").AddComponent<SoundSource>());
        foreach (var source in sources)
        {
            source.Clip = Tone(440f, 0.1f);
            source.Prepare();
            long before = GC.GetAllocatedBytesForCurrentThread();
            source.Restart();
            // Only the first source may allocate on its start. The later ones must find everything
            // ready after Prepare.
            if (source != sources[0])
                Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
            Assert.Equal(FullTone, Level(Listen(0.05f).Left), 0.03f);
            Listen(0.2f);
        }
    }
}
