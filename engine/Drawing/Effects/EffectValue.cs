namespace EngineLayer;

/// <summary>One value of an effect. Only a value that overrides has a say where several volumes meet.</summary>
public sealed class EffectValue
{
    public float Value;
    public bool Overrides;

    public EffectValue() { }

    internal EffectValue(float value) => Value = value;

    /// <summary>Sets the value and makes it override.</summary>
    public void Override(float value) => (Value, Overrides) = (value, true);
}
