/*
 * Builds the layout that DecalMenuListItem loads by its AssetPath, and fills in the UI fields that
 * the item's code uses: image, aspectFitter and label. Sample supplies an item with a made-up
 * decal.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalMenuListItemTemplate()
    : ScreenTemplate<DecalFolderLabelUI>(DecalMenuListItem.AssetPath, ScreenKind.Piece)
{
    public override IMenu Sample() => new DecalMenuListItem(DecalLayerTemplate.SampleItem("Mud Hen"));

    protected override void Build(RectPlacement screen, DecalFolderLabelUI ui)
    {
        screen.Entry(300f, gap: 12f);
        ui.image = screen.Piece("Stage").Fill(30f, 30f, 28f, 28f).DecalPicture(out ui.aspectFitter);
        ui.label = screen.Piece("Label").Along(TextAlign.Bottom, 50f, inset: 14f, ends: 24f);
        ui.labelText = ui.label.Label("", 34f, TextAlign.Center);
    }
}
