using EngineLayer;

namespace JUXFramework;

/// <summary>What an editor asks about objects that were made from a template. The game keeps no track of their changes.</summary>
public static class PrefabUtilities
{
    public static bool IgnoreChanges(Component component) => false;
    public static bool HasOverrides(Component component) => false;
}
