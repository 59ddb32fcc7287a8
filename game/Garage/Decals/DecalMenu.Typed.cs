/*
 * Labels the two layer buttons, passes their clicks to the listener and lets the owner of the menu
 * enable each one. The UI type must derive from DecalUI, because that is where these buttons are
 * declared.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Base of the screens that move a decal between the layers.</summary>
public abstract class DecalMenu<T> : GameMenu<T>
    where T : DecalUI
{
    protected DecalMenu(string screenPath, IListener listener)
        : base(screenPath)
    {
        SetText(UI.layerDownButton, "menu_layer_down");
        SetText(UI.layerUpButton, "menu_layer_up");
        UI.layerDownButton.Clicked += listener.LayerDown;
        UI.layerUpButton.Clicked += listener.LayerUp;
    }

    public void EnableLayerUp(bool enabled) => UI.layerUpButton.FullyEnabled(enabled);

    public void EnableLayerDown(bool enabled) => UI.layerDownButton.FullyEnabled(enabled);

    public interface IListener
    {
        void LayerDown();
        void LayerUp();
    }
}
