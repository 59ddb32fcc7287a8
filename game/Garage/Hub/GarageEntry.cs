/*
 * Runs the garage's home screen as a phase that owns the main menu, the truck arrows, their
 * controller and the question asked before quitting. A menu button ends the phase with an empty
 * data object whose type names the choice; handed back later as visited, it decides which button
 * gets the focus. Changing slot doesn't end the phase: the listener is told, then the buttons are
 * fitted to the slot now selected. Beside this, a countdown on crateTimer reports crates to the
 * listener and is started again after each one, on resume and when the timer is replaced.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>The home of the garage: the main menu before the selected truck.</summary>
public class GarageEntry
    : GaragePhase,
        MainMenu.IListener,
        MainMenuController.IListener,
        YesNoConfirmDialog.IListener,
        TruckSwap.IListener
{
    protected readonly MainMenu mainMenu;
    protected readonly TruckSwap truckSwapArrows;
    protected readonly MainMenuController mainMenuController;

    private readonly IListener listener;
    /// <summary>
    /// Null before the first question and after OnHide, but still set after a No, which only hides
    /// it.
    /// </summary>
    private YesNoConfirmDialog? dialog;
    /// <summary>
    /// A running countdown keeps the timer it was given, so a new value counts only from the next
    /// WatchCrates.
    /// </summary>
    private OfflineTimedEvent crateTimer;

    /// <param name="visited">
    /// The record with which the player last left this phase. The focus is on its button again.
    /// </param>
    public GarageEntry(
        GameGlobals globals,
        OfflineTimedEvent mysteryBoxTimedRefresh,
        IPhaseData data,
        IListener listener,
        IPhaseOwner owner,
        IData? visited = null
    )
        : base(data, owner)
    {
        this.listener = listener;
        crateTimer = mysteryBoxTimedRefresh;
        mainMenu = new MainMenu(this, showUpgrade: profile.Trucks.Selected is not null);
        // Anything not listed, null included, puts the focus on the single event.
        mainMenu.BeginAt(ui =>
            visited switch
            {
                Upgrades => ui.UpgradesButton,
                Career => ui.CareerButton,
                Gallery => ui.GalleryButton,
                _ => ui.SingleEventButton,
            }
        );
        mainMenuController = new MainMenuController(enabled: false, this);
        truckSwapArrows = new TruckSwap(this);
        FitMenuToSlot();
        ShowScreens(true);
        // A constructor can't await, so the check may still be running when the screens are
        // already up.
        AsyncErrorHandling.WrapErrors(globals.Store.SubscriptionCheck());
        WatchCrates();
    }

    public interface IListener
    {
        void OnSwapTruck(int index);
        void OnMysteryBoxReceived();
    }

    /// <summary>
    /// Left goes to the next higher slot and right to the next lower one.
    /// </summary>
    public void OnLeft() => StepSlot(1);

    public void OnRight() => StepSlot(-1);

    /// <summary>
    /// FitMenuToSlot reads the selection from the profile, so the listener has to have changed it
    /// by the time OnSwapTruck returns. An unchanged index skips the listener, but the menu is
    /// still refitted and the event still raised.
    /// </summary>
    public void TrySwapIndex(int previousIndex, int newIndex)
    {
        if (newIndex != previousIndex)
            listener.OnSwapTruck(newIndex);
        FitMenuToSlot();
        Analytics.Raise(new TruckSelected(profile));
    }

    public void EnableArrows(bool enabled)
    {
        truckSwapArrows.EnableLeft(enabled);
        truckSwapArrows.EnableRight(enabled);
    }

    public void SetBuyButton(bool state) => mainMenu.SetBuyInteractable(state);

    /// <summary>Replaces the timer that this phase was made with, after the garage has cancelled it.</summary>
    public void UpdateTimer(OfflineTimedEvent timer)
    {
        crateTimer = timer;
        WatchCrates();
    }

    public virtual Task Back()
    {
        // A hidden menu counts as blocked, so pressing back again while the question is up doesn't
        // ask twice.
        if (QUI.IsShowing || mainMenu.IsBlocked())
            return Task.CompletedTask;
        mainMenu.SetActive(false);
        mainMenuController.IsEnabled = false;
        // After a No the old dialog is merely hidden, and would be left behind if the field were
        // overwritten.
        dialog.SafeDestroy();
        dialog = Farewell.Ask(this);
        dialog.Show();
        return Task.CompletedTask;
    }

    public void Yes(YesNoConfirmDialog sender) => EngineLoop.Quit();

    public void No(YesNoConfirmDialog sender)
    {
        sender.Hide();
        ShowScreens(true);
    }

    public override void OnShow() => ShowScreens(true);

    // An icon of the top bar may be pressed in the very moment in which the question comes up.
    public override void OnHide()
    {
        ShowScreens(false);
        dialog.SafeDestroy();
        dialog = null;
    }

    // The countdown has ended with the focus, and a crate may have come since.
    public override void OnPhaseResume()
    {
        listener.OnMysteryBoxReceived();
        WatchCrates();
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        dialog.SafeDestroy();
        mainMenu.Destroy();
        truckSwapArrows.Destroy();
        mainMenuController.Destroy();
    }

    /// <summary>
    /// These are implemented explicitly because public methods of the same names would clash with
    /// the nested classes below.
    /// </summary>
    void MainMenu.IListener.Upgrades() => End(new Upgrades());

    void MainMenu.IListener.Career() => End(new Career());

    void MainMenu.IListener.SingleEvent() => End(new SingleEvent());

    void MainMenu.IListener.BuyTruck() => End(new BuyTruck());

    void MainMenu.IListener.Gallery() => End(new Gallery());

    private void ShowScreens(bool shown)
    {
        mainMenu.SetActive(shown);
        // With a single space there is nowhere to step to, so the arrows stay hidden even when the
        // rest is shown.
        truckSwapArrows.SetActive(shown && profile.Garage.Info.AvailableSpaces > 1);
        mainMenuController.IsEnabled = shown;
    }

    private void FitMenuToSlot()
    {
        bool hasTruck = profile.Trucks.Selected is not null;
        mainMenu.SetButtonState(hasTruck);
        mainMenu.EnableCareer(hasTruck);
        mainMenu.EnableSingleEvent(hasTruck);
    }

    private void StepSlot(int step)
    {
        int selected = profile.Trucks.SelectedIndex;
        // The index wraps at both ends: with 4 spaces, a step of 1 from slot 3 gives 0, and a step
        // of -1 from slot 0 gives 3.
        TrySwapIndex(selected, Maths.PosMod(selected + step, profile.Trucks.Spaces));
    }

    /// <summary>
    /// The phase's token is read at each start, which ties the countdown to the phase.
    /// </summary>
    private void WatchCrates() => AsyncErrorHandling.WrapErrors(PollMysteryBoxCountdown(crateTimer, CancellationToken));

    private Task PollMysteryBoxCountdown(OfflineTimedEvent timer, CancellationToken token) =>
        timer.Countdown(onTimeUpdate: null, onCancel: null, OnCrateDropped, token);

    private void OnCrateDropped()
    {
        listener.OnMysteryBoxReceived();
        WatchCrates();
    }

    public sealed class Upgrades : PhaseData;

    public sealed class Career : PhaseData;

    public sealed class SingleEvent : PhaseData;

    public sealed class BuyTruck : PhaseData;

    public sealed class Gallery : PhaseData;
}
