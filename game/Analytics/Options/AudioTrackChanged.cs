using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>Tells which songs are skipped, and whether anybody hears them.</summary>
public sealed class AudioTrackChanged : Analytic
{
    /// <param name="timePlayed">How long the previous track was played, in seconds.</param>
    public AudioTrackChanged(
        string previousTrack,
        float timePlayed,
        string currentTrack,
        float systemVolume,
        bool systemMuted,
        float gameVolume,
        bool gameMuted
    )
        : base("audio_track_change")
    {
        Add("PreviousTrack", previousTrack);
        Add("TrackTimePlayed", timePlayed);
        Add("CurrentTrack", currentTrack);
        Add("SystemVolume", systemVolume);
        Add("SystemMuted", systemMuted);
        Add("GameVolume", gameVolume);
        Add("GameMuted", gameMuted);
    }
}
