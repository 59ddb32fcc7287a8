namespace EngineLayer;

/// <summary>Small values that the game keeps by key.</summary>
public static class Preferences
{
    internal static void Start() { }
    internal static void WriteChanges() { }
}
