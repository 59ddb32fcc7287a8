namespace EngineLayer;

/// <summary>Darkens corners, gaps and the ground under objects, which receive less light.</summary>
public sealed class AmbientOcclusion : EffectSettings
{
    public EffectValue Intensity = new(1f);

    /// <summary>How far apart surfaces still darken each other, in metres.</summary>
    public EffectValue Radius = new(0.7f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Intensity, Radius];
}
