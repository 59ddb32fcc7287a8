/*
 * Turns what the graphics page reports into changes of the quality settings that this class shares
 * with the page. Most handlers hand a small action to ChangeQuality, which runs it and then gives
 * the page the settings again. The game isn't told of these values here: Done finds them later by
 * comparing the settings with the copy in oldQuality.
 */
using System;
using JUXFramework;
using IPage = FOZ.OptionsGraphicsMenu.IListener;

namespace FOZ;

// What the graphics page reports. A single value turns the preset into Custom, so the page is shown the settings again after each.
public partial class Options : IPage
{
    void IPage.QualityPreset(QualityPreset preset) => ChangeQuality(() => quality.Preset = preset);
    /// <summary>
    /// The page sends a position in the platform's list, not a resolution, so it must offer the
    /// choices in the order of this list. The same holds for the refresh rates.
    /// </summary>
    void IPage.Resolution(int value) => ChangeQuality(() => quality.ScreenResolution = Platform.Current.AvailableResolutions[value]);
    void IPage.RefreshRate(int value) => ChangeQuality(() => quality.TargetRefreshRate = Platform.Current.AvailableRefreshRates[value]);
    void IPage.RenderScale(float value) => ChangeQuality(() => quality.RenderScale = value);
    void IPage.FullScreen(bool value) => ChangeQuality(() => quality.FullScreen = value);
    void IPage.TruckLOD(int value) => ChangeQuality(() => quality.TruckLOD = value);
    void IPage.DrawDistance(float value) => ChangeQuality(() => quality.DrawDistance = value);
    /// <summary>
    /// The casts to enums here and below take the page's number as the value of the enum, so the
    /// order of the choices on the page has to match those values.
    /// </summary>
    void IPage.FogQuality(int value) => ChangeQuality(() => quality.FogQuality = (FogQuality)value);
    void IPage.TextureResolution(int value) => ChangeQuality(() => quality.TextureResolution = (TextureResolution)value);
    void IPage.Trees(int value) => ChangeQuality(() => quality.TreeDensity = (TreeDensity)value);
    void IPage.Grass(int value) => ChangeQuality(() => quality.GrassDensity = (GrassDensity)value);
    void IPage.Driver(bool value) => ChangeQuality(() => quality.DisplayDriver = value);
    void IPage.Terrain(int value) => ChangeQuality(() => quality.TerrainQuality = (TerrainQuality)value);
    void IPage.Shader(int value) => ChangeQuality(() => quality.ShaderQuality = (ShaderQuality)value);
    void IPage.Effects(int value) => ChangeQuality(() => quality.EffectsQuality = (EffectsQuality)value);
    void IPage.ShadowQuality(int value) => ChangeQuality(() => quality.ShadowQuality = (ShadowsQuality)value);
    void IPage.ShadowType(int value) => ChangeQuality(() => quality.ShadowType = (ShadowsType)value);
    void IPage.AntiAliasing(int value) => ChangeQuality(() => quality.AntiAliasing = (Antialiasing)value);
    void IPage.ReflectionProbes(bool value) => ChangeQuality(() => quality.RealtimeReflectionProbes = value);
    void IPage.PostProcessingAmbientOcclusion(bool enabled) => ChangeQuality(() => quality.PostProcessingAmbientOcclusion = enabled);
    void IPage.PostProcessingScreenSpaceReflection(bool enabled) => ChangeQuality(() => quality.PostProcessingScreenSpaceReflection = enabled);
    void IPage.PostProcessingEyeAdaption(bool enabled) => ChangeQuality(() => quality.PostProcessingEyeAdaption = enabled);
    void IPage.PostProcessingBloom(bool enabled) => ChangeQuality(() => quality.PostProcessingBloom = enabled);
    void IPage.PostProcessingMotionBlur(bool enabled) => ChangeQuality(() => quality.PostProcessingMotionBlur = enabled);
    void IPage.PostProcessingDepthOfField(bool enabled) => ChangeQuality(() => quality.PostProcessingDepthOfField = enabled);
    void IPage.PostProcessingColorGrading(bool enabled) => ChangeQuality(() => quality.PostProcessingColorGrading = enabled);

    void IPage.DecalDetail(int value) => ChangeQuality(() =>
    {
        // A number outside the table leaves the resolution as it was. ChangeQuality still gives
        // the page the settings afterwards, with the value that was kept.
        if (value >= 0 && value < OptionsGraphicsMenu.DecalResolutions.Length) quality.DecalResolution = OptionsGraphicsMenu.DecalResolutions[value];
    });

    void IPage.PostProcessingAll(QualitySettingsData.AllPostProcessingPreset graphicsPreset) => ChangeQuality(() =>
    {
        // Custom stands for no single state, so there is nothing to write. The return leaves only
        // the lambda, and the page is still set up again.
        if (graphicsPreset == QualitySettingsData.AllPostProcessingPreset.Custom) return;
        // Whatever is neither Custom nor On counts as off for all seven effects.
        bool isOn = graphicsPreset == QualitySettingsData.AllPostProcessingPreset.On;
        quality.PostProcessingAmbientOcclusion = isOn;
        quality.PostProcessingScreenSpaceReflection = isOn;
        quality.PostProcessingEyeAdaption = isOn;
        quality.PostProcessingBloom = isOn;
        quality.PostProcessingMotionBlur = isOn;
        quality.PostProcessingDepthOfField = isOn;
        quality.PostProcessingColorGrading = isOn;
        graphicsMenu!.OnToggleAllPostProcessing(isOn);
    });

    void IPage.RestoreDefaults() => quality.RestoreDefaults();
    /// <summary>
    /// Passes the settings with the values to try, and the copy from the last Done to compare them
    /// with.
    /// </summary>
    void IPage.Benchmark() => optionsListener.Benchmark(quality, oldQuality);
    void IPage.OnCreate(OptionsGraphicsMenu menu) => OnGraphicsMenuCreate(menu);

    /// <summary>
    /// The change has to run first, since the page is then set up from the result. The field
    /// graphicsMenu is assigned only when the page's constructor has returned, so the page must not
    /// report a value from within its constructor.
    /// </summary>
    private void ChangeQuality(Action change)
    {
        change();
        graphicsMenu!.SetupForQualitySettings(quality);
    }
}
