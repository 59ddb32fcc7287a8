using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsControlsMenuUI : UI
{
    public UiText title = null!;
    public OptionsMenuRowList controls = null!, wheelProfiles = null!;
    public OptionsMenuRowSlider steeringSensitivity = null!, menuSensitivity = null!;
    public OptionsMenuRowToggle invertYAxis = null!, vibrate = null!;
}
