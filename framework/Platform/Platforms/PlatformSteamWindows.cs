/*
 * Names the Windows platform; its settings come from PlatformSteam.
 */
namespace JUXFramework;

public sealed class PlatformSteamWindows : PlatformSteam
{
    public override string Name => "Steam (Windows)";
}
