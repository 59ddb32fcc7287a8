/*
 * Shows the control settings through OptionsPage alone, with ControlsSettings.Options describing
 * the rows.
 */
namespace FOZ;

public class OptionsControlsMenu(ControlsSettings controls)
    : OptionsPage<ControlsSettings, OptionsControlsMenuUI>(
        AssetPath,
        "options_controls",
        controls,
        ControlsSettings.Options
    )
{
    public const string AssetPath = "UI/Options/OptionsControlsMenu";
}
