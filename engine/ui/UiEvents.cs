namespace EngineLayer;

/// <summary>Hands pointer, move, submit and cancel events to the screens.</summary>
public sealed class UiEvents : Component
{
    internal static void Process() { }
}
