namespace EngineLayer;

/// <summary>Where particles begin, and which way they set out.</summary>
public enum ParticleShape
{
    /// <summary>Anywhere in a ball, away from its middle.</summary>
    Sphere,

    /// <summary>Anywhere in a box, along the emitter's forward axis.</summary>
    Box,
}
