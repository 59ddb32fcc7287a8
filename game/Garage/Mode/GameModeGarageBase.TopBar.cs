using System.Threading.Tasks;
using FOZ.Analytics.Events;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// What the icons of the top bar open. Those phases lie over the present one, and end back into it.
public abstract partial class GameModeGarageBase : TopBarIconMenu.IListener, IAPPhase.IListener
{
    public void OpenAchievements()
    {
        Analytics.Raise(new AchievementsOpened());
        Context.Current.Get<NativePlatform>().ShowAchievements();
    }

    public void OpenMoreCash() => AsyncErrorHandling.WrapErrors(OfferPacks());

    public void OnIAPPurchased(IPurchasable? iap)
    {
        RefreshCrateCount();
        Global.RemoteStorage.ScheduleAutosave(
            iap switch
            {
                IAPCashData => "autosave_iap_cash",
                IAPCrateData => "autosave_iap_crate",
                _ => "",
            }
        );
    }

    void IAPPhase.IListener.Back() { }

    private async Task OfferPacks()
    {
        CoverMenus(GarageMenu.Wallet);
        await Global.Store.ShowIAPMenu();
        if (State == GameModeState.Closed)
            return;

        // A subscriber's trucks and crates come more often.
        RenewTimers();
        if (phase is TruckPurchaseYard yard)
            yard.UpdateTimer(storeTruckTimedRefresh);
        if (phase is GarageEntry hub)
            hub.UpdateTimer(mysteryBoxTimedRefresh);
        RefreshCrateCount();
        ResetPreviousMenuState();
    }
}
