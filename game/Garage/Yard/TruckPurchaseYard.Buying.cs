/*
 * Takes the shown truck from the press on the buy button to the end of the phase. Buy either
 * offers a larger garage or starts the purchase; CompleteTransaction then asks for a name, and
 * Done ends the phase with the truck and its vehicle. If the purchase fails, OnTransactionFailed
 * returns the player to browsing.
 */
using System;
using System.Linq;
using JUXFramework;

namespace FOZ.Phases;

public partial class TruckPurchaseYard
{
    private NameTruck? nameTruck;
    private PurchaseYardNoSpaceMenu? noSpaceDialog;

    // From the press until the phase ends or the store refuses. Meanwhile the truck on show must stay the one that is
    // paid for.
    private bool isPurchasing;

    public virtual void Buy()
    {
        // No vehicle stands there while a truck is being built, and a second press during a
        // purchase must not pay twice.
        if (displayVehicle == null || isPurchasing)
            return;
        if (!profile.Trucks.HasFreeSpace())
        {
            OfferRoom();
            return;
        }
        isPurchasing = true;
        ShowBrowsing(false);
        AsyncErrorHandling.WrapErrors(Purchase(ShownTruck));
    }

    public void CancelPurchase() => noSpaceDialog?.Hide();

    public void Done(string name)
    {
        // Relies on isPurchasing, which keeps the index on the truck that was paid for. A blank
        // name leaves the dialog open with an error, and the phase goes on.
        Truck truck = ShownTruck;
        if (!TryNameTruck(truck, name))
            return;
        profile.Trucks.SelectedIndex = profile.Trucks.IndexOf(truck);
        listener.OnTruckRenamed(truck, truck.TruckName);
        End(new PurchasedTruck(truck, HandOverVehicle(), forceReloadGarageOnEnd));
    }

    void PurchaseYardNoSpaceMenu.IListener.Upgrade() =>
        End(new Upgrade(new PreLoadedTruck(HandOverVehicle(), ShownTruck)));

    protected override void CompleteTransaction(IPurchasable product)
    {
        if (product is not Truck truck)
            return;
        ThemeSounds.Play(ThemeSounds.Buy);
        // The truck has a name before the listener hears of it, even though the player has yet to
        // choose one.
        truck.TruckName = Language.GetRawTranslation("general_default_truck_name");
        listener.OnTruckPurchased(Array.IndexOf(purchasableTrucks, truck), truck, forceReloadGarageOnEnd);
        if (!forceReloadGarageOnEnd)
            profile.Trucks.SelectedIndex = profile.Trucks.IndexOf(truck);
        Achievements.UnlockTheJourneyBegins();
        // A pro truck keeps the name from its info, so the phase ends without the dialog.
        if (truck.Info.ProTruck)
        {
            Done(truck.Info.Name);
            return;
        }
        nameTruck = new NameTruck(isTutorial, "popup_name_truck", this);
        nameTruck.Show();
    }

    protected override void OnTransactionFailed(IPurchasable product)
    {
        isPurchasing = false;
        ShowBrowsing(true);
    }

    private void OfferRoom()
    {
        // Looks for exactly the next level; null means that the garage is already the largest.
        var larger = Info.ByType<GarageInfo>().FirstOrDefault(garage => garage.Level == profile.Garage.Info.Level + 1);
        noSpaceDialog.SafeDestroy(); // the last one was about another truck
        noSpaceDialog = new PurchaseYardNoSpaceMenu(this, garageMaxLevel: larger is null);
        // "is var both" always matches and only names the sum. A garage for 500 and a truck for
        // 300 make 800: with 700 in cash the offer is refused, with 800 it stands.
        if (larger is not null && larger.Price + ShownTruck.Price is var both && both > profile.Cash)
            noSpaceDialog.RefuseBoth(both);
        noSpaceDialog.Show();
    }

    private bool TryNameTruck(Truck truck, string name)
    {
        if (string.IsNullOrWhiteSpace(name))
        {
            nameTruck?.SetErrorMessage("popup_error_no_name");
            return false;
        }
        truck.TruckName = name.Trim();
        return true;
    }

    private VehicleTruck HandOverVehicle()
    {
        // Clearing the field passes the vehicle on to the receiver; otherwise ClearStand would
        // destroy it when the yard is destroyed.
        VehicleTruck vehicle = displayVehicle!;
        displayVehicle = null;
        return vehicle;
    }
}
