namespace EngineLayer;

/// <summary>Adapts the exposure to the light of a place, as the eye does.</summary>
public sealed class AutoExposure : EffectSettings
{
    /// <summary>The lowest exposure, in stops.</summary>
    public EffectValue Minimum = new(-1.5f);

    /// <summary>The highest exposure, in stops.</summary>
    public EffectValue Maximum = new(1.5f);

    /// <summary>How fast the exposure adapts, as a rate per second.</summary>
    public EffectValue Speed = new(1.5f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Minimum, Maximum, Speed];
}
