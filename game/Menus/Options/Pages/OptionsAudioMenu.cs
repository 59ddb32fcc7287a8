/*
 * Joins the audio settings to a music player. OptionsPage handles the volume rows, while the
 * player's buttons go straight to the listener and the display follows the events of IAudio. Those
 * events are taken in the constructor and given back in OnDestroy.
 */
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// The volumes, and a player for the music. While it shows, the pop-up that names each song stays away.
/// </summary>
public class OptionsAudioMenu : OptionsPage<AudioSettings, OptionsAudioMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsAudioMenu";

    private readonly IListener menuListener;
    private readonly IAudio music = Context.Current.Get<IAudio>();
    private readonly AudioTrackSelector selector = Context.Current.Get<AudioTrackSelector>();

    public OptionsAudioMenu(AudioSettings audio, IListener menuListener)
        : base(AssetPath, "options_audio", audio, AudioSettings.Options)
    {
        // Set only after the base constructor has run. That is early enough, because showing the
        // values there reports no change and so doesn't reach ActAtOnce.
        this.menuListener = menuListener;
        UI.trackSelection.pausePlayButton.Clicked += menuListener.PausePlay;
        UI.trackSelection.prevTrackButton.Clicked += menuListener.PreviousTrack;
        UI.trackSelection.nextTrackButton.Clicked += menuListener.NextTrack;
        music.TrackChanged += OnTrackChanged;
        music.PausePlayEvent += OnPausePlay;
        // The events tell only of later changes, so the present state is read once here.
        OnPausePlay(music.isPlaying);
        // Goes past SetTrack of this class, which would show a paused song as playing.
        UI.trackSelection.SetTrack(music.GetCurrentTrack());
    }

    public interface IListener
    {
        /// <summary>Called for each change, also while a slider is being moved.</summary>
        void AudioChanged();
        void PausePlay();
        void NextTrack();
        void PreviousTrack();
    }

    /// <summary>Shows a song that has begun.</summary>
    internal void SetTrack(AudioTrack track)
    {
        UI.trackSelection.SetTrack(track);
        OnPausePlay(playing: true);
    }

    protected override void ActAtOnce() => menuListener.AudioChanged();

    protected override void OnSetActive(bool active) => selector.ShowDropdownOnSongChange(!active);

    protected override void OnDestroy()
    {
        // The page may be destroyed while it shows, and the pop-up would then stay switched off.
        selector.ShowDropdownOnSongChange(true);
        // Without this, the audio object would go on calling a destroyed page.
        music.TrackChanged -= OnTrackChanged;
        music.PausePlayEvent -= OnPausePlay;
        base.OnDestroy();
    }

    private void OnTrackChanged(AudioTrack track, PreviousTrackInfo previous) => SetTrack(track);

    private void OnPausePlay(bool playing) => UI.trackSelection.SetPausePlayState(playing);
}
