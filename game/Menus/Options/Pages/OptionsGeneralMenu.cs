using System.Collections;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>Language, units, backups, and the ways to the credits and out of the game.</summary>
public class OptionsGeneralMenu : OptionsPage<OptionsGeneralMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsGeneralMenu";

    private const string Metric = "options_units_metric", Imperial = "options_units_imperial";

    public OptionsGeneralMenu(GeneralSettings general, IListener menuListener) : base(AssetPath)
    {
        SetUp(general);
        UI.languages.onValueChanged += menuListener.Languages;
        UI.units.onValueChanged += menuListener.Units;
        UI.unitsDistance.onValueChanged += menuListener.DistanceUnits;
        UI.unitsPower.onValueChanged += menuListener.PowerUnits;
        UI.unitsPressure.onValueChanged += menuListener.PressureUnits;
        UI.credits.Clicked += menuListener.Credits;
        UI.rateGame.Clicked += menuListener.RateGames;
        UI.moreGames.Clicked += menuListener.MoreGames;
        UI.provideFeedback.Clicked += menuListener.DeveloperSettings;
        UI.privacyPolicy.Clicked += menuListener.PrivacyPolicy;
        UI.autosaveToggle.onToggle += menuListener.AutosaveToggled;
        UI.cloudSaveToggle.onToggle += menuListener.CloudSaveToggled;
        UI.uploadCloudSave.Clicked += menuListener.UploadCloudSave;
        UI.restoreBackup.Clicked += menuListener.RestoreBackup;
        Set(UI.title, "options_general");
        SetStates(UI.autosaveToggle, "menu_enabled", "menu_disabled");
        SetStates(UI.cloudSaveToggle, "menu_enabled", "menu_disabled");
        HideDeadEnds();
        menuListener.OnCreate(this);
    }

    public interface IListener
    {
        /// <param name="value">Its place among the supported languages.</param>
        void Languages(int value);
        void Units(int value);
        void DistanceUnits(int value);
        void PowerUnits(int value);
        void PressureUnits(int value);
        void AutosaveToggled(bool value);
        void Credits();
        void RateGames();
        void MoreGames();
        void DeveloperSettings();
        void PrivacyPolicy();
        void RestoreBackup();
        void UploadCloudSave();
        void CloudSaveToggled(bool value);
        void OnCreate(OptionsGeneralMenu menu);
    }

    private OptionsMenuRowList[] SingleUnits => [UI.unitsDistance, UI.unitsPower, UI.unitsPressure];

    public void UpdateUnits(GeneralSettings settings)
    {
        UI.unitsDistance.SetValue((int)settings.Distance, invoke: false);
        UI.unitsPower.SetValue((int)settings.Power, invoke: false);
        UI.unitsPressure.SetValue((int)settings.Pressure, invoke: false);
        UI.StartRoutine(ShowSingleUnitsNextFrame(settings));
    }

    private void SetUp(GeneralSettings general)
    {
        var languages = GeneralSettings.SupportedLanguages;
        UiFont font = UI.languages.listText.Font;
        UI.languages.ListItems = [.. languages.Select((language, index) => new ListItem(InItsFont(language), index))];
        UI.languages.SetValue(languages.ToList().IndexOf(general.CurrentLanguage), invoke: false);

        UI.units.ListItems = Items(Metric, Imperial, "options_units_mixed");
        foreach (var row in SingleUnits) row.ListItems = Items(Metric, Imperial);
        UI.units.SetValue((int)general.SettingsState, invoke: false);
        ShowSingleUnits(general);
        UpdateUnits(general);

        UI.autosaveToggle.ToggleState(general.DoesCloudSave, invoke: false);
        UI.cloudSaveToggle.ToggleState(Context.Current.Get<RemoteStorage>().IsUsingCloudSaves(), invoke: false);

        string InItsFont(SystemLanguage language) => $"<font={Localizer.GetFontName(font, language)}>{LanguageNames.Of(language)}</font>";
    }

    // The game brings no addresses of its own: those rows are there when remote config names one.
    private void HideDeadEnds()
    {
        var links = Context.Current.Get<FirebaseServerPrefs>();
        ShowRow(UI.rateGame, links.GetRateGamesURL().Length > 0);
        ShowRow(UI.moreGames, links.GetMoreGamesURL().Length > 0);
        ShowRow(UI.privacyPolicy, links.GetPrivacyURL().Length > 0);
        ShowRow(UI.provideFeedback, DebugSession.IsAllowed);
    }

    // Not while the list is still handling the press.
    private IEnumerator ShowSingleUnitsNextFrame(GeneralSettings settings)
    {
        yield return null;
        ShowSingleUnits(settings);
    }

    private void ShowSingleUnits(GeneralSettings settings)
    {
        foreach (var row in SingleUnits) ShowRow(row, settings.SettingsState == UnitSettingsState.Mixed);
    }
}
