/*
 * Runs the menu between two career events and turns the player's choice into the end of the phase.
 * Repairs and Continue end it at once, while Leave first opens a dialog. That dialog exists just
 * while the question is open, and is shown, hidden and destroyed along with the menu.
 */
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// Asks between the events of a career what comes next. Ends with <see cref="Upgrades"/>, <see cref="Continue"/> or
/// <see cref="Leave"/>.
/// </summary>
public class CareerUpgradePrompt : GaragePhase, CareerRepairsContinueMenu.IListener, CareerLeaveDialog.IListener
{
    private readonly CareerRepairsContinueMenu menu;
    private readonly bool inChampionship;
    private CareerLeaveDialog? leaveDialog;

    public CareerUpgradePrompt(bool inChampionship, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.inChampionship = inChampionship;
        menu = inChampionship ? new ChampionshipRepairsContinueMenu(this) : new CareerRepairsContinueMenu(this);
        menu.SetActive(true);
    }

    public override void OnShow()
    {
        menu.SetActive(true);
        if (leaveDialog != null)
            leaveDialog.Show();
    }

    public override void OnHide()
    {
        menu.SetActive(false);
        if (leaveDialog != null)
            leaveDialog.Hide();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        menu.Destroy();
        leaveDialog?.Destroy();
    }

    void CareerRepairsContinueMenu.IListener.Repairs() => End(new Upgrades());

    void CareerRepairsContinueMenu.IListener.Continue() => End(new Continue());

    /// <summary>
    /// Reuses a dialog that is already open, so pressing back twice doesn't stack two of them.
    /// </summary>
    Task CareerRepairsContinueMenu.IListener.Leave()
    {
        if (leaveDialog == null)
            leaveDialog = new CareerLeaveDialog(inChampionship, this);
        leaveDialog.Show();
        return Task.CompletedTask;
    }

    /// <summary>
    /// Both listeners have a Leave and a Continue with different meanings, hence the explicit
    /// implementations: this Leave is the confirmed one.
    /// </summary>
    void CareerLeaveDialog.IListener.Leave() => End(new Leave());

    void CareerLeaveDialog.IListener.Continue()
    {
        leaveDialog?.Destroy();
        // Without this, OnShow would call a destroyed dialog and the next Leave would reuse it.
        leaveDialog = null;
    }

    public sealed class Upgrades : PhaseData;

    public sealed class Continue : PhaseData;

    public sealed class Leave : PhaseData;
}
