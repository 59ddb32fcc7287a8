namespace EngineLayer;

/// <summary>Wet and polished ground mirrors what is on the screen.</summary>
public sealed class ScreenReflections : EffectSettings
{
    public EffectValue Intensity = new(1f);
    /// <summary>How far it looks for something to mirror, in metres.</summary>
    public EffectValue Distance = new(25f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Intensity, Distance];
}
