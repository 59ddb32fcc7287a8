namespace EngineLayer;

/// <summary>Blurs fast movements, as on film.</summary>
public sealed class MotionBlur : EffectSettings
{
    /// <summary>The share of the time between two pictures that the shutter is open.</summary>
    public EffectValue Shutter = new(0.5f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Shutter];
}
