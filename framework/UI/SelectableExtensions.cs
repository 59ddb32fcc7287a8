using EngineLayer;

namespace JUXFramework;

public static class SelectableExtensions
{
    public static bool IsEnabledActiveAndInteractable(this Selectable? selectable) =>
        selectable.Exists() && selectable.ActiveAndEnabled && selectable.IsInteractable;

    /// <summary>Sets the mode, and keeps the neighbours that are named.</summary>
    public static void SetNavigationMode(this Selectable selectable, NavigationMode mode) =>
        selectable.Navigation = selectable.Navigation with { Mode = mode };

    /// <summary>A prompt beside the control, as the attribute describes it.</summary>
    public static Actionable ToActionable(
        this Selectable selectable,
        IActionable ui,
        ActionableAttribute attribute,
        Canvas canvas,
        bool forceCanvasRefresh = true
    ) => new(ui, selectable, attribute, canvas, forceCanvasRefresh);
}
