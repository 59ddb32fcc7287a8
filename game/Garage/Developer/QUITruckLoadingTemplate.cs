/*
 * Draws the loading popup as nothing but a spinner, and lets Sample make one without a truck being
 * built.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class QUITruckLoadingTemplate()
    : ScreenTemplate<QUITruckLoadingPopupUI>(QUITruckLoadingPopup.AssetPath, ScreenKind.Popup)
{
    public override IMenu Sample() => new QUITruckLoadingPopup();

    protected override void Build(RectPlacement screen, QUITruckLoadingPopupUI ui) => screen.Spinner(160f);
}
