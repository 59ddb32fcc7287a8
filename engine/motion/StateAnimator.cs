namespace EngineLayer;

/// <summary>Plays clips by states and transitions.</summary>
public sealed class StateAnimator : Component
{
    internal static void AdvanceAll() { }
}
