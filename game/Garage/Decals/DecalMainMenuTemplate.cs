/*
 * Builds the main decal screen: the count is the header's note, edit and add share a row at the
 * bottom right, and back is in the footer.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class DecalMainMenuTemplate() : ScreenTemplate<DecalMainMenuUI>(DecalMainMenu.AssetPath)
{
    public override IMenu Sample()
    {
        var menu = new DecalMainMenu(Nobody<DecalMainMenu.IListener>());
        menu.SetCount(12, 1000);
        return menu;
    }

    protected override void Build(RectPlacement screen, DecalMainMenuUI ui)
    {
        screen.Shade(TextAlign.Top, 420f);
        screen.Shade(TextAlign.Bottom, 420f);
        ui.count = screen.Header("menu_decals").Note;

        var choices = screen
            .Row("Choices", 28f)
            .At(TextAlign.BottomRight, Theme.Margin, 56f, 1180f, Theme.ButtonHeight);
        ui.editButton = choices.Button("Edit").With(Icon.Pencil).Sized(1f, 0f, grows: true);
        // Add takes the focus, as DecalMenu disables edit when the truck wears no decal.
        ui.addButton = choices.Button("Add").With(Icon.Plus).Sized(1f, 0f, grows: true).TakesFocus();
        ui.backButton = screen.Footer().Back();
    }
}
