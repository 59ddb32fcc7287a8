using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>The volumes, and a player for the music. While it shows, the pop-up that names each song stays away.</summary>
public class OptionsAudioMenu : OptionsPage<OptionsAudioMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsAudioMenu";

    private readonly IAudio music = Context.Current.Get<IAudio>();
    private readonly AudioTrackSelector selector = Context.Current.Get<AudioTrackSelector>();

    public OptionsAudioMenu(AudioSettings audio, IListener menuListener) : base(AssetPath)
    {
        UI.mute.ToggleState(audio.IsMuted, invoke: false);
        UI.sound.SetSliderValue(audio.SfxVolume, invoke: false);
        UI.music.SetSliderValue(audio.MusicVolume, invoke: false);
        UI.mute.onToggle += menuListener.Mute;
        UI.sound.onValueChanged += menuListener.Sound;
        UI.music.onValueChanged += menuListener.Music;
        UI.trackSelection.pausePlayButton.Clicked += menuListener.PausePlay;
        UI.trackSelection.prevTrackButton.Clicked += menuListener.PreviousTrack;
        UI.trackSelection.nextTrackButton.Clicked += menuListener.NextTrack;
        Set(UI.title, "options_audio");
        SetStates(UI.mute, "options_on", "options_off");
        menuListener.OnCreate(this);

        music.TrackChanged += OnTrackChanged;
        music.PausePlayEvent += OnPausePlay;
        OnPausePlay(music.isPlaying);
        UI.trackSelection.SetTrack(music.GetCurrentTrack());
    }

    public interface IListener
    {
        void Mute(bool value);
        void Sound(float value);
        void Music(float value);
        void OnCreate(OptionsAudioMenu menu);
        void PausePlay();
        void NextTrack();
        void PreviousTrack();
    }

    protected override void OnSetActive(bool active) => selector.ShowDropdownOnSongChange(!active);

    protected override void OnDestroy()
    {
        selector.ShowDropdownOnSongChange(true);
        music.TrackChanged -= OnTrackChanged;
        music.PausePlayEvent -= OnPausePlay;
        base.OnDestroy();
    }

    private void OnTrackChanged(AudioTrack track, PreviousTrackInfo previous)
    {
        UI.trackSelection.SetTrack(track);
        OnPausePlay(playing: true);
    }

    private void OnPausePlay(bool playing) => UI.trackSelection.SetPausePlayState(playing);
}
