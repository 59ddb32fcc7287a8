using EngineLayer;

namespace JUXFramework;

public static class LightExtensions
{
    /// <summary>Copies everything but the position and whether the light is switched on.</summary>
    public static void CopySettingsTo(this SceneLight light, SceneLight target)
    {
        target.Color = light.Color;
        target.LayerMask = light.LayerMask;
        target.Intensity = light.Intensity;
        target.Range = light.Range;
        target.IsForced = light.IsForced;
        target.IsFloodlight = light.IsFloodlight;
        target.CastsShadows = light.CastsShadows;
        target.SpotAngle = light.SpotAngle;
        target.Kind = light.Kind;
    }
}
