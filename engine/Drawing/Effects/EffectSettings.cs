using System;

namespace EngineLayer;

/// <summary>The values of one effect. Those that a camera ends up with are mixed from all volumes it is in.</summary>
public abstract class EffectSettings
{
    public EffectSwitch Enabled = new();

    private protected abstract EffectValue[] Values { get; }

    public EffectSettings Clone()
    {
        var copy = (EffectSettings)Activator.CreateInstance(GetType())!;
        copy.CopyFrom(this);
        return copy;
    }

    internal void CopyFrom(EffectSettings other)
    {
        (Enabled.Value, Enabled.Overrides) = (other.Enabled.Value, other.Enabled.Overrides);
        EffectValue[] own = Values,
            theirs = other.Values;
        for (int i = 0; i < own.Length; i++)
            (own[i].Value, own[i].Overrides) = (theirs[i].Value, theirs[i].Overrides);
    }

    /// <summary>Moves towards the overriding values of a volume.</summary>
    internal void MixIn(EffectSettings volume, float weight)
    {
        if (volume.Enabled.Overrides && weight > 0f)
            Enabled.Value = volume.Enabled.Value;
        EffectValue[] own = Values,
            theirs = volume.Values;
        for (int i = 0; i < own.Length; i++)
            if (theirs[i].Overrides)
                own[i].Value = Numbers.Lerp(own[i].Value, theirs[i].Value, weight);
    }
}
