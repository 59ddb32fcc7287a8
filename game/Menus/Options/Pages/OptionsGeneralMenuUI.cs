/*
 * Adds to the setting rows the cloud toggle and the buttons that OptionsGeneralMenu connects by
 * itself.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsGeneralMenuUI : OptionsPageUI
{
    public RectPlacement listRegion = null!;
    public OptionsMenuRowToggle cloudSaveToggle = null!;
    public OptionsMenuRowButton uploadCloudSave = null!,
        restoreBackup = null!,
        credits = null!,
        rateGame = null!,
        moreGames = null!;
    public OptionsMenuRowButton privacyPolicy = null!,
        provideFeedback = null!;
}
