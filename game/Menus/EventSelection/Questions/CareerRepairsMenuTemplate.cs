/*
 * Builds the screen between two career events, with two buttons in a column and the way back in
 * the footer.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

internal sealed class CareerRepairsMenuTemplate()
    : ScreenTemplate<CareerRepairsContinueMenuUI>(CareerRepairsContinueMenu.AssetPath)
{
    /// <summary>
    /// The championship menu uses the same asset path, so it can stand in for both.
    /// </summary>
    public override IMenu Sample() =>
        new ChampionshipRepairsContinueMenu(Nobody<CareerRepairsContinueMenu.IListener>());

    protected override void Build(RectPlacement screen, CareerRepairsContinueMenuUI ui)
    {
        screen.Shade();
        screen.Header("career_between_events");
        var menu = screen.MenuColumn(800f);
        ui.continueButton = menu.Button("Continue").With(Icon.Flag).TakesFocus();
        ui.repairsButton = menu.Button("Repairs").With(Icon.Wrench);
        var footer = screen.Footer();
        ui.leaveButton = footer.Back();
        footer.SelectHint();
    }
}
