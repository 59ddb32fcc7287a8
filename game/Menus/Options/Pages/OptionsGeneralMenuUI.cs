using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsGeneralMenuUI : UI
{
    public UiText title = null!;
    public RectPlacement listRegion = null!;
    public OptionsMenuRowList languages = null!, units = null!, unitsDistance = null!, unitsPower = null!, unitsPressure = null!;
    public OptionsMenuRowToggle autosaveToggle = null!, cloudSaveToggle = null!;
    public OptionsMenuRowButton uploadCloudSave = null!, restoreBackup = null!, credits = null!, rateGame = null!, moreGames = null!;
    public OptionsMenuRowButton privacyPolicy = null!, provideFeedback = null!;
}
