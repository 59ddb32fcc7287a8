/*
 * Answers requests of the general, graphics and audio pages. Some lead to another page through
 * Show, some open a link, and others go on to changedListener or the track selector. Changes of
 * general and sound settings are reported at once through Report, with the baselines that the
 * class keeps for Done.
 */
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// Handles what the pages ask for besides the settings, which they write themselves.
public partial class Options : OptionsGeneralMenu.IListener, OptionsGraphicsMenu.IListener, OptionsAudioMenu.IListener
{
    /// <summary>
    /// A property, so the current context is asked at each use.
    /// </summary>
    private static FirebaseServerPrefs Links => Context.Current.Get<FirebaseServerPrefs>();
    private static AudioTrackSelector Tracks => Context.Current.Get<AudioTrackSelector>();

    /// <summary>
    /// The baseline stays as it is, so Done still finds the change and reports it once more.
    /// </summary>
    void OptionsGeneralMenu.IListener.GeneralChanged() => ReportGeneral();

    void OptionsGeneralMenu.IListener.Credits() => Show(MenuType.Credits);

    void OptionsGeneralMenu.IListener.DeveloperSettings() => Show(MenuType.Developer);

    void OptionsGeneralMenu.IListener.RateGames() => Desktop.OpenLink(Links.GetRateGamesURL());

    void OptionsGeneralMenu.IListener.MoreGames() => Desktop.OpenLink(Links.GetMoreGamesURL());

    void OptionsGeneralMenu.IListener.PrivacyPolicy() => Desktop.OpenLink(Links.GetPrivacyURL());

    void OptionsGeneralMenu.IListener.RestoreBackup() => changedListener.OnRestoreBackup();

    void OptionsGeneralMenu.IListener.UploadCloudSave() => changedListener.OnUploadCloudSave();

    void OptionsGeneralMenu.IListener.CloudSaveToggled(bool value) => changedListener.OnCloudSaveToggled(value);

    // The benchmark only tries the quality out. The rest is saved now, because the player doesn't come back to these
    // options.
    void OptionsGraphicsMenu.IListener.Benchmark()
    {
        // Calls the game directly and not through Report, so neither AppliesAndSaves nor
        // changedListener plays a part.
        if (general.HasChanged(oldGeneral))
            game.OnGeneralOptionsChanged(oldGeneral, general);
        if (controls.HasChanged(oldControls))
            game.OnControlOptionsChanged(oldControls, controls);
        optionsListener.Benchmark(quality, oldQuality);
    }

    void OptionsAudioMenu.IListener.AudioChanged() => ReportAudio();

    void OptionsAudioMenu.IListener.PausePlay() => Tracks.PausePlay();

    void OptionsAudioMenu.IListener.NextTrack() => Tracks.NextTrack();

    void OptionsAudioMenu.IListener.PreviousTrack() => Tracks.PreviousTrack();
}
