/*
 * Opens the workshop menu and the phases for repairs, setup, tools and garage upgrades, and
 * decides what follows when one of them ends. OnEnd hands the ending phase's record to a Route
 * method here, which opens the next phase or calls GoBack. OpenCategory pushes OpenWorkshop on
 * waysBack before it opens a topic, so the topic's GoBack leads to this menu. The tool and setup
 * phases have a Close method as well, which their routes call before moving on.
 */
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// The top of the workshop, and what lies directly below it: repairs, setup, tools and larger garages.
public partial class GameModeGarage
{
    protected virtual void OpenUpgradesCategorySelectionPhase(Truck? truck)
    {
        // OnEnd sets all menus before it routes, so an opening method has to set its own.
        SetMenus(WorkshopMenus, overShelfWithStats);
        phase = new UpgradesCategorySelection(truck, Global, this);
        garageCameras.ResetDepthOfFieldSettings();
    }

    /// <summary>Opens the repairs of the whole truck.</summary>
    protected virtual void OpenRepairPhase(Truck truck) => OpenRepairPhase([.. truck.EquippedParts()]);

    /// <summary>
    /// Repairs just the parts given, but still needs a selected truck that stands in the room.
    /// </summary>
    protected virtual void OpenRepairPhase(PartData[] parts)
    {
        SetMenus(WorkshopMenus, besideBill);
        phase = new GarageRepairs(parts, SelectedTruck, CurrentTruck!, isTutorial: false, Global, this, this);
    }

    protected virtual void OpenAdjustmentsPhase()
    {
        SetMenus(WorkshopMenus, besideCard);
        phase = new GarageAdjustments(SelectedTruck, CurrentTruck!, garage.ProbeAnchor, Global, this, this);
    }

    protected virtual void CloseAdjustmentPhase()
    {
        FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
        // A slot without a blanket collider keeps its decal target as it is.
        if (blanketColliders[profile.Trucks.SelectedIndex] is { } blanket)
            CurrentTruck!.ResetDecalRaycastTarget(blanket);
    }

    protected virtual void OpenToolUpgradesPhase()
    {
        ShowAllTrucks(false);
        // A flight still running would go on to its orbit and take the view from the static camera
        // that HoldCamera selects next.
        StopFlight();
        HoldCamera();
        SetMenus(GarageMenu.CashRelated | GarageMenu.StillCamera);
        phase = new ToolUpgrades(Global, garage.ProbeAnchor, this, this);
    }

    // A new tool may be one that the truck stands on.
    protected virtual void CloseToolPhase()
    {
        EnableTools();
        ShowAllTrucks(true);
        UpdateTruckSpawnLocations();
        RespawnAllTrucks();
        // Comes last because it looks up the slot's vehicle and orbit, which must be those present
        // after the respawn.
        FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: false);
    }

    /// <param name="newTruckData">A truck in the yard that waits for the room.</param>
    protected virtual void OpenGarageUpgradePhase(TruckPurchaseYard.ILoadedTruckData? newTruckData)
    {
        SetMenus(GarageMenu.CashRelated, overShelf);
        phase = new Phases.GarageUpgrade(garage.ProbeAnchor, newTruckData, Global, this, this);
    }

    /// <summary>
    /// Reads the selection when it runs, so a way back pushed earlier still opens with the truck
    /// selected by then, or null if there is none.
    /// </summary>
    private void OpenWorkshop() => OpenUpgradesCategorySelectionPhase(profile.Trucks.Selected);

    private bool RouteWorkshop(IData data)
    {
        if (data is UpgradesCategorySelectionBase.CategorySelected chosen)
            return OpenCategory(chosen.Data);
        if (data is not UpgradesCategorySelectionBase.Done)
            return false;
        GoBack();
        return true;
    }

    private bool OpenCategory(UpgradeCategoryType category)
    {
        // From the hub to repairs and back, the stack goes from empty to one entry; GoBack pops it
        // and opens the workshop, whose own Done finds the stack empty and opens the hub.
        waysBack.Push(OpenWorkshop);
        switch (category)
        {
            case UpgradeCategoryType.BuyTruck:
                OpenTruckPurchaseYardPhase(selectedTruckData: null);
                break;
            case UpgradeCategoryType.UpgradeGarage:
                OpenGarageUpgradePhase(newTruckData: null);
                break;
            case UpgradeCategoryType.Parts:
                OpenEnginePartCategoryPhase(SelectedTruck, CurrentTruck!);
                break;
            case UpgradeCategoryType.Panels:
                OpenBodyPartCategoryPhase(SelectedTruck, CurrentTruck!);
                break;
            case UpgradeCategoryType.Decals:
                OpenDecalMainMenu();
                break;
            case UpgradeCategoryType.Paint:
                OpenPaintablesPhase();
                break;
            case UpgradeCategoryType.Repairs:
                OpenRepairPhase(SelectedTruck);
                break;
            case UpgradeCategoryType.Tools:
                OpenToolUpgradesPhase();
                break;
            case UpgradeCategoryType.Setup:
                OpenAdjustmentsPhase();
                break;
            case UpgradeCategoryType.SellTruck:
                OpenSellTruckPhase(SelectedTruck);
                break;
            default:
                // The entry pushed above does not linger, since OnEnd then opens the hub, which
                // clears the stack.
                return false;
        }

        return true;
    }

    /// <summary>
    /// Needs no record, since each ending leads back: to the workshop, or to the career prompt if
    /// Open pushed that after an event.
    /// </summary>
    private bool RouteRepairs()
    {
        GoBack();
        return true;
    }

    private bool RouteSetup()
    {
        CloseAdjustmentPhase();
        GoBack();
        return true;
    }

    private bool RouteTools(IData data)
    {
        // Runs before the record is examined, so the trucks are shown again however the phase
        // ended. The garage upgrade then leaves waysBack untouched, and its Back returns to where
        // the tools would have.
        CloseToolPhase();
        if (data is ToolUpgrades.Back)
            GoBack();
        else if (data is ToolUpgrades.UpgradeGarage)
            OpenGarageUpgradePhase(newTruckData: null);
        else
            return false;
        return true;
    }

    private bool RouteGarageUpgrade(IData data)
    {
        switch (data)
        {
            case Phases.GarageUpgrade.Back:
                GoBack();
                return true;
            // Matches only if a truck is waiting; the purchase then goes on in the yard at once,
            // while a purchase without one falls to the next case and reloads the garage.
            case Phases.GarageUpgrade.PurchasedGarage { NewTruckData: { } waiting }:
                OpenTruckPurchaseYardPhase(waiting, garageWasUpgraded: true, startPurchaseImmediately: true);
                return true;
            case Phases.GarageUpgrade.PurchasedGarage:
                ReloadGarage();
                return true;
            default:
                return false;
        }
    }
}
