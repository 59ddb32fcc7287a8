namespace EngineLayer;

public enum LightKind
{
    /// <summary>
    /// Shines from far away along the light's forward axis. Only the strongest one in a scene counts.
    /// </summary>
    Sun,
    Point,
    Spot,
}
