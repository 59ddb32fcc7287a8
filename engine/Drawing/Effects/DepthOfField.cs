namespace EngineLayer;

/// <summary>Blurs everything that doesn't lie at the focus distance.</summary>
public sealed class DepthOfField : EffectSettings
{
    /// <summary>The distance that is sharp, in metres.</summary>
    public EffectValue FocusDistance = new(10f);

    /// <summary>The f-number of the lens: the smaller it is, the softer everything out of focus.</summary>
    public EffectValue Aperture = new(5.6f);

    /// <summary>The focal length of the lens, in millimetres.</summary>
    public EffectValue FocalLength = new(50f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [FocusDistance, Aperture, FocalLength];
}
