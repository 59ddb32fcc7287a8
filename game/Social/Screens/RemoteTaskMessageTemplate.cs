/*
 * Lays out the waiting screen, a spinner and a line of text that RemoteTaskMessage sets. It has no
 * button, so nothing on it lets the player close it.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class RemoteTaskMessageTemplate()
    : ScreenTemplate<MessagePopupDialogUI>(RemoteTaskMessage.AssetPath, ScreenKind.Hud)
{
    protected override int Order => ScreenOrder.Popup;

    public override IMenu Sample() => new RemoteTaskMessage("online_services_communicating");

    protected override void Build(RectPlacement screen, MessagePopupDialogUI ui)
    {
        screen.Spinner(120f).At(TextAlign.Center, 0f, 90f, 120f, 120f);
        // The only part that is assigned, as RemoteTaskMessage uses no other.
        ui.message = screen.Label("", 58f, TextAlign.Center).At(TextAlign.Center, 0f, -80f, 1500f, 160f);
    }
}
