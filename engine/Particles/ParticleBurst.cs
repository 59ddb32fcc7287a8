namespace EngineLayer;

/// <summary>Many particles at one moment of the emitter's duration.</summary>
public struct ParticleBurst(float time, int count)
{
    public float Time = time;
    public int Count = count;
}
