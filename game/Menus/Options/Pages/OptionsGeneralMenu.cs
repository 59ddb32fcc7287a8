using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>Language, units, backups, and the ways to the credits and out of the game.</summary>
public class OptionsGeneralMenu : OptionsPage<GeneralSettings, OptionsGeneralMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsGeneralMenu";

    private readonly IListener menuListener;

    public OptionsGeneralMenu(GeneralSettings general, IListener menuListener)
        : base(AssetPath, "options_general", general, GeneralSettings.Options)
    {
        this.menuListener = menuListener;
        Set(UI.cloudSaveToggle.OnText, "menu_enabled");
        Set(UI.cloudSaveToggle.OffText, "menu_disabled");
        UI.cloudSaveToggle.ToggleState(Context.Current.Get<RemoteStorage>().IsUsingCloudSaves(), invoke: false);
        UI.cloudSaveToggle.onToggle += menuListener.CloudSaveToggled;
        UI.uploadCloudSave.Clicked += menuListener.UploadCloudSave;
        UI.restoreBackup.Clicked += menuListener.RestoreBackup;
        UI.credits.Clicked += menuListener.Credits;
        UI.rateGame.Clicked += menuListener.RateGames;
        UI.moreGames.Clicked += menuListener.MoreGames;
        UI.privacyPolicy.Clicked += menuListener.PrivacyPolicy;
        UI.provideFeedback.Clicked += menuListener.DeveloperSettings;
        HideDeadEnds();
    }

    public interface IListener
    {
        /// <summary>Called when a setting has changed that acts at once.</summary>
        void GeneralChanged();
        void Credits();
        void RateGames();
        void MoreGames();
        void DeveloperSettings();
        void PrivacyPolicy();
        void RestoreBackup();
        void UploadCloudSave();
        void CloudSaveToggled(bool value);
    }

    protected override void ActAtOnce() => menuListener.GeneralChanged();

    // The game has no web addresses of its own, so these rows are only shown when remote config names one.
    private void HideDeadEnds()
    {
        var links = Context.Current.Get<FirebaseServerPrefs>();
        ShowRow(UI.rateGame, links.GetRateGamesURL().Length > 0);
        ShowRow(UI.moreGames, links.GetMoreGamesURL().Length > 0);
        ShowRow(UI.privacyPolicy, links.GetPrivacyURL().Length > 0);
        ShowRow(UI.provideFeedback, DebugSession.IsAllowed);
    }
}
