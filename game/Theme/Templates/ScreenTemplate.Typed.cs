using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <inheritdoc cref="ScreenTemplate"/>
/// <typeparam name="T">The component at the root, which names the controls.</typeparam>
public abstract class ScreenTemplate<T>(string path, ScreenKind kind = ScreenKind.Screen) : ScreenTemplate(path, kind)
    where T : UI, new()
{
    /// <summary>
    /// The bare template after <see cref="Fill"/>. Where the real menu is easily made, an override that makes it shows
    /// more.
    /// </summary>
    public override IMenu Sample() => new BareMenu(this);

    internal sealed override void Make(SceneObject root)
    {
        var screen = Frame(root);
        Build(screen, root.AddComponent<T>());
        if (Kind != ScreenKind.Hud)
            return;
        foreach (var control in root.GetComponentsInChildren<Selectable>(includeInactive: true))
            control.SetNavigationMode(NavigationMode.None);
    }

    /// <summary>
    /// Adds the pieces, in units of a screen of 2560 x 1440, and hands the controls to the component. Nothing is awake
    /// yet.
    /// </summary>
    protected abstract void Build(RectPlacement screen, T ui);

    /// <summary>Puts believable values where the menu would put real ones.</summary>
    protected virtual void Fill(T ui) { }

    private sealed class BareMenu : Menu<T>
    {
        public BareMenu(ScreenTemplate<T> template)
            : base(template.Path) => template.Fill(UI);
    }
}
