/*
 * Runs the yard where trucks are bought and the phase where they are sold. Opening the yard makes
 * the barn find the active scene, and CloseTruckPurchaseYardPhase makes it the garage again, so
 * RouteYard closes the yard before it opens a garage phase. Results that ask for a garage refresh
 * go to ReloadGarage instead. Selling stays in the garage, and RouteSelling goes back, returns to
 * the entry or starts again with another truck.
 */
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// Buying and selling trucks, and making room for more.
public partial class GameModeGarage
{
    protected virtual void OpenTruckPurchaseYardPhase(
        TruckPurchaseYard.ILoadedTruckData? selectedTruckData,
        bool garageWasUpgraded = false,
        bool startPurchaseImmediately = false
    )
    {
        SetMenus(WorkshopMenus);
        Truck[] trucks = GetPurchasableTrucks(out _, out bool areStartingTrucks);
        SetActiveScene(GarageAreas.BarnFind);
        phase = new TruckPurchaseYard(
            trucks,
            storeTruckTimedRefresh,
            isTutorial: false,
            areStartingTrucks,
            startPurchaseImmediately,
            canExit: profile.Trucks.Count > 0,
            garageWasUpgraded,
            Global,
            this,
            this,
            selectedTruckData
        );
    }

    /// <summary>
    /// The scene is switched first, so that the garage is active when the view jumps to the
    /// selected slot.
    /// </summary>
    protected virtual void CloseTruckPurchaseYardPhase(bool ignoreFocusOnVehicle)
    {
        SetActiveScene(GarageAreas.Garage);
        if (!ignoreFocusOnVehicle)
            FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
    }

    protected virtual void OpenSellTruckPhase(Truck truck)
    {
        SetMenus(GarageMenu.StillCamera);
        // True for the truck that drives the current career, once the career is past its first
        // event; at index 0 there is no progress to lose.
        bool hasCareerProgress =
            profile.CurrentCareer is { CurrentEventIndex: > 0 } career && career.PlayerTruckID == truck.TruckID;
        // The price function is handed over when this is the player's last truck, and null
        // otherwise.
        phase = new SellTruck(
            truck,
            hasCareerProgress,
            profile.Trucks.GetOffers(truck),
            profile.Trucks.Count == 1 ? GetLowestTruckPrice : null,
            Global,
            this,
            this
        );
    }

    private bool RouteYard(IData data)
    {
        switch (data)
        {
            // The cases with forceGarageRefresh must stand before the plain ones of the same type,
            // which would match that data too.
            case TruckPurchaseYard.Back { forceGarageRefresh: true }:
                ReloadGarage();
                return true;
            case TruckPurchaseYard.Back:
                CloseTruckPurchaseYardPhase(ignoreFocusOnVehicle: false);
                GoBack();
                return true;
            case TruckPurchaseYard.Upgrade upgrade:
                CloseTruckPurchaseYardPhase(ignoreFocusOnVehicle: false);
                // Reopens the yard at the truck the player was looking at, after the garage
                // upgrade.
                waysBack.Push(() => OpenTruckPurchaseYardPhase(upgrade.loadedTruck));
                OpenGarageUpgradePhase(upgrade.loadedTruck);
                return true;
            case TruckPurchaseYard.PurchasedTruck { forceGarageRefresh: true } bought:
                // The yard's vehicle is not kept when the garage is reloaded; in the next case it
                // is moved to its slot and used on.
                bought.vehicleTruck.Destroy();
                ReloadGarage();
                return true;
            case TruckPurchaseYard.PurchasedTruck bought:
                decalTextureCache.Clear();
                // The truck must already be in the profile here, as its index there decides the
                // slot.
                MoveTruckToSpawn(profile.Trucks.IndexOf(bought.Data), bought.vehicleTruck);
                EnableTools();
                CloseTruckPurchaseYardPhase(ignoreFocusOnVehicle: false);
                OpenGarageEntry();
                return true;
            case TruckPurchaseYard.RefreshTruckData refresh:
                // Refreshed before the yard opens again, because OpenTruckPurchaseYardPhase
                // fetches the list of trucks anew.
                if (refresh.forcedRefresh)
                    profile.RefreshStoreTrucks();
                OpenTruckPurchaseYardPhase(selectedTruckData: null, garageWasUpgraded: refresh.forceGarageRefresh);
                return true;
            default:
                return false;
        }
    }

    private bool RouteSelling(IData data)
    {
        switch (data)
        {
            case SellTruck.Back:
                GoBack();
                return true;
            case SellTruck.SoldTruck:
                decalTextureCache.Clear();
                OpenGarageEntry();
                return true;
            case SellTruck.SwappedTruck:
                // Reads SelectedTruck again, so the phase starts over with the offers for the
                // truck that is selected now; waysBack stays as it was.
                OpenSellTruckPhase(SelectedTruck);
                return true;
            default:
                return false;
        }
    }
}
