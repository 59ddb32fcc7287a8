/*
 * Describes the Xbox One, which offers just the display's current mode and a fixed language code.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class PlatformXboxOne : PlatformConsole
{
    public override string Name => "Xbox One";
    public override Resolution[] AvailableResolutions => [CurrentMode];

    public override string GetLanguageCode()
    {
        EngineLog.Warning("Update with accurate values from Xbox SDK");
        return "en_US";
    }
}
