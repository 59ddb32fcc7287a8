namespace EngineLayer;

/// <summary>Only what lies at one distance is sharp.</summary>
public sealed class DepthOfField : EffectSettings
{
    /// <summary>In metres.</summary>
    public EffectValue FocusDistance = new(10f);

    /// <summary>As an f-number: the smaller, the softer.</summary>
    public EffectValue Aperture = new(5.6f);

    /// <summary>Of the lens, in millimetres.</summary>
    public EffectValue FocalLength = new(50f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [FocusDistance, Aperture, FocalLength];
}
