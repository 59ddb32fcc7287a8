/*
 * Adds the garage's entries to the developer overlay and replaces or rebuilds the truck when one
 * of them asks for it. OnQUI runs for each drawing and acts at once on a press. Changes to a truck
 * end in RebuildQUITruck, which empties the slot and builds it again behind a loading popup. That
 * work is asynchronous and OnQUI does not wait for it, so its errors go through
 * AsyncErrorHandling.
 */
using System;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

// The garage's part of the developer overlay, which only development builds can show.
public abstract partial class GameModeGarageBase
{
    public override void OnQUI()
    {
        base.OnQUI();
        var cheats = new DeveloperCheats(database, Analytics);
        // ChangeTruck needs a selected truck, so its buttons appear only in the entry phase with a
        // truck present.
        bool isAtTruck = phase is GarageEntry && CurrentTruck.Exists();
        DeveloperDiagnostics.DeclareUploads();
        DeveloperDiagnostics.DeclareFrameRates(Global.QualitySettings);
        if (QUI.Button("Restore purchases"))
            Global.Store.RestorePurchases();
        cheats.DeclareGifts();
        if (cheats.DeclareCareerWins())
            EnableCareerBelts();
        cheats.DeclareChampionship();
        if (this is GameModeGarage && NextGarage() is { } bigger && QUI.Button("Next Garage"))
        {
            profile.UpgradeGarage(new GarageData(bigger));
            database.SaveProfile();
            GameModeMachine.Load(new GameModeGaragePicker());
            // Another game mode has just been loaded, so the remaining entries of this one are not
            // drawn.
            return;
        }
        if (isAtTruck && QUI.Button("Set Truck Wear 100%"))
            ChangeTruck(WearOut);
        DeveloperDiagnostics.DeclareExceptions();
        if (isAtTruck && QUI.Button("Unequip all optional parts"))
            ChangeTruck(Strip);
        // Asks for the phase alone, because a swap also works without a truck in the slot.
        if (phase is GarageEntry)
            GenerateTruckSwapButtons();
        DeveloperDiagnostics.DeclareMemory();
    }

    private static void WearOut(Truck truck)
    {
        foreach (IWearable part in truck.EquippedParts().OfType<IWearable>())
            part.Wear = 1f;
    }

    private static void Strip(Truck truck)
    {
        // Copied to an array first, since Unequip changes the parts that are being gone through.
        foreach (PartData part in truck.EquippedParts().Where(part => part is IOptional).ToArray())
            truck.Unequip(part.GetType());
    }

    private static Truck MakeTruckWithAllIntakes(TruckInfo truckInfo)
    {
        Truck truck = TruckGenerator.MakeNewTruck(truckInfo, addDefaultPanels: true);
        foreach (BlowerInfo blower in Info.ByType<BlowerInfo>())
            truck.AddIfNotOwned(new BlowerData(blower), select: true);
        foreach (SuperchargerInfo supercharger in Info.ByType<SuperchargerInfo>())
            truck.AddIfNotOwned(new SuperchargerData(supercharger), select: true);
        if (truck.Compatibility.HasFlag(Compatibility.FrontMount))
            foreach (var mount in truck.Chassis!.GetAdjustables().OfType<ChassisMountAdjustable>())
                mount.SetValue(ChassisType.Front);
        return truck;
    }

    /// <summary>
    /// Null at the highest level, which hides the button.
    /// </summary>
    private GarageInfo? NextGarage() =>
        Info.ByType<GarageInfo>().FirstOrDefault(info => info.Level == profile.Garage.Info.Level + 1);

    /// <summary>
    /// The change is made before the rebuild starts, so the new model already shows it.
    /// </summary>
    private void ChangeTruck(Action<Truck> change)
    {
        change(profile.Trucks.Selected!);
        AsyncErrorHandling.WrapErrors(RebuildQUITruck(profile.Trucks.SelectedIndex));
    }

    private void GenerateTruckSwapButtons()
    {
        foreach (TruckInfo model in Info.ByType<TruckInfo>())
            if (QUI.Button(model.Name))
                AsyncErrorHandling.WrapErrors(GenerateNewQUITruck(model));
    }

    /// <summary>
    /// Puts a new truck into the selected slot. A truck can only be added behind all others, so those behind the slot
    /// are removed and added again.
    /// </summary>
    private async Task GenerateNewQUITruck(TruckInfo truckInfo)
    {
        int previous = profile.Trucks.SelectedIndex;
        // Made before anything is removed, so a failure here leaves the profile as it was.
        Truck truck = MakeTruckWithAllIntakes(truckInfo);
        Truck? replaced = profile.Trucks.Selected;
        // With trucks A, B, C, D and B selected, this holds C and D. D, C and B are removed, then
        // the new truck, C and D are added, which puts the new one at B's index. It has to be a
        // copy, as the profile's list shrinks meanwhile.
        Truck[] behind = [.. profile.Trucks.Skip(previous + 1)];
        foreach (Truck other in behind.Reverse())
        {
            EngineLog.Log($"Removing truck from index {profile.Trucks.IndexOf(other)}");
            profile.Remove(other);
        }
        if (replaced is not null)
        {
            EngineLog.Log("Removing the current truck");
            profile.Remove(replaced);
        }
        foreach (Truck each in behind.Prepend(truck))
            profile.AddTruck(each);
        // Selected again by looking the truck up, since the list has been taken apart and
        // refilled.
        int slot = profile.Trucks.SelectedIndex = profile.Trucks.IndexOf(truck);
        database.SaveTruck(truck);
        if (replaced is not null)
            database.Delete(replaced);

        await RebuildQUITruck(slot);
        EnableTools();
        // The phase is checked only after the wait, as it may have changed while the truck was
        // being built.
        if (phase is GarageEntry hub)
            hub.TrySwapIndex(previous, slot);
    }

    private async Task RebuildQUITruck(int index)
    {
        var popup = new QUITruckLoadingPopup();
        _ = popup.Show();
        try
        {
            ClearSlot(index);
            await BuildTruckAsync(progressEvent: null, index, Async.Priority.Normal);
            // Only possible to do usefully once the build is awaited, when the slot holds the new
            // truck.
            FocusOnVehicleSlot(index, immediate: true);
        }
        finally
        {
            // Runs even if the build throws, so the popup cannot stay on screen.
            popup.Destroy();
        }
    }
}
