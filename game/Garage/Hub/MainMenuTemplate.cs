/*
 * Builds the garage's home screen as a column of five buttons and a footer, and stores them in the
 * MainMenuUI that MainMenu connects. The column's texts are only provisional, since MainMenu's
 * constructor sets each one by its language key.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class MainMenuTemplate() : ScreenTemplate<MainMenuUI>(MainMenu.AssetPath)
{
    public override IMenu Sample() => new MainMenu(Nobody<MainMenu.IListener>(), showUpgrade: true);

    protected override void Build(RectPlacement screen, MainMenuUI ui)
    {
        screen.Shade();
        screen.Header("menu_garage");

        var menu = screen.MenuColumn(width: 620f);
        // Built together with the upgrades button, though MainMenu.SetButtonState shows only one
        // of the two at a time.
        ui.BuyTruckButton = menu.Button("Buy truck").With(Icon.Truck);
        ui.SingleEventButton = menu.Button("Single event").With(Icon.Flag).TakesFocus();
        ui.CareerButton = menu.Button("Career").With(Icon.Trophy);
        ui.UpgradesButton = menu.Button("Upgrades").With(Icon.Wrench);
        ui.GalleryButton = menu.Button("Photos").With(Icon.Camera);

        var footer = screen.Footer();
        ui.ExitButton = footer.Back("menu_exit");
        ui.ExitButton.IgnoresBackKey = true; // the phase that shows the menu listens to the key itself, even while there is no menu
        footer.SelectHint();
    }
}
