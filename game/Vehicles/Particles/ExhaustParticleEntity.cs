using EngineLayer;

namespace FOZ;

/// <summary>Exhaust smoke whose colour shows how worn the engine is.</summary>
public class ExhaustParticleEntity : ParticleEntity
{
    public Color MinWearColor,
        MaxWearColor;

    /// <inheritdoc cref="ParticleEntity.Create(string)"/>
    public static new ExhaustParticleEntity? Create(string location) =>
        Create<ExhaustParticleEntity>(location, "Attempted to Create a ExhaustParticleEntity");

    public void SetWear(float wearLevel) => startColor = Color.Lerp(MinWearColor, MaxWearColor, wearLevel);
}
