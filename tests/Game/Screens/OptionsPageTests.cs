using System.Collections.Generic;
using System.Linq;
using FOZ.SelfTest;
using FOZ.UnitTests.Records;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Screens;

/// <summary>The lines of the options, each stepped on as by the arrow keys, with what that changes in the record that is saved.</summary>
public sealed class OptionsPageTests : GameTest
{
    private const string General = """
        options_auto_cloud_save: DoesCloudSave
        options_units_pressure: PressureUnits
        options_units_power: PowerUnits
        options_units_distance: DistanceUnits
        options_units: 4 settings
        options_language: Language
        """;
    private const string Graphics = """
        options_post_processing_color_grading: PostProcessingColorGrading
        options_post_processing_depth_of_field: PostProcessingDepthOfField
        options_post_processing_motion_blur: PostProcessingMotionBlur
        options_post_processing_screen_reflection: PostProcessingScreenSpaceReflection
        options_post_processing_eye_adaption: PostProcessingEyeAdaption
        options_post_processing_ambient_occlusion: PostProcessingAmbientOcclusion
        options_post_processing_bloom: PostProcessingBloom
        options_post_processing: 7 settings
        options_effects: EffectsQuality
        options_fog_quality: FogQuality
        options_grass: GrassDensity
        options_trees: TreeDensity
        options_terrain: TerrainQuality
        options_draw_distance: DrawDistance
        options_display_driver: DisplayDriver
        options_decal_detail: DecalResolution
        options_truckdetail: TruckLOD
        options_textures: TextureResolution
        options_reflection_quality: RealtimeReflectionProbes
        options_shadow_distance: ShadowQuality
        options_shadow_type: ShadowType
        options_shader_quality: ShaderQuality
        options_antialiasing: AntiAliasing
        options_renderscale: RenderScale
        options_refreshrate: TargetRefreshRate
        options_fullscreen: FullScreen
        options_quality_preset: QualityPreset
        """;
    private const string Controls = """
        options_invert_y_menu: InvertYAxis
        options_sensitivity_menu: MenuSensitivity
        options_sensitivity: SteeringSensitivity
        """;
    private const string Audio = """
        options_music: MusicVolume
        options_sound: SfxVolume
        options_mute: Mute
        """;

    [Fact]
    public void EachLineChangesWhatItNamesAndShowsIt()
    {
        ScreenStage.Prepare();
        var general = new GeneralSettingsData
        {
            Language = SystemLanguage.English, SettingsState = UnitSettingsState.Mixed, DistanceUnits = DistanceUnitSystem.Metric,
            PowerUnits = PowerUnitSystem.Metric, PressureUnits = PressureUnitSystem.Metric,
        };
        Assert.Equal(General, Step(new OptionsGeneralMenu(GeneralSettings.CreateFromData(general), ScreenTemplate.Nobody<OptionsGeneralMenu.IListener>()), general));
        var audio = new AudioSettingsData { MusicVolume = 0.5f, SfxVolume = 0.5f };
        Assert.Equal(Audio, Step(new OptionsAudioMenu(new AudioSettings(audio), ScreenTemplate.Nobody<OptionsAudioMenu.IListener>()), audio));
        var controls = new ControlsSettingsData { MenuSensitivity = 0.5f, SteeringSensitivity = 0.5f };
        Assert.Equal(Controls, Step(new OptionsControlsMenu(new ControlsSettings(controls)), controls));
        var quality = (QualitySettingsData)QualitySettings.QualityPresetAutomatic.Clone();
        quality.QualityPreset = QualityPreset.Custom;
        var settings = QualitySettings.CreateFromData(quality);
        settings.PostProcessingAll = QualitySettingsData.AllPostProcessingPreset.Off;
        Assert.Equal(Graphics, Step(new OptionsGraphicsMenu(settings, ScreenTemplate.Nobody<OptionsGraphicsMenu.IListener>()), quality));
    }

    /// <summary>From the last line up, since the first ones change others.</summary>
    /// <returns>For each line that is shown the members that it has changed.</returns>
    private static string Step(IMenu page, object record)
    {
        var lines = new List<string>();
        foreach (var row in page.rectTransform.GetComponentInChildren<OptionsPageUI>()!.options.Where(row => row.SceneObject.Active).Reverse())
        {
            string[] before = Values(), names = [.. RecordSample.Members(record.GetType()).Select(member => member.Name)];
            string shown = Shown(row);
            row.MoveRight();
            if (Values().SequenceEqual(before)) row.MoveLeft(); // it was at the end
            string[] after = Values(), changed = [.. names.Where((_, i) => before[i] != after[i])];
            lines.Add($"{row.Name}: {(changed is [var only] ? only : $"{changed.Length} settings")}{(shown == Shown(row) ? ", which it doesn't show" : "")}");
        }

        page.Destroy();
        return string.Join('\n', lines);

        string[] Values() => [.. RecordSample.Members(record.GetType()).Select(member => RecordSample.Tell(member.GetValue(record)))];
    }

    private static string Shown(OptionsMenuRowComponent row) => row switch
    {
        OptionsMenuRowList list => list.listText.Text,
        OptionsMenuRowToggle toggle => toggle.Toggled.ToString(),
        OptionsMenuRowSlider slider => slider.slider.Value.ToString(null, null),
        _ => "",
    };
}
