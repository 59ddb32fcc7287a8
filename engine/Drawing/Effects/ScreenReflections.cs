namespace EngineLayer;

/// <summary>Makes water and polished ground mirror what is on the screen.</summary>
public sealed class ScreenReflections : EffectSettings
{
    public EffectValue Intensity = new(1f);

    /// <summary>How far it looks for something to mirror, in metres.</summary>
    public EffectValue Distance = new(25f);

    /// <summary>How much the wind moves the images, from 0 for polished floors to 1 for ponds.</summary>
    public EffectValue Waves = new(0f);

    private EffectValue[]? values;

    private protected override EffectValue[] Values => values ??= [Intensity, Distance, Waves];
}
