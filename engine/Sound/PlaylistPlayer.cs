using System;
using System.Collections.Generic;

namespace EngineLayer;

public enum PlaylistState
{
    Stopped,
    Playing,
    Paused,
    Crossfading,
}

/// <summary>
/// Plays music: songs follow one another by themselves, and one that is asked for fades in while the last one fades
/// out.
/// </summary>
public sealed class PlaylistPlayer
{
    private static readonly List<PlaylistPlayer> players = [];
    private static readonly SeededRandom random = new((uint)Environment.TickCount);

    private readonly List<Playlist> playlists = [];
    private readonly SoundSettings settings = new() { Bus = SoundMixer.MusicBus };
    private readonly float volume = 1f;
    private SoundPlay? current,
        leaving;
    private float presence = 1f;
    private bool isPaused;

    public Playlist? Playlist { get; private set; }
    public Song? Song { get; private set; }

    /// <summary>The position in the current song, in seconds.</summary>
    public float Time => current?.Time ?? 0f;

    /// <summary>How long one song fades into another, in seconds.</summary>
    public float CrossfadeTime { get; init; } = 1f;

    /// <summary>The volume of all songs, beside what the player has chosen for music.</summary>
    public float Volume
    {
        get => volume;
        init => settings.Volume = volume = value;
    }

    /// <summary>1, or less where music has to step back behind other sounds. It does so within a second.</summary>
    public float Presence { get; set; } = 1f;

    public PlaylistState State =>
        current is null ? PlaylistState.Stopped
        : isPaused ? PlaylistState.Paused
        : leaving is not null ? PlaylistState.Crossfading
        : PlaylistState.Playing;

    /// <summary>Raised when a song begins, for whatever reason.</summary>
    public event Action<Song>? SongChanged;

    public PlaylistPlayer(params IEnumerable<Playlist> playlists)
    {
        this.playlists.AddRange(playlists);
        players.Add(this);
    }

    /// <summary>Changes to a playlist and starts its first song.</summary>
    /// <returns>False when there is none of this name or it is empty.</returns>
    public bool ChangePlaylist(string name)
    {
        if (!ChoosePlaylist(name))
            return false;
        Begin(Playlist!.Songs[0], isFaded: true);
        return true;
    }

    /// <summary>Changes to a playlist without starting anything: the next song is taken from it.</summary>
    public bool ChoosePlaylist(string name)
    {
        var found = playlists.Find(p => p.Name == name);
        if (found is null || found.Songs.Count == 0)
        {
            EngineLog.Warning($"The playlist \"{name}\" is missing or empty.");
            return false;
        }
        if (found.IsShuffled && found != Playlist)
            found.Shuffle(random);
        Playlist = found;
        return true;
    }

    /// <summary>Plays a song of the present playlist.</summary>
    /// <returns>False when it has none of this name.</returns>
    public bool PlaySong(string name)
    {
        if (Playlist is not null)
        {
            foreach (var song in Playlist.Songs)
            {
                if (song.Name != name)
                    continue;
                Begin(song, isFaded: true);
                return true;
            }
        }
        EngineLog.Warning($"There is no song \"{name}\" in the playlist \"{Playlist?.Name}\".");
        return false;
    }

    public void PlayNext() => Follow(isFaded: true);

    /// <summary>Plays any song but the current one, if there is another.</summary>
    public void PlayRandom()
    {
        if (Playlist is null)
            return;
        int now = IndexOfSong(),
            chosen = random.Next(0, Playlist.Songs.Count);
        if (chosen == now)
            chosen = (chosen + 1) % Playlist.Songs.Count;
        Begin(Playlist.Songs[chosen], isFaded: true);
    }

    public void Pause()
    {
        if (current is null)
            return;
        isPaused = true;
        current.Pause();
        leaving?.Pause();
    }

    /// <returns>Whether music that was paused goes on.</returns>
    public bool Resume()
    {
        if (!isPaused)
            return false;
        isPaused = false;
        current?.Resume();
        leaving?.Resume();
        return true;
    }

    public void Stop()
    {
        current?.Stop();
        leaving?.Stop();
        current = null;
        leaving = null;
        Song = null;
        isPaused = false;
    }

    internal static void AdvanceAll()
    {
        for (int i = 0; i < players.Count; i++)
        {
            // Handlers of a song's change may throw.
            try
            {
                players[i].Advance();
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        }
    }

    internal static void Reset() => players.Clear();

    private void Advance()
    {
        presence = Numbers.MoveTowards(presence, Presence, Clock.UnscaledDelta);
        settings.Volume = volume * presence;
        if (current is null || isPaused)
            return;
        if (leaving is not null)
        {
            float step = CrossfadeTime > 0f ? Clock.UnscaledDelta / CrossfadeTime : 1f;
            current.Fade = MathF.Min(1f, current.Fade + step);
            leaving.Fade = MathF.Max(0f, leaving.Fade - step);
            if (leaving.Fade == 0f || !leaving.keepWaiting)
            {
                leaving.Stop();
                leaving = null;
                current.Fade = 1f;
            }
        }
        if (!current.keepWaiting)
            Follow(isFaded: false);
    }

    private void Follow(bool isFaded)
    {
        if (Playlist is null)
            return;
        int next = (IndexOfSong() + 1) % Playlist.Songs.Count;
        if (next == 0 && Playlist.IsShuffled)
            Playlist.Shuffle(random);
        Begin(Playlist.Songs[next], isFaded);
    }

    private void Begin(Song song, bool isFaded)
    {
        if (isFaded && current is { IsPlaying: true, Time: 0f })
        {
            current.Stop(); // nothing of it was heard yet: what it took over from goes on fading
        }
        else
        {
            leaving?.Stop();
            leaving = isFaded && current is { IsPlaying: true } ? current : null;
            if (leaving is null)
                current?.Stop();
        }
        current = SoundMixer.Play(song.Clip, settings);
        current.Fade = leaving is null ? 1f : 0f;
        Song = song;
        isPaused = false;
        SongChanged?.Invoke(song);
    }

    private int IndexOfSong()
    {
        for (int i = 0; i < Playlist!.Songs.Count; i++)
            if (Playlist.Songs[i] == Song)
                return i;
        return -1;
    }
}
