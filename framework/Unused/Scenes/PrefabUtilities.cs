using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Questions that an editor asks about objects made from a template. The game keeps no track of their changes.
/// </summary>
public static class PrefabUtilities
{
    public static bool IgnoreChanges(Component component) => false;

    public static bool HasOverrides(Component component) => false;
}
