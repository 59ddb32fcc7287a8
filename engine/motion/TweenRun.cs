namespace EngineLayer;

/// <summary>A change of a value over time.</summary>
public sealed class TweenRun
{
    internal static void AdvanceAll() { }
    internal static void Reset() { }
}
