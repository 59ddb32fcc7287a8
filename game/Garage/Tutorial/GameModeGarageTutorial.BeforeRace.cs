/*
 * Leads a new player from the choice of language to the start of the first event. OnEnd calls
 * RouteBeforeRace as long as TutorialRaceComplete is false, and the type of the step that ended
 * decides what follows, in two cases together with the data it returned. The last case sets that
 * flag and loads the freestyle mode, so the next time the tutorial opens with a truck at hand it
 * goes on with the second half.
 */
using System;
using FOZ.Analytics.Events;
using FOZ.Phases;
using JUXFramework;
using Steps = FOZ.Phases.Tutorial;

namespace FOZ;

// The first half of the tutorial: a cheque, a truck from the barn, and off to a freestyle run.
public partial class GameModeGarageTutorial
{
    private const string EventKey = "event_freestyle_venue8_single";

    private void RouteBeforeRace(IPhase sender, IData data)
    {
        switch (sender)
        {
            case LanguageSelect:
                Begin(GarageMenu.None, () => new Steps.SkipTutorial(Global, this));
                break;
            case Steps.SkipTutorial when data is Steps.SkipTutorial.SkipTutorialData:
                // The cash comes first because OnSkipTutorial saves the profile and then leaves
                // for the normal garage. A player who skips thus still has the 20,000 to start
                // with.
                GrantStartingCash();
                OnSkipTutorial();
                break;
            case Steps.SkipTutorial when data is Steps.SkipTutorial.ContinueTutorialData:
                Analytics.Raise(new TutorialBegin());
                // Only the amount is handed over here; the money is added to the profile when this
                // step ends.
                Begin(GarageMenu.Wallet, () => new Steps.AquireCheque(INITIAL_CASH, Global, this));
                wallet.Tutorial_ForceVisible();
                break;
            case Steps.AquireCheque:
                skipTutorialMenu.SetActive(true);
                GrantStartingCash(); // the wallet counts up by itself
                Begin(GarageMenu.Wallet, () => new Steps.EntryBarnFind(Global, this));
                break;
            case Steps.EntryBarnFind:
                // Calls SetMenus itself, since Begin would add the StillCamera flag.
                SetMenus(GarageMenu.Wallet | GarageMenu.Stats);
                SetActiveScene(GarageAreas.BarnFind);
                Truck[] trucks = TruckGenerator.MakeStartingTrucks(profile.TutorialTruckSeed, inTutorial: true);
                phase = new Steps.BarnFind(trucks, storeTruckTimedRefresh, Global, this, this, TakePreloadedTruck());
                break;
            case Steps.BarnFind:
                // The step has to end with the purchased truck as its data, because BringHome
                // needs both its record and its vehicle.
                BringHome(
                    data as TruckPurchaseYard.PurchasedTruck
                        ?? throw new InvalidOperationException(
                            $"BarnFind Tutorial phase ended with data type {data.GetType().Name}. This should not happen"
                        )
                );
                phase = new Steps.EntryRace(Global, this);
                break;
            case Steps.EntryRace:
                Begin(GarageMenu.None, () => new Steps.SingleEventSelection(Global, this));
                break;
            case Steps.SingleEventSelection:
                HoldCamera();
                // Set before the run is played, not after it. From here on OnEnd routes to the
                // second half.
                profile.TutorialRaceComplete = true;
                var run = Info.ByKey<FreestyleEventInfo>(EventKey);
                GameModeMachine.Load(
                    new GameModeFreestyle(
                        run,
                        DifficultyCalculator.ForMeeting(run, championshipLevel: 0, meeting: 0),
                        false
                    )
                );
                break;
        }
    }

    /// <summary>
    /// The truck's position in the profile's list is also its parking slot, so it must be in that
    /// list already: the truck at index 0 goes to slot 0. The camera jumps there at once, as the
    /// scene has just changed from the barn to the garage.
    /// </summary>
    private void BringHome(TruckPurchaseYard.PurchasedTruck bought)
    {
        MoveTruckToSpawn(profile.Trucks.IndexOf(bought.Data), bought.vehicleTruck);
        EnableTools();
        SetActiveScene(GarageAreas.Garage);
        FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
    }
}
