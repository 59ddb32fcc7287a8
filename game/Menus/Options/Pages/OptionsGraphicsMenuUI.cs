using EngineLayer;
using JUXFramework;

namespace FOZ;

public class OptionsGraphicsMenuUI : UI
{
    public UiText title = null!;
    public ScrollRectSnap scroll = null!;
    public OptionsMenuRowList qualityPreset = null!, resolution = null!, refreshRate = null!, shaderQuality = null!, shadowType = null!;
    public OptionsMenuRowList shadowQuality = null!, textures = null!, truckLOD = null!, decalDetail = null!, terrainLod = null!, treeDensity = null!;
    public OptionsMenuRowList grassDensity = null!, fogQuality = null!, effects = null!, postProcessingAll = null!;
    public OptionsMenuRowSlider renderScale = null!, drawDistance = null!;
    public OptionsMenuRowToggle fullscreen = null!, antiAliasing = null!, reflectionsQuality = null!, displayDriver = null!;
    public OptionsMenuRowToggle postProcessingBloom = null!, postProcessingAmbientOcclusion = null!, postProcessingEyeAdaption = null!;
    public OptionsMenuRowToggle postProcessingScreenSpaceReflection = null!, postProcessingMotionBlur = null!, postProcessingDepthOfField = null!;
    public OptionsMenuRowToggle postProcessingColorGrading = null!;
    public OptionsMenuRowButton restoreDefaults = null!, benchmark = null!;
}
