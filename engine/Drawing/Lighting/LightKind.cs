namespace EngineLayer;

public enum LightKind
{
    /// <summary>From far away along the light's forward axis. The scene's first one casts the long shadows.</summary>
    Sun,
    Point,
    Spot,
}
