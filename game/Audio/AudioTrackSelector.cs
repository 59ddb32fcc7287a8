using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.IoC;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>
/// Follows the music for the whole run: reports each change of the song, and answers the buttons of the pop-up that
/// names it.
/// </summary>
public class AudioTrackSelector : TrackSelectorPopup.IListener
{
    public AudioTrackSelector() => Audio.TrackChanged += OnSongChanged;

    /// <summary>Whether the pop-up may be shown. False while a screen names the song itself.</summary>
    public bool showDropdown { get; private set; } = true;

    private static IAudio Audio => Context.Current.Get<IAudio>();
    private static AnalyticsService Analytics => Context.Current.Get<AnalyticsService>();
    private static IAudioSettings Settings => Context.Current.Get<IAudioSettings>();

    public void ShowDropdownOnSongChange(bool value) => showDropdown = value;

    public void NextTrack() => Audio.PlayNextTrack();

    public void PreviousTrack() => Audio.PlayPreviousTrack();

    public void PausePlay()
    {
        if (Audio.isPlaying)
            Audio.Pause();
        else
            Audio.Unpause();
    }

    private static void OnSongChanged(AudioTrack track, PreviousTrackInfo previousTrack) =>
        Analytics.Raise(
            new AudioTrackChanged(
                previousTrack.Name,
                previousTrack.SecondsPlayed,
                track.TrackName,
                SystemVolumeStandIn.Volume,
                SystemVolumeStandIn.IsMuted,
                Settings.MusicVolume,
                Settings.IsMuted
            )
        );
}
