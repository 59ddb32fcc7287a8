using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Turns what the garage's phases report into saves, new figures and moves of the camera, for the garage and its
/// tutorial alike. This file has the hub, the yard and selling.
/// </summary>
public abstract partial class GameModeGarageListenerBase
    : GameModeGarageBase,
        GarageEntry.IListener,
        TruckPurchaseYard.IListener,
        SellTruck.IListener,
        EventTypeCareer.IListener
{
    // How different from the bought truck the one that replaces it in the yard should be, and how often that is tried.
    private const int MIN_LEVENSHTEIN_DISTANCE = 100,
        MAX_REGENERATION_RETRIES = 12;

    public virtual void OnSwapTruck(int index)
    {
        profile.Trucks.SelectedIndex = index;
        database.SaveProfile();
        ResetPreviousMenuState(); // an empty slot has no figures, and no use for a crate
        FocusOnVehicleSlot(index, immediate: false);
    }

    public void OnMysteryBoxReceived() => RefreshCrateCount();

    public void OnCareerStageStarted(CareerData newCareer)
    {
        database.DeleteCareers();
        database.Save(newCareer);
    }

    public void OnCareerStageSelected(CareerInfo selectedCareer) => garage.CareerBelts.Highlight(selectedCareer);

    public void OnTrucksRefreshed() => database.SaveProfile();

    public void OnNextOfferSelected() => database.SaveProfile();

    public void OnSelectionChanged(Truck truckData, int truckIndex, int totalTrucks)
    {
        truckStats.ShowScreenshotButton(false);
        RefreshTruckStats(truckData, showTruckName: false);
        truckStats.SetActive(true); // also for a player who has no truck yet
        FocusOnStoreTruck(GetStoreTruckSpawnArea(truckData), immediate: false);
    }

    public void OnShowLoadedTruck(VehicleTruck storeTruck, Truck truckData, int truckIndex, int totalTrucks) =>
        Global.Shadows.SetTarget(storeTruck.Placement);

    public virtual void OnTruckPurchased(int truckIndex, Truck truck, bool ignoreBuildTrucks)
    {
        // By its seed, not by its place in the yard: starting, failsafe and pro trucks stand there too, but in no slot
        // of the stock.
        int stockSlot = Array.FindIndex(profile.GetStoreTrucks(), offer => ReferenceEquals(offer.Seed, truck.Seed));
        if (stockSlot >= 0)
            profile.SetStoreTruck(stockSlot, GetNewTruck(profile.GetStoreTruck(stockSlot), truck, Seed.Random()));
        profile.RefreshTruckOffers(overwrite: false);
        profile.RefreshTruckParts();
        profile.Statistics.AddPurchasedTruck();
        database.SaveTruck(truck);
        truckStats.ShowScreenshotButton(true);
    }

    public void OnTruckRenamed(Truck truck, string name)
    {
        truck.TruckName = name;
        database.SaveTruck(truck);
    }

    public void OnTruckSold(Truck truck, int index)
    {
        bool endsCareer = profile.CurrentCareer?.PlayerTruckID == truck.TruckID;
        if (endsCareer)
        {
            Analytics.RaiseCareerCompletion(
                profile,
                new PlayerCompetitorData(truck, 0),
                champReward: 0,
                willUnlockNext: false
            );
            profile.CurrentCareer = null;
        }
        database.Delete(truck); // one save with the profile, which has the money
        if (endsCareer)
            database.DeleteCareers();

        CloseUpSlot(index);
        EnableTools();
        UpdateTruckSpawnLocations();
        AsyncErrorHandling.WrapErrors(MoveTrucksUp());
        SetupAllOrbitCameras();
        FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
    }

    /// <summary>
    /// An offer of the same tier that is not too much like the bought truck, or the last one tried if all are.
    /// </summary>
    internal static TruckGeneratorData GetNewTruck(TruckGeneratorData former, Truck bought, Seed seed)
    {
        for (int retries = 0; ; retries++)
        {
            TruckGeneratorData offer = TruckGenerator.GetGeneratorData(
                new Seed(seed.Value),
                former.Tier,
                former.MissingPanels,
                generateColors: false
            );
            if (
                retries == MAX_REGENERATION_RETRIES
                || TruckGenerator.CreateTruck(offer).GetLevenshteinDistance(bought) >= MIN_LEVENSHTEIN_DISTANCE
            )
                return offer;
            seed.Mutate();
        }
    }

    private async Task MoveTrucksUp()
    {
        await MainThread.NextFrame(); // the sold one is in the way until this frame ends
        if (State == GameModeState.Closed)
            return;
        RespawnAllTrucks();
        if (CurrentTruck.Exists())
            FocusOnVehicleSlot(profile.Trucks.SelectedIndex, immediate: true);
    }
}
