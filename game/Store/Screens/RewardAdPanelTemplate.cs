/*
 * Lays out the advert panel as a button along the bottom with a row for the play icon and prefix
 * text above it.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class RewardAdPanelTemplate()
    : ScreenTemplate<RewardAdPanelUI>(RewardAdPanel.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample() =>
        new RewardAdPanel("adverts_watch", "menu_open_crate", Nobody<RewardAdPanel.IListener>(), true, true, null);

    protected override void Build(RectPlacement screen, RewardAdPanelUI ui)
    {
        screen.At(TextAlign.Center, 0f, 0f, 680f, 180f);
        ui.displayAdButton = screen.Answer("Watch").Along(TextAlign.Bottom, Theme.ButtonHeight);
        // The offset of the button's height plus 10 keeps the row clear of the button. The prefix
        // lies inside this row, so hiding the row hides it too.
        ui.offer = screen
            .Row("Offer", 14f)
            .Aligned(TextAlign.Left)
            .Along(TextAlign.Bottom, 56f, Theme.ButtonHeight + 10f, 24f);
        ui.offer.Icon(Icon.Play, 44f, ThemeColors.Cash);
        ui.prefix = ui.offer.Label("", 38f).OneLine();
    }
}
