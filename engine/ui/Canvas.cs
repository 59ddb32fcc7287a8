namespace EngineLayer;

/// <summary>The root of a screen.</summary>
public sealed class Canvas : Component
{
    internal static void LayoutAll() { }
}
