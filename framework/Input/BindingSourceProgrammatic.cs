/*
 * Lets an action read a value set by the game, whichever device asks.
 */
using EngineLayer;

namespace JUXFramework;

public sealed class BindingSourceProgrammatic(BindingSourceValue source, string name) : CustomBindingSource(name)
{
    public override float GetValue(InputDevice device) => source.Value;
}
