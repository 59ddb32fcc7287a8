/*
 * Builds the record of the top preset and tells whether a device may start with it. The lower
 * presets derive from this class in a chain, each taking its base's record and overwriting part of
 * it, so a value changed here reaches those below that do not set it again.
 */
using EngineLayer;
using JUXFramework;
using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>The finest preset. Each lower one changes what it must of the one above.</summary>
public class GraphicsProfileMobileAdvanced : GraphicsProfile<QualitySettingsData>
{
    public override string Name => "Advanced";
    public override int Priority => 4;

    public override QualitySettingsData GetData()
    {
        var data = QualitySettingsData.Factory.Default();
        data.RenderScale = 1f;
        data.TargetRefreshRate = 30;
        data.TextureResolution = TextureResolution.Full;
        data.DisplayDriver = true;
        data.DrawDistance = 1f;
        data.FogQuality = FogQuality.High;
        data.EffectsQuality = EffectsQuality.High;
        data.ShadowType = ShadowsType.Soft;
        data.ShadowQuality = ShadowsQuality.High;
        data.FullScreen = true;
        data.TreeDensity = TreeDensity.Full;
        data.GrassDensity = GrassDensity.Full;
        data.TerrainQuality = TerrainQuality.High;
        data.ShaderQuality = ShaderQuality.Advanced;
        data.DecalResolution = 4096;
        data.TruckResolution = 2048;
        data.MaxDecalCount = 100;
        return data;
    }

    public override bool IsPlatformMatch() => Platform.Current.IsMobile && !Application.isEditor;

    public override bool IsCapabilityMatch() => IsCapable(Platform.Current);

    /// <summary>
    /// High and Medium inherit this false, so among the phone presets only Low accepts an iPhone.
    /// </summary>
    public virtual bool IsCapableiPhone() => false;

    /// <summary>
    /// Either figure is enough: 1500 megabytes with 2400 megahertz passes, exactly 2000 of both
    /// does not.
    /// </summary>
    public virtual bool IsCapableAndroid() =>
        DeviceInfo.GraphicsMegabytes > 2000 || DeviceInfo.ProcessorMegahertz > 2000;

    /// <summary>
    /// A platform that is neither of these two gets false.
    /// </summary>
    internal bool IsCapable(IPlatform platform) =>
        platform is PlatformAndroid ? IsCapableAndroid() : platform is PlatformAppleAppStore && IsCapableiPhone();
}
