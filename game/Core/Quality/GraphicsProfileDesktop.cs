using JUXFramework;

namespace FOZ;

/// <summary>What computers start with.</summary>
public class GraphicsProfileDesktop : GraphicsProfileMobileAdvanced
{
    public override string Name => "Desktop";

    public override bool IsPlatformMatch() => !Platform.Current.IsMobile;
    public override bool IsCapabilityMatch() => true;
}
