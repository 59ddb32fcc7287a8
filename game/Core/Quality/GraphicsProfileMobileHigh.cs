/*
 * Derives the second preset from the top one by lowering render scale, vegetation, decals and
 * truck textures and leaving out the driver.
 */
using EngineLayer;

namespace FOZ;

/// <summary>For phones that are not quite the best.</summary>
public class GraphicsProfileMobileHigh : GraphicsProfileMobileAdvanced
{
    public override string Name => "High";
    public override int Priority => 3;

    public override QualitySettingsData GetData()
    {
        var data = base.GetData();
        data.RenderScale = 0.75f;
        data.DisplayDriver = false;
        data.TreeDensity = TreeDensity.Medium;
        data.GrassDensity = GrassDensity.High;
        data.DecalResolution = 2048;
        data.TruckResolution = 1024;
        data.MaxDecalCount = 30;
        return data;
    }

    /// <summary>
    /// Replaces the base's test of memory and clock speed instead of adding to it.
    /// </summary>
    public override bool IsCapableAndroid() => Quality.Suggested > QualityLevel.Low;
}
