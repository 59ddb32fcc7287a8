/*
 * Names the PS4 platform and reports "unknown" as its language code.
 */
namespace JUXFramework;

public sealed class PlatformPS4 : PlatformConsole
{
    public override string Name => "PS4";

    public override string GetLanguageCode() => "unknown";
}
