using EngineLayer;
using FOZ.Content.Sounds.Music;

namespace FOZ.App;

/// <summary>Plays the band's songs, from one place to the next.</summary>
internal sealed class Jukebox : Component
{
    private static Jukebox? current;

    private readonly PlaylistPlayer player = new(GameMusic.Playlists());

    /// <summary>Goes over to another playlist; one that is playing plays on.</summary>
    public static void Play(string playlist)
    {
        if (!current.Exists())
        {
            current = new SceneObject("Jukebox").AddComponent<Jukebox>();
            SceneList.Keep(current.SceneObject);
        }
        current.player.Resume();
        if (current.player.Playlist?.Name != playlist) current.player.ChangePlaylist(playlist);
    }

    public static void Pause()
    {
        if (current.Exists()) current.player.Pause();
    }

    public static void Resume()
    {
        if (current.Exists()) current.player.Resume();
    }
}
