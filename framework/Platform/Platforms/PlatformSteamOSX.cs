/*
 * Names the macOS platform; its settings come from PlatformSteam.
 */
namespace JUXFramework;

public sealed class PlatformSteamOSX : PlatformSteam
{
    public override string Name => "Steam (OSX Universal)";
}
