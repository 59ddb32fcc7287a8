using JUXFramework;
using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>What computers start with.</summary>
public class GraphicsProfileDesktop : GraphicsProfileMobileAdvanced
{
    public override string Name => "Desktop";

    public override QualitySettingsData GetData()
    {
        var data = base.GetData();
        data.TargetRefreshRate = 60; // 30 saves a phone's battery, and looks it
        data.PostProcessingAmbientOcclusion = true;
        data.PostProcessingScreenSpaceReflection = true;
        data.PostProcessingBloom = true;
        data.PostProcessingColorGrading = true;
        data.AntiAliasing = Antialiasing.On;
        return data;
    }

    public override bool IsPlatformMatch() => !Platform.Current.IsMobile && !Application.isEditor;
    public override bool IsCapabilityMatch() => true;
}
