/*
 * Holds the parts that OptionsDeveloperTemplate builds and OptionsDeveloperMenu connects.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

public class DeveloperSettingsUI : UI
{
    public UiText title = null!;
    public UiButton backButton = null!;
    public OptionsMenuRowButton openConsole = null!,
        openDebugMenu = null!;
}
