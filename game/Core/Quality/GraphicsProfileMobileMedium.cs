/*
 * Derives the third preset from High, whose truck resolution of 1024 and limit of 30 decals pass
 * through unchanged.
 */
namespace FOZ;

/// <summary>The preset that every Android phone manages.</summary>
public class GraphicsProfileMobileMedium : GraphicsProfileMobileHigh
{
    public override string Name => "Medium";
    public override int Priority => 2;

    public override QualitySettingsData GetData()
    {
        var data = base.GetData();
        data.RenderScale = 0.5f;
        data.TextureResolution = TextureResolution.Half;
        data.DrawDistance = 0.5f;
        data.FogQuality = FogQuality.Medium;
        data.ShadowQuality = ShadowsQuality.Medium;
        data.TreeDensity = TreeDensity.Low;
        data.GrassDensity = GrassDensity.Medium;
        data.DecalResolution = 1024;
        return data;
    }

    /// <summary>
    /// Low inherits this answer, so on Android only the priority, 2 against 1, tells the two apart.
    /// </summary>
    public override bool IsCapableAndroid() => true;
}
