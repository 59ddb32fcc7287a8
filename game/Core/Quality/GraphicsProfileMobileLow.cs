/*
 * Derives the lowest preset from Medium, so the half-size textures and shorter draw distance set
 * there hold here too.
 */
namespace FOZ;

/// <summary>The preset that every phone manages.</summary>
public class GraphicsProfileMobileLow : GraphicsProfileMobileMedium
{
    public override string Name => "Low";
    public override int Priority => 1;

    public override QualitySettingsData GetData()
    {
        var data = base.GetData();
        data.RenderScale = 0.2f;
        data.FogQuality = FogQuality.Off;
        data.EffectsQuality = EffectsQuality.Off;
        data.ShadowType = ShadowsType.Hard;
        data.ShadowQuality = ShadowsQuality.Low;
        // The coarser truck model.
        data.TruckLOD = 1;
        data.GrassDensity = GrassDensity.None;
        return data;
    }

    /// <summary>
    /// Android needs no override here, since Medium already answers true.
    /// </summary>
    public override bool IsCapableiPhone() => true;
}
