using System;
using System.Linq;
using JUXFramework;
using AllPostProcessingPreset = FOZ.QualitySettingsData.AllPostProcessingPreset;

namespace FOZ;

/// <summary>Shows the quality settings, and never changes them: a row that is set from them reports nothing.</summary>
public partial class OptionsGraphicsMenu : OptionsPage<OptionsGraphicsMenuUI>
{
    public const string AssetPath = "UI/Options/OptionsGraphicsMenu";

    /// <summary>In pixels, by the value of the row for decals.</summary>
    internal static readonly int[] DecalResolutions = [1024, 2048, 4096];

    private const string Off = "options_off", Low = "options_low", Medium = "options_medium", High = "options_high";

    private readonly IListener menuListener;

    public OptionsGraphicsMenu(QualitySettings quality, IListener menuListener) : base(AssetPath)
    {
        this.menuListener = menuListener;
        SetupListItems();
        SetupForQualitySettings(quality);
        AttachRows();
        UI.restoreDefaults.Clicked += () =>
        {
            menuListener.RestoreDefaults();
            SetupListItems();
            SetupForQualitySettings(quality);
        };
        Set(UI.title, "options_graphics");
        SetStates(UI.fullscreen, "options_fullscreen", "options_windowed");
        SetStates(UI.displayDriver, "options_on", Off);
        SetStates(UI.antiAliasing, "options_on", Off);
        SetStates(UI.reflectionsQuality, High, Low);
        menuListener.OnCreate(this);
    }

    private static bool IsMobile => Platform.Current.IsMobile;

    private OptionsMenuRowToggle[] EffectToggles =>
    [
        UI.postProcessingBloom, UI.postProcessingAmbientOcclusion, UI.postProcessingEyeAdaption, UI.postProcessingScreenSpaceReflection,
        UI.postProcessingMotionBlur, UI.postProcessingDepthOfField, UI.postProcessingColorGrading,
    ];

    public void SetupListItems()
    {
        UI.qualityPreset.ListItems = Items(Enum.GetNames<QualityPreset>().Select(name => new LanguageKey("quality_preset_" + name.ToLowerInvariant())));
        UI.refreshRate.ListItems = Items(Platform.Current.AvailableRefreshRates.Select(rate => new LanguageKey("number", rate)));
        UI.truckLOD.ListItems = Items(High, Low);
        UI.shaderQuality.ListItems = Items(Low, Medium, High, "options_advanced");
        UI.decalDetail.ListItems = UI.terrainLod.ListItems = UI.shadowQuality.ListItems = Items(Low, Medium, High);
        UI.textures.ListItems = Items("options_quarter", "options_half", "options_full");
        UI.fogQuality.ListItems = IsMobile ? Items(Off, Medium) : Items(Off, Medium, High);
        UI.treeDensity.ListItems = UI.grassDensity.ListItems = Items(Off, Low, Medium, High, "options_full");
        UI.effects.ListItems = Items(Off, Low, High);
        UI.shadowType.ListItems =
        [
            .. Enum.GetValues<ShadowsType>().Where(type => !IsMobile || type != ShadowsType.Realtime)
                .Select(type => new ListItemLocalized("options_" + type.ToString().ToLowerInvariant(), (int)type, Localizer)),
        ];
    }

    public void SetupForQualitySettings(QualitySettings quality)
    {
        Select(UI.qualityPreset, (int)quality.Preset);
        ShowScreenRows(quality);
        Select(UI.treeDensity, (int)quality.TreeDensity);
        Select(UI.grassDensity, (int)quality.GrassDensity);
        Switch(UI.displayDriver, quality.DisplayDriver);
        if (Array.IndexOf(DecalResolutions, quality.DecalResolution) is >= 0 and var detail) Select(UI.decalDetail, detail);
        Select(UI.terrainLod, (int)quality.TerrainQuality);
        Select(UI.truckLOD, quality.TruckLOD);
        Select(UI.shaderQuality, (int)quality.ShaderQuality);
        Select(UI.textures, (int)quality.TextureResolution);
        Select(UI.fogQuality, (int)quality.FogQuality);
        UI.drawDistance.SetSliderValue(quality.DrawDistance, invoke: false);
        Select(UI.effects, (int)quality.EffectsQuality);
        Select(UI.shadowQuality, (int)quality.ShadowQuality);
        ShowRow(UI.shadowQuality, quality.ShadowType != ShadowsType.Off);
        Select(UI.shadowType, (int)quality.ShadowType);
        Switch(UI.reflectionsQuality, quality.RealtimeReflectionProbes);
        Switch(UI.antiAliasing, quality.AntiAliasing == Antialiasing.On);
        ShowEffectRows(quality);
    }

    public void UpdatePostProcessingPresetValue()
    {
        var toggles = EffectToggles;
        bool isMixed = toggles.DistinctBy(toggle => toggle.Toggled).Count() > 1;
        UI.postProcessingAll.ListItems = isMixed ? Items("options_on", Off, "options_custom") : Items("options_on", Off);
        var summary = isMixed ? AllPostProcessingPreset.Custom : toggles[0].Toggled ? AllPostProcessingPreset.On : AllPostProcessingPreset.Off;
        Select(UI.postProcessingAll, (int)summary);
    }

    /// <summary>Each toggle that changes reports it.</summary>
    public void OnToggleAllPostProcessing(bool enabled)
    {
        foreach (var toggle in EffectToggles) toggle.ToggleState(enabled, invoke: true);
    }

    public void DisableMenuBenchmark() => ShowRow(UI.benchmark, false);

    private static void Select(OptionsMenuRowList row, int value) => row.SetValue(value, invoke: false);
    private static void Switch(OptionsMenuRowToggle row, bool isOn) => row.ToggleState(isOn, invoke: false);

    private void ShowScreenRows(QualitySettings quality)
    {
        var sizes = Platform.Current.AvailableResolutions;
        bool offersSizes = !IsMobile && sizes.Length > 1;
        ShowRow(UI.resolution, offersSizes);
        if (offersSizes)
        {
            UI.resolution.ListItems = [.. sizes.Select((size, index) => new ListItem($"{size.width}x{size.height}", index))];
            var chosen = quality.ScreenResolution;
            Select(UI.resolution, Array.FindLastIndex(sizes, size => size.width == chosen.width && size.height == chosen.height));
        }
        ShowRow(UI.refreshRate, !IsMobile);
        Select(UI.refreshRate, Array.IndexOf(Platform.Current.AvailableRefreshRates, quality.TargetRefreshRate));
        UI.renderScale.SetSliderValue(quality.RenderScale, invoke: false);
        Switch(UI.fullscreen, quality.FullScreen);
    }

    private void ShowEffectRows(QualitySettings quality)
    {
        Switch(UI.postProcessingBloom, quality.PostProcessingBloom);
        Switch(UI.postProcessingAmbientOcclusion, quality.PostProcessingAmbientOcclusion);
        Switch(UI.postProcessingEyeAdaption, quality.PostProcessingEyeAdaption);
        Switch(UI.postProcessingScreenSpaceReflection, quality.PostProcessingScreenSpaceReflection);
        Switch(UI.postProcessingMotionBlur, quality.PostProcessingMotionBlur);
        Switch(UI.postProcessingDepthOfField, quality.PostProcessingDepthOfField);
        Switch(UI.postProcessingColorGrading, quality.PostProcessingColorGrading);
        UpdatePostProcessingPresetValue();
        OptionsMenuRowComponent[] costly =
            [UI.postProcessingAll, UI.postProcessingAmbientOcclusion, UI.postProcessingEyeAdaption, UI.postProcessingScreenSpaceReflection];
        foreach (var row in costly) ShowRow(row, !IsMobile);
    }

    private void AttachRows()
    {
        UI.qualityPreset.onValueChanged += value => menuListener.QualityPreset((QualityPreset)value);
        UI.resolution.onValueChanged += menuListener.Resolution;
        UI.refreshRate.onValueChanged += menuListener.RefreshRate;
        UI.renderScale.onValueChanged += menuListener.RenderScale;
        UI.fullscreen.onToggle += menuListener.FullScreen;
        UI.truckLOD.onValueChanged += menuListener.TruckLOD;
        UI.shaderQuality.onValueChanged += menuListener.Shader;
        UI.decalDetail.onValueChanged += menuListener.DecalDetail;
        UI.textures.onValueChanged += menuListener.TextureResolution;
        UI.drawDistance.onValueChanged += menuListener.DrawDistance;
        UI.fogQuality.onValueChanged += menuListener.FogQuality;
        UI.treeDensity.onValueChanged += menuListener.Trees;
        UI.grassDensity.onValueChanged += menuListener.Grass;
        UI.displayDriver.onToggle += menuListener.Driver;
        UI.terrainLod.onValueChanged += menuListener.Terrain;
        UI.effects.onValueChanged += menuListener.Effects;
        UI.shadowType.onValueChanged += value =>
        {
            menuListener.ShadowType(value);
            ShowRow(UI.shadowQuality, value != (int)ShadowsType.Off);
        };
        UI.shadowQuality.onValueChanged += menuListener.ShadowQuality;
        UI.antiAliasing.onToggle += isOn => menuListener.AntiAliasing((int)(isOn ? Antialiasing.On : Antialiasing.Off));
        UI.reflectionsQuality.onToggle += menuListener.ReflectionProbes;
        UI.postProcessingAll.onValueChanged += value => menuListener.PostProcessingAll((AllPostProcessingPreset)value);
        UI.postProcessingBloom.onToggle += menuListener.PostProcessingBloom;
        UI.postProcessingAmbientOcclusion.onToggle += menuListener.PostProcessingAmbientOcclusion;
        UI.postProcessingEyeAdaption.onToggle += menuListener.PostProcessingEyeAdaption;
        UI.postProcessingScreenSpaceReflection.onToggle += menuListener.PostProcessingScreenSpaceReflection;
        UI.postProcessingMotionBlur.onToggle += menuListener.PostProcessingMotionBlur;
        UI.postProcessingDepthOfField.onToggle += menuListener.PostProcessingDepthOfField;
        UI.postProcessingColorGrading.onToggle += menuListener.PostProcessingColorGrading;
        UI.benchmark.Clicked += menuListener.Benchmark;
    }
}
