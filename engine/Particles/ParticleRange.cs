namespace EngineLayer;

/// <summary>A value that is drawn anew for each particle, evenly between two bounds.</summary>
public struct ParticleRange(float min, float max)
{
    public float Min = min,
        Max = max;

    public ParticleRange(float constant)
        : this(constant, constant) { }

    public static implicit operator ParticleRange(float constant) => new(constant);

    internal readonly float Pick(SeededRandom random) => Min == Max ? Min : random.Next(Min, Max);
}
