namespace EngineLayer;

/// <summary>The colours of the whole picture.</summary>
public sealed class ColorGrading : EffectSettings
{
    /// <summary>The exposure in stops, each twice as bright.</summary>
    public EffectValue Exposure = new(0f);

    /// <summary>-1..1.</summary>
    public EffectValue Contrast = new(0f);

    /// <summary>-1 is grey, 1 twice as colourful.</summary>
    public EffectValue Saturation = new(0f);

    /// <summary>-1 is cold, 1 warm.</summary>
    public EffectValue Temperature = new(0f);

    /// <summary>-1 is green, 1 magenta.</summary>
    public EffectValue Tint = new(0f);

    /// <summary>How much lights are warmed and shades cooled, 0..1.</summary>
    public EffectValue Split = new(0.25f);

    /// <summary>How much the corners are darkened, 0..1.</summary>
    public EffectValue Vignette = new(0.25f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values =>
        values ??= [Exposure, Contrast, Saturation, Temperature, Tint, Split, Vignette];
}
