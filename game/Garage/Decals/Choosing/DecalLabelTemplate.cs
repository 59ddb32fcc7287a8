/*
 * Builds the tile for a decal label: a button with a picture on its stage, and a strip at the
 * bottom for the owned text and the price.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalLabelTemplate() : ScreenTemplate<DecalLabelUI>(DecalTile.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample() =>
        new DecalCategoryLabel(Nobody<DecalCategoryLabel.IListener>(), DecalCategoryMenu.AllFolders()[0]);

    protected override void Build(RectPlacement screen, DecalLabelUI ui)
    {
        ui.button = screen.Tile<ButtonExtended>("Label").Fill(12f, 12f, 12f, 12f).PassedBy();
        ui.button.GetComponent<ButtonLook>()!.LightsUnderPointer = false; // the grid lights the one that it is at
        ui.decalTexture = ui.button.Rect.Piece("Stage").Fill(18f, 18f, 14f, 70f).DecalPicture(out ui.aspectFitter);

        // The strip's height of 64 and its inset of 6 add up to 70, the room that the stage leaves
        // below the picture.
        var strip = ui.button.Rect.Piece("Strip").Along(TextAlign.Bottom, 64f, inset: 6f, ends: 16f);
        ui.ownedText = strip.Heading("", 52f, TextAlign.Center);
        ui.priceText = strip.Price(52f, TextAlign.Center);
    }
}
