using System.Numerics;

namespace EngineLayer;

/// <summary>How a particle begins that the game itself throws. Anything not given comes from the emitter.</summary>
public struct ParticleStart
{
    /// <summary>Position and velocity in the emitter's space, which is the world's or its own.</summary>
    public Vector3? Position,
        Velocity;
    public float? Size,
        Lifetime;
    public Color? Color;
}
