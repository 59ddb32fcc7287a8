/*
 * Builds the warning from a dialog with a message and a single answer, which takes the focus so
 * that a pad can press it at once.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalNoPanelsTemplate()
    : ScreenTemplate<DecalNoPanelsPopupUI>(DecalNoPanelsPopup.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new DecalNoPanelsPopup(Nobody<DecalNoPanelsPopup.IListener>());

    protected override void Build(RectPlacement screen, DecalNoPanelsPopupUI ui)
    {
        var dialog = screen.Dialog();
        ui.message = dialog.Message();
        ui.back = dialog.Answers().Answer<BackButton>("Back").TakesFocus();
    }
}
