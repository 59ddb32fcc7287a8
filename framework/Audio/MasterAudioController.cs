/*
 * Turns the game's audio calls into commands to a playlist player for music, to SoundGroups for
 * effects and to the mixer for loudness. The playlist controller is static, so later instances
 * take over the one that exists. Calls that move to another song first save the current song's
 * play time, then command the player. The player answers with SongChanged, and OnSongChanged pairs
 * the new track with the saved name and time to raise TrackChanged. Saving has to come first,
 * because the player's time belongs to the new song after the switch.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Plays music and effects through the engine's mixer, as loud as the player wants them.</summary>
public sealed class MasterAudioController : IAudio
{
    /// <summary>
    /// The bottom of the linear decibel scale; Decibels turns anything within 1 dB of it into
    /// silence.
    /// </summary>
    private const float QuietestDecibels = -30f;
    private const float HeldBackMusic = 0.33f; // as a share of its usual volume

    private static PlaylistController? playlistController;

    private readonly string defaultPlaylist,
        firstTrack;
    /// <summary>
    /// Holds the TrackName metadata, not the clip name that GetCurrentTrackName returns. It is
    /// empty until the first song change reaches this object.
    /// </summary>
    private string previousTrackName = "";
    private float previousTrackPlayTime; // in seconds, reported at the next change of track
    private float musicVolume,
        sfxVolume;
    private bool isMuted;

    public event Action<AudioTrack, PreviousTrackInfo>? TrackChanged;
    public event Action<bool>? PausePlayEvent;

    public SoundBus Mixer { get; } = SoundMixer.Master;
    public SoundBus SFXMixer { get; } = SoundMixer.FindBus(SoundMixer.EffectsBus);
    public SoundBus MusicMixer { get; } = SoundMixer.FindBus(SoundMixer.MusicBus);

    public float MusicVolume
    {
        get => musicVolume;
        set
        {
            // Stored as given; only the conversion to decibels clamps it to the range from 0 to 1.
            musicVolume = value;
            SetMusicVolume(value);
        }
    }

    public float SfxVolume
    {
        get => sfxVolume;
        set
        {
            sfxVolume = value;
            SetSFXVolume(value);
        }
    }

    public bool IsMuted
    {
        get => isMuted;
        set
        {
            isMuted = value;
            SetMute(value);
        }
    }

    public bool IsMusicHeldBack
    {
        // Without a player the comparison with null gives false, and the setter does nothing.
        get => Player?.Presence < 1f;
        set => Player?.Presence = value ? HeldBackMusic : 1f;
    }

    public bool isPlaying => Player?.State is PlaylistState.Playing or PlaylistState.Crossfading;

    // Null once the engine has cleared everything away; all music calls then do nothing.
    private static PlaylistPlayer? Player => playlistController.Exists() ? playlistController.Player : null;

    public MasterAudioController(IAudioSettings settings)
        : this(settings, Config.Get<AudioConfig>()) { }

    internal MasterAudioController(IAudioSettings settings, AudioConfig config)
    {
        (defaultPlaylist, firstTrack) = (config.defaultPlaylist, config.firstTrack);
        // Exists also turns down a controller that the engine has destroyed, so a new one is made
        // then.
        if (!playlistController.Exists())
            playlistController = PlaylistController.Make();
        // These go through the setters so that they reach the mixer. OnAudioOptionsChanged would
        // skip a stored volume of 0, as it equals the field's initial value.
        MusicVolume = settings.MusicVolume;
        SfxVolume = settings.SfxVolume;
        IsMuted = settings.IsMuted;
        // A playlist chosen through an earlier instance stays.
        if (playlistController.Player.Playlist is null)
            playlistController.Player.ChoosePlaylist(defaultPlaylist);
        playlistController.Player.SongChanged += OnSongChanged;
    }

    /// <summary>
    /// Changes the mixer only; the MusicVolume property keeps its value.
    /// </summary>
    public void SetMusicVolume(float level) => SoundMixer.SetDecibels("MusicVolume", Decibels(level));

    public void SetSFXVolume(float level)
    {
        // Voices have no setting of their own and follow the effects.
        SoundMixer.SetDecibels("VoiceVolume", Decibels(level));
        SoundMixer.SetDecibels("SFXVolume", Decibels(level));
    }

    /// <summary>
    /// Acts on the master bus, so the music and effects levels survive muting and need no
    /// restoring.
    /// </summary>
    public void SetMute(bool isMuted) => Mixer.Decibels = isMuted ? SoundBus.SilentDecibels : 0f;

    public void OnAudioOptionsChanged(IAudioSettings newSettings)
    {
        if (newSettings.IsMuted != isMuted)
            IsMuted = newSettings.IsMuted;
        if (newSettings.SfxVolume != sfxVolume)
            SfxVolume = newSettings.SfxVolume;
        if (newSettings.MusicVolume != musicVolume)
            MusicVolume = newSettings.MusicVolume;
    }

    public string GetCurrentTrackName() => Player?.Song?.Clip.Name ?? "";

    public AudioTrack? GetCurrentTrack() => Player?.Song is { } song ? TrackOf(song) : null;

    public void PlayFirstTrack() => Player?.PlaySong(firstTrack);

    public void PlayTrack(string name) => PlayTrack(name, defaultPlaylist);

    public void PlayTrack(string name, string playListName)
    {
        if (Player is not { } player)
            return;
        RecordPlayTime(player);
        if (player.Playlist?.Name != playListName)
            player.ChangePlaylist(playListName);
        // Read after any change of playlist, so a song that the change itself has started isn't
        // started again.
        if (GetCurrentTrackName() != name)
            player.PlaySong(name);
    }

    public void PlayNextTrack() => PlayNextTrack(defaultPlaylist);

    public void PlayNextTrack(string playListName) => PlayAnother(playListName, static player => player.PlayNext());

    public void PlayRandomTrack() => PlayRandomTrack(defaultPlaylist);

    public void PlayRandomTrack(string playListName) => PlayAnother(playListName, static player => player.PlayRandom());

    public void PlayPreviousTrack(string playListName) => PlayPreviousTrack();

    public void PlayPreviousTrack()
    {
        if (Player is not { } player)
            return;
        RecordPlayTime(player);
        // With no song there is no position to step back from.
        if (player.Song is not { } current)
        {
            PlayFirstTrack();
            return;
        }
        var songs = player.Playlist!.Songs;
        int index = 0;
        // If the song isn't in the list, the index ends at the count, and the last song is chosen
        // below.
        while (index < songs.Count && songs[index] != current)
            index++;
        // With 5 songs, index 3 leads to song 2, while index 0 wraps round to song 4.
        player.PlaySong(songs[(index is 0 ? songs.Count : index) - 1].Name);
    }

    public void PlayRandomFavouriteTrack()
    {
        if (Player is not { } player)
            return;
        RecordPlayTime(player);
        // Songs without the metadata entry are left out, since null is not equal to true. The
        // current song can be drawn again.
        List<Song> favourites =
        [
            .. (player.Playlist?.Songs ?? []).Where(static song => song.GetMetadataBoolValue("Favourite") == true),
        ];
        if (favourites.Count > 0)
            player.PlaySong(favourites.GetRandomValue().Name);
        else
            PlayFirstTrack();
    }

    public async Task PlayOneShotAsync(string name) => await SoundGroups.Play(name);

    public void PlayOneShot(string name) => SoundGroups.PlayOnce(name);

    public void PlayOneShot(string name, float delay) => SoundGroups.Play(name, 1f, delay);

    public void MuteOneShot(string name) => SoundGroups.Stop(name);

    public void PlayOneShotAtLocation(string name, Vector3 location) => PlayOneShotAtLocation(name, location, 1f);

    public void PlayOneShotAtLocation(string name, Vector3 location, float volume) =>
        SoundGroups.PlayAt(name, location, volume);

    public void Pause()
    {
        if (Player is not { } player)
            return;
        player.Pause();
        // Raised even if no music was playing, as long as there is a player.
        PausePlayEvent?.Invoke(false);
    }

    public bool Unpause()
    {
        if (Player is not { } player)
            return false;
        bool goesOn = player.Resume();
        // If Resume returns false while music is already playing, listeners are still told true,
        // though the caller gets false.
        PausePlayEvent?.Invoke(goesOn || isPlaying);
        return goesOn;
    }

    public SoundSource CreateAudio(SoundData audio, MixerGroup Group, Placement parent)
    {
        var source = parent.SceneObject.AddComponent<SoundSource>();
        source.Clip = audio;
        // Any group other than Music is routed to the effects bus.
        source.Settings.Bus = (Group == MixerGroup.Music ? MusicMixer : SFXMixer).Name;
        return source;
    }

    private static AudioTrack TrackOf(Song song)
    {
        // Missing metadata becomes an empty string, so the track's details are never null.
        string Tell(string key) => song.GetMetadataStringValue(key) ?? "";
        return new AudioTrack(song.Clip.Name, Tell("TrackName"), Tell("Artist"), Tell("Album"), Tell("AlbumArtSource"));
    }

    // Equal steps sound equal. Levels just above zero are already silent, or the music would never be quite off.
    private static float Decibels(float level)
    {
        // Level 1 gives 0 dB and 0.5 gives -15 dB. Level 0.02 gives -29.4 dB, which is below -29
        // and so becomes silent, while 0.04 gives -28.8 dB and stays audible.
        float decibels = QuietestDecibels * (1f - Numbers.Clamp01(level));
        return decibels < QuietestDecibels + 1f ? SoundBus.SilentDecibels : decibels;
    }

    /// <summary>
    /// The choice is made only within the current playlist. After a change it is left out, or
    /// PlayNext would skip the new playlist's first song.
    /// </summary>
    private void PlayAnother(string playlist, Action<PlaylistPlayer> choose)
    {
        if (Player is not { } player)
            return;
        RecordPlayTime(player);
        if (player.Playlist?.Name != playlist)
            player.ChangePlaylist(playlist);
        else
            choose(player);
    }

    private void RecordPlayTime(PlaylistPlayer player)
    {
        // Without a song the saved time stays as it was.
        if (player.Song is not null)
            previousTrackPlayTime = player.Time;
    }

    private void OnSongChanged(Song song)
    {
        var track = TrackOf(song);
        // Built before the fields below are overwritten with the new song's details.
        var previous = new PreviousTrackInfo(previousTrackName, previousTrackPlayTime);
        // Unless it is skipped, the song will have played to its end.
        previousTrackName = track.TrackName;
        // A 200-second song reports 200 at the next change, unless RecordPlayTime has replaced
        // that with, say, 45 on a skip.
        previousTrackPlayTime = song.Clip.Length;
        TrackChanged?.Invoke(track, previous);
    }
}
