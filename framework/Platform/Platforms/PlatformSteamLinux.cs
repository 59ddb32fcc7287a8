/*
 * Names the Linux platform, also chosen on unrecognized operating systems.
 */
namespace JUXFramework;

public sealed class PlatformSteamLinux : PlatformSteam
{
    public override string Name => "Steam (Linux)";
}
