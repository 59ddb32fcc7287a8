using EngineLayer;

namespace JUXFramework;

public static class SelectableExtensions
{
    public static bool IsEnabledActiveAndInteractable(this Selectable? selectable) =>
        selectable.Exists() && selectable.ActiveAndEnabled && selectable.IsInteractable;

    /// <summary>Keeps the neighbours that are named.</summary>
    public static void SetNavigationMode(this Selectable selectable, NavigationMode mode) =>
        selectable.Navigation = selectable.Navigation with { Mode = mode };
}
