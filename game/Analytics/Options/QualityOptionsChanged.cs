/*
 * Takes a snapshot of the whole set of graphics settings, whichever of them changed, so two
 * records can be compared field by field. Create it after the new values are stored. Levels with
 * ToString are sent as text; the others keep the type that the settings hold, so changing a
 * property's type changes the shape of its field.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class QualityOptionsChanged : Analytic
{
    public QualityOptionsChanged(QualitySettings quality)
        : base("quality_options_changed")
    {
        Add("qualityPreset", quality.Preset.ToString());
        // Height and width are separate fields, so that each can be used as a number.
        Add("resolutionHeight", quality.ScreenResolution.height);
        Add("resolutionWidth", quality.ScreenResolution.width);
        Add("renderScale", quality.RenderScale);
        Add("shaderQuality", quality.ShaderQuality.ToString());
        Add("textureDetail", quality.TextureResolution.ToString());
        Add("truckDetail", quality.TruckLOD);
        Add("decalQuality", quality.DecalResolution);
        Add("treeDensity", quality.TreeDensity.ToString());
        Add("grassDensity", quality.GrassDensity.ToString());
        Add("displayDriver", quality.DisplayDriver);
        Add("terrainQuality", quality.TerrainQuality.ToString());
        Add("drawDistance", quality.DrawDistance);
        Add("effects", quality.EffectsQuality.ToString());
        Add("fogQuality", quality.FogQuality.ToString());
        Add("shadowType", quality.ShadowType.ToString());
        Add("shadowDistance", quality.ShadowDistance);
        Add("antialiasing", quality.AntiAliasing.ToString());
        // The post-processing effects go out as they are held, one field for each.
        Add("abientOcclusion", quality.PostProcessingAmbientOcclusion);
        Add("screenSpaceReflection", quality.PostProcessingScreenSpaceReflection);
        Add("eyeAdption", quality.PostProcessingEyeAdaption);
        Add("bloom", quality.PostProcessingBloom);
        Add("motionBlur", quality.PostProcessingMotionBlur);
        Add("depthOfField", quality.PostProcessingDepthOfField);
        Add("colorGrading", quality.PostProcessingColorGrading);
    }
}
