namespace EngineLayer;

/// <summary>A colour that is drawn anew for each particle, somewhere between two.</summary>
public struct ParticleColorRange(Color min, Color max)
{
    public Color Min = min,
        Max = max;

    public ParticleColorRange(Color constant)
        : this(constant, constant) { }

    public static implicit operator ParticleColorRange(Color constant) => new(constant);

    internal readonly Color Pick(SeededRandom random) =>
        Min == Max ? Min : Color.LerpFree(Min, Max, random.NextFloat());
}
