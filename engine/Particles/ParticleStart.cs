using System.Numerics;

namespace EngineLayer;

/// <summary>How a particle that the game itself throws begins. What is not given comes from the emitter.</summary>
public struct ParticleStart
{
    /// <summary>In the emitter's space: the world, or its own.</summary>
    public Vector3? Position, Velocity;
    public float? Size, Lifetime;
    public Color? Color;
}
