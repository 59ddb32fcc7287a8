namespace EngineLayer;

/// <summary>Whether an effect is on; see <see cref="EffectValue"/>.</summary>
public sealed class EffectSwitch
{
    public bool Value;
    public bool Overrides;

    /// <summary>Sets the switch and makes it override.</summary>
    public void Override(bool value) => (Value, Overrides) = (value, true);
}
