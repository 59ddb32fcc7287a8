/*
 * Shows the same menu with championship wording, replacing the base constructor's continue text.
 */
namespace FOZ;

public sealed class ChampionshipRepairsContinueMenu : CareerRepairsContinueMenu
{
    public ChampionshipRepairsContinueMenu(IListener listener)
        : base(listener) => SetText(UI.ContinueButton, "menu_continue_championship");
}
