namespace EngineLayer;

/// <summary>The eye gets used to the light of a place.</summary>
public sealed class AutoExposure : EffectSettings
{
    /// <summary>Steps of light it may darken the picture by.</summary>
    public EffectValue Minimum = new(-1.5f);

    /// <summary>Steps it may brighten it by.</summary>
    public EffectValue Maximum = new(1.5f);

    /// <summary>Steps a second.</summary>
    public EffectValue Speed = new(1.5f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Minimum, Maximum, Speed];
}
