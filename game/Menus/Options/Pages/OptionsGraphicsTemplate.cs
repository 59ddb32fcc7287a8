using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class OptionsGraphicsTemplate() : ScreenTemplate<OptionsGraphicsMenuUI>(OptionsGraphicsMenu.AssetPath)
{
    protected override int Order => OptionsLayout.PageOrder;

    public override IMenu Sample() => new OptionsGraphicsMenu(QualitySettings.CreateTemp(), Nobody<OptionsGraphicsMenu.IListener>());

    protected override void Build(RectPlacement screen, OptionsGraphicsMenuUI ui)
    {
        ui.scroll = screen.Page(out ui.title);
        var rows = ui.scroll.content;
        ui.qualityPreset = rows.ListRow("options_quality_preset");
        ui.fullscreen = rows.ToggleRow("options_fullscreen");
        ui.resolution = rows.ListRow("options_resolution");
        ui.refreshRate = rows.ListRow("options_refreshrate");
        ui.renderScale = rows.SliderRow("options_renderscale");
        ui.antiAliasing = rows.ToggleRow("options_antialiasing");
        ui.shaderQuality = rows.ListRow("options_shader_quality");
        ui.shadowType = rows.ListRow("options_shadow_type");
        ui.shadowQuality = rows.ListRow("options_shadow_distance");
        ui.reflectionsQuality = rows.ToggleRow("options_reflection_quality");
        ui.textures = rows.ListRow("options_textures");
        ui.truckLOD = rows.ListRow("options_truckdetail");
        ui.decalDetail = rows.ListRow("options_decal_detail");
        ui.displayDriver = rows.ToggleRow("options_display_driver");
        ui.drawDistance = rows.SliderRow("options_draw_distance", min: 0.3f);
        ui.terrainLod = rows.ListRow("options_terrain");
        ui.treeDensity = rows.ListRow("options_trees");
        ui.grassDensity = rows.ListRow("options_grass");
        ui.fogQuality = rows.ListRow("options_fog_quality");
        ui.effects = rows.ListRow("options_effects");
        ui.postProcessingAll = rows.ListRow("options_post_processing");
        ui.postProcessingBloom = rows.ToggleRow("options_post_processing_bloom");
        ui.postProcessingAmbientOcclusion = rows.ToggleRow("options_post_processing_ambient_occlusion");
        ui.postProcessingEyeAdaption = rows.ToggleRow("options_post_processing_eye_adaption");
        ui.postProcessingScreenSpaceReflection = rows.ToggleRow("options_post_processing_screen_reflection");
        ui.postProcessingMotionBlur = rows.ToggleRow("options_post_processing_motion_blur");
        ui.postProcessingDepthOfField = rows.ToggleRow("options_post_processing_depth_of_field");
        ui.postProcessingColorGrading = rows.ToggleRow("options_post_processing_color_grading");
        ui.restoreDefaults = rows.ButtonRow("options_restore_defaults");
        ui.benchmark = rows.ButtonRow("menu_benchmark");
    }
}
