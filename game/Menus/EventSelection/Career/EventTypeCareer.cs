/*
 * Runs the phase in which the player picks a career stage, and listens to both the chooser and its
 * dialogs. Highlight follows the card being looked at, and Select takes up the running career,
 * starts a new one, or asks first. The answers to a dialog lead to StartAnew,
 * SwitchToRequiredTruck or Cancel. An open dialog is kept in confirmDialog, which also makes
 * Highlight ignore the list, so selectedEvent still names the chosen stage when the answer comes.
 */
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// The player picks a career stage, and is asked before any progress is lost. Ends with <see cref="Back"/>, or with
/// <see cref="SelectCareer"/>. By then the profile's current career is that stage, and its truck is selected.
/// </summary>
public class EventTypeCareer
    : GaragePhase,
        DualEventTypeSelect.IListener,
        CareerSwitchTruckDialog.IListener,
        RestartCareerpDialog.IListener,
        CareerClearProgressDialog.IListener
{
    /// <summary>
    /// With the player this makes 12 competitors, the number of rows the career table has room for.
    /// </summary>
    private const int Opponents = 11;

    private readonly IListener listener;
    private readonly DualEventTypeSelect dualEventTypeSelect;
    private CareerInfo selectedEvent = null!; // never null, because the chooser highlights one while it is made
    /// <summary>
    /// Set by TakeUp before it opens the switch dialog, so it is not null when
    /// SwitchToRequiredTruck runs.
    /// </summary>
    private Truck? careerTruck;
    private ConfirmDialog? confirmDialog;

    public EventTypeCareer(IEnumerable<CareerInfo> careers, IPhaseData data, IListener listener, IPhaseOwner owner)
        : base(data, owner)
    {
        // Must come before the chooser is made, whose constructor calls Highlight. In that call
        // dualEventTypeSelect is still null, so Highlight must not use it.
        this.listener = listener;
        dualEventTypeSelect = new DualEventTypeSelect(careers, null, profile, this);
        dualEventTypeSelect.SetActive(true);
    }

    public interface IListener
    {
        void OnCareerStageStarted(CareerData newCareer);
        void OnCareerStageSelected(CareerInfo selectedCareer);
    }

    public override void OnShow()
    {
        dualEventTypeSelect.SetActive(true);
        if (confirmDialog != null)
            confirmDialog.Show();
    }

    public override void OnHide()
    {
        dualEventTypeSelect.SetActive(false);
        if (confirmDialog != null)
            confirmDialog.Hide();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The index is read from the chooser's list, so it has to be saved before the chooser is
        // destroyed.
        if (!dualEventTypeSelect.IsDestroyed)
            profile.LastCareerIndex = dualEventTypeSelect.CareerSelectedIndex;
        dualEventTypeSelect.Destroy();
        confirmDialog?.Destroy();
    }

    public void Select(EventInfo careerInfo)
    {
        selectedEvent = (CareerInfo)careerInfo;
        // A career still at its first event does not count as running, so it is replaced without a
        // question. At index 2 of one stage, choosing that stage takes it up, while choosing
        // another unlocked stage asks first.
        CareerData? running = profile.CurrentCareer is { CurrentEventIndex: > 0 } career ? career : null;
        // Checked before the lock, so a career in progress can be taken up whatever its stage's
        // lock says.
        if (running is not null && running.Info.Equals(selectedEvent))
            TakeUp(running);
        else if (!profile.IsCareerStageUnlocked(selectedEvent))
            return;
        else if (running is null)
            StartAnew();
        else
            Ask(new CareerClearProgressDialog(isRestartingStage: false, this));
    }

    public void Highlight(EventInfo careerInfo)
    {
        if (confirmDialog != null)
            return; // the list may still be gliding, but the question is about the card that was chosen
        selectedEvent = (CareerInfo)careerInfo;
        listener.OnCareerStageSelected(selectedEvent);
    }

    /// <summary>
    /// The new career will be for selectedEvent, the stage last highlighted or chosen.
    /// </summary>
    public void Restart() => Ask(new CareerClearProgressDialog(isRestartingStage: true, this));

    public void Cancel()
    {
        dualEventTypeSelect.SetInteractable(true);
        confirmDialog?.Destroy();
        // Must go back to null, or Highlight would keep ignoring the list.
        confirmDialog = null;
    }

    public void SwitchToRequiredTruck()
    {
        // Selected before the phase ends, so whoever handles SelectCareer finds the career's own
        // truck.
        profile.Trucks.Selected = careerTruck!;
        End(new SelectCareer(selectedEvent));
    }

    public void RestartWithCurrentTruck() => StartAnew();

    public void RestartCareer() => StartAnew();

    public void ClearCareer() => StartAnew();

    Task DualEventTypeSelect.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    /// <summary>
    /// Null when the player no longer has the truck the career was started with.
    /// </summary>
    private static Truck? TruckOf(CareerData career) =>
        profile.Trucks.FirstOrDefault(truck => truck.TruckID == career.PlayerTruckID);

    /// <summary>
    /// Resumes at once only if the career's truck is the selected one. If that truck is gone, the
    /// only offer is a restart; if another is selected, the player is asked about switching.
    /// </summary>
    private void TakeUp(CareerData career)
    {
        Truck selected = profile.Trucks.Selected!;
        careerTruck = TruckOf(career);
        if (careerTruck is null)
            Ask(new RestartCareerpDialog(this));
        else if (careerTruck.TruckID != selected.TruckID)
            Ask(new CareerSwitchTruckDialog(careerTruck.TruckName, selected.TruckName, this));
        else
            End(new SelectCareer(selectedEvent));
    }

    private void Ask(ConfirmDialog dialog)
    {
        confirmDialog = dialog;
        // Only Cancel makes the chooser usable again; the other answers end the phase.
        dualEventTypeSelect.SetInteractable(false);
        dialog.Show();
    }

    private void StartAnew()
    {
        // Reports the old career before the profile's reference to it is overwritten. This
        // includes one still at its first event, and the player is null if its truck is gone.
        if (profile.CurrentCareer is { } abandoned)
        {
            var player = TruckOf(abandoned) is { } truck ? new PlayerCompetitorData(truck, 0) : null;
            Analytics.RaiseCareerCompletion(profile, player, champReward: 0, willUnlockNext: false);
        }
        // The new career is bound to the truck selected now, which need not be the one used in the
        // old career.
        var career = new CareerData(selectedEvent, Seed.Random(), Opponents, profile.Trucks.Selected!);
        profile.CurrentCareer = career;
        // The profile already holds the new career when the listener hears of it, and the phase
        // has not ended yet.
        listener.OnCareerStageStarted(career);
        End(new SelectCareer(selectedEvent));
    }

    public sealed class Back : PhaseData;

    public sealed class SelectCareer(CareerInfo info) : PhaseData
    {
        public CareerInfo Info => info;
    }
}
