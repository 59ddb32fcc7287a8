/*
 * Builds the screen of a decal grid: a shaded header with the title, a shelf that holds a carousel
 * between two arrows, and a footer with the back button.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalSelectTemplate() : ScreenTemplate<DecalSelectUI>(DecalGridMenu.AssetPath)
{
    public override IMenu Sample() =>
        new DecalCategoryMenu(DecalCategoryMenu.AllFolders(), 0, Nobody<DecalCategoryMenu.IListener>());

    protected override void Build(RectPlacement screen, DecalSelectUI ui)
    {
        screen.Shade(TextAlign.Top, 420f);
        screen.Shade(TextAlign.Bottom, 900f);
        ui.title = screen.Header("menu_decals").Title;

        // The grid has the focus, and takes the list along.
        ui.itemBackground = screen.Piece("Grid").Along(TextAlign.Bottom, 0f, inset: 170f);
        ui.controllerGroup = ui.itemBackground.SceneObject.AddComponent<VirtualSelectableGrid>().TakesFocus();
        ui.controllerGroup.Transition = StateTransition.None;
        ui.scroll = ui.itemBackground.Carousel().PassedBy();
        (ui.scroll.reachesEnds, ui.scroll.clickToSelect) = (false, false);
        ui.scroll.viewport.Fill(left: 136f, right: 136f);
        ui.itemGroup = ui.scroll.content;
        (ui.leftButton, ui.rightButton) = ui.scroll.Arrows(inset: 20f);
        // Starts hidden, because there is no label yet for the icon to sit on.
        ui.selectIcon = ui
            .itemBackground.Prompt(ActionableType.Confirm)
            .SceneObject.AddComponent<ControllerIcon>()
            .Hidden();

        var footer = screen.Footer();
        ui.backButton = footer.Back();
        footer.SelectHint();
    }
}
