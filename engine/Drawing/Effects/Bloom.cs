namespace EngineLayer;

/// <summary>Makes bright things glow into their surroundings.</summary>
public sealed class Bloom : EffectSettings
{
    /// <summary>The share of the light that spreads.</summary>
    public EffectValue Intensity = new(0.07f);

    /// <summary>The brightness above which light spreads; white paper in the sun is about 1.</summary>
    public EffectValue Threshold = new(1f);

    /// <summary>How far the light spreads, 0..1.</summary>
    public EffectValue Radius = new(0.6f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Intensity, Threshold, Radius];
}
