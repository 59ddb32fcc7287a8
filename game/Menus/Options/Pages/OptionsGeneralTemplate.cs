/*
 * Builds the general page as one list: first the rows of GeneralSettings.Options, then the cloud
 * toggle and the buttons. The order of the calls is the order of the rows.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsGeneralTemplate() : ScreenTemplate<OptionsGeneralMenuUI>(OptionsGeneralMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() =>
        new OptionsGeneralMenu(
            GeneralSettings.CreateFromData(GeneralSettingsData.Factory.Default(0)),
            Nobody<OptionsGeneralMenu.IListener>()
        );

    protected override void Build(RectPlacement screen, OptionsGeneralMenuUI ui)
    {
        var list = screen.Page(out ui.title);
        list.SceneObject.AddComponent<HeldBack>(); // a second press on the way here would otherwise change the language
        var rows = ui.listRegion = list.content;
        // Only these rows go into the array, because OptionsPage pairs it with the option list by
        // index. The rows below have fields of their own.
        ui.options = GeneralSettings.Options.Build(rows);
        ui.cloudSaveToggle = rows.ToggleRow("options_use_cloud");
        ui.uploadCloudSave = rows.ButtonRow("options_upload");
        ui.restoreBackup = rows.ButtonRow("options_restore");
        ui.credits = rows.ButtonRow("options_credits");
        // This row and the three after it are made in any case; OptionsGeneralMenu hides those
        // that lead nowhere.
        ui.rateGame = rows.ButtonRow("options_rate_game");
        ui.moreGames = rows.ButtonRow("options_more_games");
        ui.privacyPolicy = rows.ButtonRow("options_privacy_policy");
        // The field provideFeedback holds the row for the developer settings, and the menu
        // connects it to that call.
        ui.provideFeedback = rows.ButtonRow("options_developer_settings");
    }
}
