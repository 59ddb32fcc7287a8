/*
 * Checks the music, mixer levels, one-shot sounds and analytics against a simulated clock. The
 * constructor registers a template with two playlists, makes the shared controller on top of it
 * and writes its track changes as strings into a list. Tests then give commands, move time on with
 * EngineLoop and read back mixer decibels, track names, that list or the analytics log. Song
 * lengths are a few seconds, so a test can let a track run out on purpose.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Sounds;
using JUXFramework;
using JUXFramework.IoC;
using Newtonsoft.Json.Linq;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AudioTests : HeadlessTest
{
    private sealed class Settings : IAudioSettings
    {
        public float MusicVolume { get; set; } = 1f;
        public float SfxVolume { get; set; } = 1f;
        public bool IsMuted { get; set; }
    }

    private sealed class EmptyScene : ISceneBuilder
    {
        public IEnumerable<float> Build(Scene scene) => [];
    }

    private readonly Settings settings = new();
    private readonly MasterAudioController audio;
    private readonly List<string> changes = [];

    public AudioTests()
    {
        // Registered before the controller is made, so that the playlists are there whenever it
        // asks for the template. "Race" holds the only favourite, which makes a random favourite
        // predictable.
        TemplateStore.Register(PlaylistController.TemplatePath, made =>
            made.AddComponent<PlaylistController>().Playlists = [
                new Playlist("Race", [NewSong("One", 3f), NewSong("Two", 4f, isFavourite: true), NewSong("Three", 5f)]),
                new Playlist("Garage", [NewSong("Calm", 6f)]),
            ]
        );
        audio = new MasterAudioController(settings, new AudioConfig { defaultPlaylist = "Race", firstTrack = "Two" });
        // An entry reads "previous seconds, new title", with seconds rounded to whole numbers.
        // Before the first track the previous name is blank and the time 0, hence entries such as
        // " 0, Two title".
        audio.TrackChanged += (track, previous) =>
            changes.Add($"{previous.Name} {previous.SecondsPlayed:0}, {track.TrackName}");
    }

    /// <summary>
    /// The clip is silence at 8000 samples a second in one channel, so 3 seconds take 24000
    /// samples. The title differs from the name, which shows in an assertion which of the two was
    /// reported.
    /// </summary>
    private static Song NewSong(string name, float seconds, bool isFavourite = false) =>
        new(name, new SoundClip(name, new short[(int)(seconds * 8000)], 8000, 1))
        {
            Metadata = new Dictionary<string, object> { ["TrackName"] = name + " title", ["Favourite"] = isFavourite },
        };

    /// <summary>
    /// Between the ends the scale is straight: 30 × (level - 1), so 0.5 gives -15 and 0.04 gives
    /// -28.8. Levels above 1 count as 1. At 0.03 the line would give -29.1, but so low a level is
    /// silenced at -80 instead.
    /// </summary>
    [Theory]
    [InlineData(2f, 0f)]
    [InlineData(1f, 0f)]
    [InlineData(0.5f, -15f)]
    [InlineData(0.04f, -28.8f)]
    [InlineData(0.03f, -80f)]
    [InlineData(0f, -80f)]
    public void VolumeLevelsAreConvertedToDecibels(float level, float decibels)
    {
        settings.MusicVolume = level;
        settings.SfxVolume = 0.5f;
        // Muting must lower only the master level. Music, effects and voice keep their own levels,
        // so that unmuting below has nothing else to restore.
        settings.IsMuted = true;
        audio.OnAudioOptionsChanged(settings);
        Assert.Equal(decibels, SoundMixer.GetDecibels("MusicVolume"), 0.001f);
        Assert.Equal(
            (-15f, -15f, -80f),
            (
                SoundMixer.GetDecibels("SFXVolume"),
                SoundMixer.GetDecibels("VoiceVolume"),
                SoundMixer.GetDecibels("MasterVolume")
            )
        );
        audio.IsMuted = false;
        Assert.Equal((0f, -15f), (SoundMixer.GetDecibels("MasterVolume"), SoundMixer.GetDecibels("SFXVolume")));
    }

    [Fact]
    public void TrackChangesReportHowLongTheLastTrackPlayed()
    {
        audio.PlayFirstTrack();
        EngineLoop.Advance(2f);
        audio.PlayNextTrack();
        // "Three" lasts 5 seconds, so the list wraps round to "One", which is half a second old
        // when it is asked for by name. That request must add no fourth entry.
        EngineLoop.Advance(5.5f); // "Three" ends by itself
        audio.PlayTrack("One"); // plays already
        Assert.Equal([" 0, Two title", "Two title 2, Three title", "Three title 5, One title"], changes);
    }

    [Fact]
    public void TracksCanBeChosenForwardsBackwardsAndByName()
    {
        audio.PlayPreviousTrack(); // nothing yet: the first track
        Assert.Equal("Two", audio.GetCurrentTrackName());
        audio.PlayPreviousTrack();
        Assert.Equal("One", audio.GetCurrentTrackName());
        audio.PlayPreviousTrack();
        Assert.Equal("Three", audio.GetCurrentTrackName());
        // "Two" is the only favourite in the playlist, so the random choice has one possible
        // result.
        audio.PlayRandomFavouriteTrack();
        Assert.Equal("Two", audio.GetCurrentTrackName());
        audio.PlayNextTrack("Garage"); // another playlist begins, instead of skipping
        Assert.Equal("Calm title", audio.GetCurrentTrack()!.TrackName);
        // "Three" belongs to "Race" while "Garage" is current, so the search by name has to reach
        // beyond the current playlist.
        audio.PlayTrack("Three");
        Assert.Equal("Three", audio.GetCurrentTrackName());
    }

    [Fact]
    public void PauseEventsReportWhetherMusicIsPlaying()
    {
        var told = new List<bool>();
        audio.PausePlayEvent += told.Add;
        audio.PlayFirstTrack();
        audio.Pause();
        Assert.False(audio.isPlaying);
        Assert.True(audio.Unpause());
        Assert.False(audio.Unpause()); // it plays already
        // The second Unpause returns false because nothing changed, yet it still reports true to
        // listeners. Starting the first track reports nothing.
        Assert.Equal([false, true, true], told);
    }

    [Fact]
    public void TheTrackSelectorControlsMusicAndLogsEachTrackChange()
    {
        // The bindings must exist before the selector is resolved, or it would not get this
        // controller and these volumes.
        Context.Current.Bind<IAudio>(() => audio);
        Preferences.Set(Privacy.AnswerKey, 1);
        var volumes = new AudioSettings(new AudioSettingsData());
        Context.Current.Bind<IAudioSettings>(() => volumes);
        volumes.MusicVolume = 0.25f;
        volumes.IsMuted = true;
        var selector = Context.Current.Get<AudioTrackSelector>();

        // With nothing played yet, this starts at the head of the playlist, "One", and not at the
        // configured first track "Two". Going back from "One" later wraps to "Three".
        selector.NextTrack();
        EngineLoop.Advance(2f);
        selector.PausePlay();
        Assert.False(audio.isPlaying);
        selector.PausePlay();
        Assert.True(audio.isPlaying);
        selector.PreviousTrack();
        // Writes out pending records, which the file read below depends on.
        Context.Current.Get<JUXFramework.Analytics.Analytics>().Flush();

        JObject[] records =
        [
            .. System
                .IO.File.ReadLines(Folders.Below(Folders.Data, "analytics.jsonl"))
                .Select(JObject.Parse)
                .Where(record => record.ContainsKey("CurrentTrack")),
        ];
        Assert.Equal(
            [("", 0f, "One title"), ("One title", 2f, "Three title")],
            records.Select(record =>
                (
                    (string)record["PreviousTrack"]!,
                    MathF.Round((float)record["TrackTimePlayed"]!),
                    (string)record["CurrentTrack"]!
                )
            )
        );
        var last = records[1];
        Assert.Equal(
            ("audio_track_change", 1f, false, 0.25f, true),
            (
                (string)last["name"]!,
                (float)last["SystemVolume"]!,
                (bool)last["SystemMuted"]!,
                (float)last["GameVolume"]!,
                (bool)last["GameMuted"]!
            )
        );
        // Both records belong to one session, but each needs an identifier of its own.
        Assert.Equal((Guid)records[0]["sessionid"]!, (Guid)last["sessionid"]!);
        Assert.NotEqual((Guid)records[0]["analyticid"]!, (Guid)last["analyticid"]!);
    }

    [Theory]
    [InlineData(0.5f, 0, 0)]
    [InlineData(3f, 3, 12)]
    public void ExhaustsBangAfterSomeLongPullsButNeverAfterTaps(float pull, int fewest, int most)
    {
        var pipes = new ExhaustBangs();
        int bangs = 0;
        // One simulated minute. The throttle is held for the pull and released for 0.3 seconds:
        // pulls of 3 seconds give 18 releases, of which 3 to 12 may bang, while pulls of half a
        // second give 75 releases and no bang.
        for (int frame = 0; frame < 60 * 60; frame++)
        {
            EngineLoop.Frame(1.0 / 60);
            if (pipes.Follow(0.9f, frame / 60f % (pull + 0.3f) < pull ? 1f : 0f))
                bangs++;
        }
        Assert.InRange(bangs, fewest, most);
    }

    [Fact]
    public void ConsecutiveGatesRingDifferentBells()
    {
        string[] bells = [.. Enumerable.Range(1, 30).Select(ScoreEventHUD<MudBoggingModeHUDUI>.SoundOfTrick)];
        // Pairs each bell with its successor, which makes 29 pairs from 30 gates. The subset check
        // then catches a name that no game sound has.
        Assert.All(bells.Zip(bells.Skip(1)), pair => Assert.NotEqual(pair.First, pair.Second));
        Assert.Subset(GameSound.All.Select(sound => sound.Name).ToHashSet(), bells.ToHashSet());
    }

    [Fact]
    public void AwaitingASoundCompletesWhenItEnds()
    {
        // 8000 samples at 8000 a second last one second, so the task must be open at 0.8 seconds
        // and done at 1.2.
        SoundGroups.Register(new SoundGroup("Horn", new SoundClip("Horn", new short[8000], 8000, 1)));
        var horn = audio.PlayOneShotAsync("Horn");
        EngineLoop.Advance(0.8f);
        Assert.False(horn.IsCompleted);
        EngineLoop.Advance(0.4f);
        Assert.True(horn.IsCompletedSuccessfully);

        var stopped = audio.PlayOneShotAsync("Horn");
        // Muting ends the wait early, and an unknown name must not leave the caller waiting or
        // throw.
        audio.MuteOneShot("Horn");
        var unknown = audio.PlayOneShotAsync("No such sound");
        EngineLoop.Advance(0.1f);
        Assert.True(stopped.IsCompletedSuccessfully && unknown.IsCompletedSuccessfully);
    }

    [Fact]
    public void ARandomFavouriteCanBePlayedFirst()
    {
        // The listener was added to the other controller, so this also shows that track changes
        // reach listeners across controllers. "Two" wins over the configured first track "One".
        new MasterAudioController(
            settings,
            new AudioConfig { defaultPlaylist = "Race", firstTrack = "One" }
        ).PlayRandomFavouriteTrack();
        Assert.Equal([" 0, Two title"], changes);
    }

    [Fact]
    public void MusicKeepsPlayingAcrossScenesAndAudioControllers()
    {
        audio.PlayFirstTrack();
        SceneList.Register("Empty", 1, () => new EmptyScene());
        SceneList.Load("Empty");
        EngineLoop.Advance(0.5f);
        Assert.Equal("Empty", SceneList.Loaded[0].Name);
        // This controller has an empty configuration and is given no command, so the playing track
        // can only be the one started before the scene change.
        var second = new MasterAudioController(settings, new AudioConfig());
        Assert.True(second.isPlaying);
        Assert.Equal("Two", second.GetCurrentTrackName());
    }
}
