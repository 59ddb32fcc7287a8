using EngineLayer;
using JUXFramework;
using JUXFramework.ThreadSafe;

namespace FOZ;

/// <summary>
/// What computers start with: the finest preset, or the lowest where the processor has to draw by itself.
/// </summary>
public class GraphicsProfileDesktop : GraphicsProfileMobileAdvanced
{
    public override string Name => "Desktop";

    public override QualitySettingsData GetData() =>
        Quality.Suggested == QualityLevel.Low
            ? Adapt(new GraphicsProfileMobileLow().GetData(), QualityPreset.Low)
            : Adapt(base.GetData(), QualityPreset.Advanced);

    public override bool IsPlatformMatch() => !Platform.Current.IsMobile && !Application.isEditor;

    public override bool IsCapabilityMatch() => true;

    /// <summary>
    /// The presets are made for phones, which save their battery and have few pixels to show. A computer spends its
    /// time otherwise: always on smooth motion and the sun's shadows, and on the rest as far as the preset goes.
    /// </summary>
    internal static QualitySettingsData Adapt(QualitySettingsData data, QualityPreset preset)
    {
        data.TargetRefreshRate = 60;
        data.ShadowType = ShadowsType.Realtime;
        data.DisplayDriver = true;
        data.RenderScale = preset switch
        {
            QualityPreset.Low => 0.2f,
            QualityPreset.Medium => 0.75f,
            _ => 1f,
        };
        data.ShaderQuality = (ShaderQuality)(preset - QualityPreset.Low);
        data.PostProcessingBloom = data.PostProcessingColorGrading = preset > QualityPreset.Low;
        data.AntiAliasing = preset > QualityPreset.Low ? Antialiasing.On : Antialiasing.Off; // a graphics card hardly feels it
        data.FogQuality = FogQuality.High; // without haze a venue looks bare, and it costs a computer nothing
        data.PostProcessingAmbientOcclusion = data.PostProcessingScreenSpaceReflection = preset > QualityPreset.Medium;
        if (preset != QualityPreset.Low)
            return data;

        // Without grass a venue looks bare, and it costs a computer little.
        data.GrassDensity = GrassDensity.Low;
        data.EffectsQuality = EffectsQuality.Low;
        return data;
    }
}
