/*
 * Builds the layer screen: a shelf with arrows and an edit button, a header whose note shows the
 * layer, and a footer with the back button and four more. Those four are for moving and removing,
 * and each has a pad button and a key.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalLayerTemplate() : ScreenTemplate<DecalLayerUI>(DecalLayerMenu.AssetPath)
{
    /// <summary>
    /// Makes an item from a text decal. The last argument, where DecalLayerPhase passes the decal's
    /// info, stays null, so a sample needs no decal record.
    /// </summary>
    internal static DecalListItemSettings SampleItem(string text) =>
        new(
            new DecalTextPlacement(text)
            {
                Color = ThemeColors.Cash,
                ProjectorColorMode = DecalProjectorColorMode.Solid,
            },
            null,
            DisplayState.None,
            null,
            null
        );

    public override IMenu Sample()
    {
        var menu = new DecalLayerMenu(
            [SampleItem("Mud"), SampleItem("Hen"), SampleItem("88")],
            Nobody<DecalLayerMenu.IDecalLayerListener>()
        );
        // Opens at the middle one of three, so that the sample has a neighbour on both sides.
        menu.SetScrollPosition(1, immediate: true);
        return menu;
    }

    protected override void Build(RectPlacement screen, DecalLayerUI ui)
    {
        ui.scroll = screen.Shelf().Along(TextAlign.Bottom, 220f, inset: 186f);
        // Items go straight into the scroll's content, so the number of its children is the total
        // that DecalLayerMenu shows.
        ui.itemGroup = ui.scroll.content;
        (ui.leftButton, ui.rightButton) = ui.scroll.Arrows();
        ui.layer = screen.Header("menu_decals").Note;
        ui.editButton = screen.Deed("Edit", ui.scroll).PassedBy();

        var footer = screen.Footer();
        ui.backButton = footer.Back();
        ui.layerDownButton = footer
            .HintButton("menu_layer_down", ActionableType.LeftBumper, EngineLayer.Key.Z)
            .Changes(PressEffect.View);
        ui.layerUpButton = footer
            .HintButton("menu_layer_up", ActionableType.RightBumper, EngineLayer.Key.X)
            .Changes(PressEffect.View);
        ui.removeButton = footer.HintButton("menu_remove_decal", ActionableType.Action3, EngineLayer.Key.Delete);
        ui.removeAllButton = footer.HintButton("menu_removeall", ActionableType.Action4, EngineLayer.Key.A);
    }
}
