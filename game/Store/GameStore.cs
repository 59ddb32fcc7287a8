using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using FOZ.Analytics.Events;
using JUXFramework;
using JUXFramework.Purchasing;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

/// <summary>
/// Takes the player's payments. Paying and granting go into one save, and only one purchase runs at a time.
/// </summary>
public sealed class GameStore(StoreZorv store, AnalyticsService analytics)
{
    private IMenu? dialog;
    private IAPComboMenu? packMenu;
    private CancellationTokenSource waits = new();
    private bool isBuying;

    public bool IsAdsRemoved => Database.Profile.HasRemoveAds;

    /// <summary>Whether packs can be bought for real money. If not, screens don't offer any.</summary>
    public bool CanBuyPacks => Platform.Current.InAppPurchasesAllowed && store.IsAvailable;

    private static IDatabase Database => ForgivingDatabase.Instance;

    /// <summary>
    /// Charges for any item. Decals, tools, trucks, garages and level passes are also put into the profile. A caller
    /// that buys paint or a repair must apply it and save the truck, which saves the cash with it.
    /// </summary>
    /// <returns>Whether it was paid. A player who has too little is told so first.</returns>
    public Task<bool> Purchase(IPurchasable item) => Buy(item, profile => Grant(profile, item), item as Truck);

    /// <summary>Buys a part for a truck, which gets a copy of it and uses that.</summary>
    public Task<bool> Purchase(PartData part, Truck truck) =>
        Buy(part, _ => truck.Add(part.Duplicate(), select: true), truck);

    /// <summary>Offers the packs until the player leaves.</summary>
    /// <returns>Whether one was bought.</returns>
    public async Task<bool> ShowIAPMenu()
    {
        if (packMenu != null)
            return false;
        if (!CanBuyPacks)
        {
            await Tell("store_unavailable");
            return false;
        }
        var offers = store
            .Products.OfType<IAPData>()
            .Where(pack =>
                !Database.Profile.WasIAPProcessed(pack)
                && (pack.Info.AlwaysDisplay || pack is not IAPRemoveAdData || !IsAdsRemoved)
            );
        var menu = packMenu = new IAPComboMenu(offers.Select(pack => (pack, store.GetPrice(pack))), BuyForMoney);
        try
        {
            return await menu.Closed;
        }
        finally
        {
            menu.Destroy();
        }
    }

    public void RestorePurchases() => AsyncErrorHandling.WrapErrors(store.RestorePurchases());

    /// <summary>
    /// Gives or takes the rights of a subscriber, as the platform's store says. Without an answer nothing changes.
    /// </summary>
    public async Task SubscriptionCheck()
    {
        if (await store.HasSubscription() is not { } isSubscribed)
            return;
        if (isSubscribed)
        {
            await store.RestorePurchases();
            return;
        }
        Database.Profile.IsSubbed = false;
        Database.Profile.RemoveLevelSubscription();
        Database.SaveProfile();
    }

    /// <summary>Closes everything that the store shows. Callers that wait for it get false.</summary>
    public void Close()
    {
        var cancelled = waits;
        waits = new CancellationTokenSource();
        cancelled.Cancel();
        if (dialog is { } open)
            open.Destroy();
        if (packMenu != null)
            packMenu.Destroy();
    }

    private async Task<bool> Buy(IPurchasable item, Action<Profile> grant, Truck? changedTruck)
    {
        if (isBuying)
            return false;
        isBuying = true;
        try
        {
            Profile profile = Database.Profile;
            int price = item.IsIAP ? 0 : item.Price; // before granting: a part's price goes with its wear, and a truck's with its parts
            bool isPaid = item.IsIAP ? await BuyForMoney(item) : profile.Cash >= price || price <= 0;
            if (isPaid)
            {
                grant(profile); // what can't be granted throws, and costs nothing
                profile.Remove((Cash)price);
                if (changedTruck is not null)
                    Database.SaveTruck(changedTruck);
                else if (!IsPutToUseByBuyer(item))
                    Database.SaveProfile();
            }
            if (item.IsIAP)
                return isPaid;

            analytics.Raise(new InGamePurchase(item, isPaid, profile.Cash));
            string advice =
                CanBuyPacks ? "popup_more_cash_iap"
                : profile.Trucks.Count == 0 ? "popup_more_cash_no_truck"
                : "popup_more_cash";
            if (!isPaid && await Tell(advice) && CanBuyPacks)
                await ShowIAPMenu();
            return isPaid;
        }
        finally
        {
            isBuying = false;
        }
    }

    // Paint and repairs only change the truck once they have been paid for. The truck is saved right after that, which
    // writes the cash too.
    private static bool IsPutToUseByBuyer(IPurchasable item) =>
        item is CashPurchaseData or PaintBundle or Phases.PaintWithRepair.PaintRepairBundle;

    private static void Grant(Profile profile, IPurchasable item)
    {
        switch (item)
        {
            case DecalData decal:
                profile.AddDecal(decal);
                break;
            case ToolUpgradeData tool:
                profile.AddToolUpgrade(tool);
                break;
            case Truck truck:
                profile.AddTruck(truck);
                break;
            case GarageData garage:
                profile.UpgradeGarage(garage);
                break;
            case LevelUnlockPassData pass:
                profile.AddLevelUnlock(pass.Info.GetLevelInfo(), LevelUnlockPassData.UnlockMethod.Purchase);
                break;
        }
    }

    private async Task<bool> BuyForMoney(IPurchasable item)
    {
        CancellationToken closed = waits.Token;
        var message = new RemoteTaskMessage("online_services_communicating");
        dialog = message;
        message.SetActive(true);
        Task<PurchaseResult> purchase = store.Purchase(item.IAPcode);
        try
        {
            await Task.WhenAny(purchase, Task.Delay(Timeout.Infinite, closed));
        }
        finally
        {
            message.Destroy();
        }

        // A purchase that is left behind goes on, and is granted if it is paid after all.
        if (!purchase.IsCompleted)
            AsyncErrorHandling.WrapErrors(purchase);
        PurchaseResult result = purchase.IsCompleted ? await purchase : PurchaseResult.Cancelled;
        analytics.Raise(new InAppPurchase(item.IAPcode, result));
        if (result == PurchaseResult.NotAvailable)
            await Tell("store_unavailable");
        return result == PurchaseResult.Success;
    }

    /// <returns>False when the store was closed meanwhile.</returns>
    private async Task<bool> Tell(string messageKey)
    {
        CancellationToken closed = waits.Token;
        var popup = new AwaitablePopup(messageKey, "menu_continue");
        dialog = popup;
        _ = popup.Show();
        await popup;
        popup.Destroy();
        return !closed.IsCancellationRequested;
    }
}
