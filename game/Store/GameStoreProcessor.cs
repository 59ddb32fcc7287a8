/*
 * Grant handles a new purchase: it adds the contents of the pack, then its lasting rights. Restore
 * records the purchase and gives only the rights, so cash and crates aren't paid out again. Both
 * share GiveRights and save the profile last, when all changes are in it.
 */
using System;
using System.Threading.Tasks;
using JUXFramework.IoC;
using JUXFramework.Purchasing;

namespace FOZ;

/// <summary>Puts what was bought for real money into the profile.</summary>
public sealed class GameStoreProcessor : IStoreProcessor
{
    private const int SubscriptionDays = 30;

    public async Task Grant(IProduct product)
    {
        var database = await Context.Current.GetAsync<IDatabase>();
        Profile profile = database.Profile;
        // A pack that the profile already counts as processed is left alone, so a repeated call
        // doesn't pay it out twice.
        if (product is not IAPData pack || profile.WasIAPProcessed(pack))
            return;
        switch (pack)
        {
            case IAPCashData cash:
                profile.AddIAPCash(cash);
                break;
            case IAPCrateData crates:
                profile.AddIAPCrate(crates);
                break;
            case IAPComboData combo:
                profile.AddIAPCombo(combo);
                break;
            case IAPRemoveAdData noAdverts:
                profile.AddIAPRemoveAds(noAdverts);
                profile.AddCrate(Info.ByKey<CrateInfo>("mysterybox_premium"), noAdverts.Info.CrateQuantity);
                break;
            // The bonus is added here and not in GiveRights, or each restore would pay it again.
            case IAPSubscriptionData subscription:
                profile.AddCash((Cash)subscription.Info.BonusCash);
                break;
        }
        GiveRights(profile, pack);
        database.SaveProfile();
    }

    public async Task Restore(IProduct product)
    {
        var database = await Context.Current.GetAsync<IDatabase>();
        if (product is not IAPData pack)
            return;
        database.Profile.RecordIAPPurchase(pack);
        GiveRights(database.Profile, pack);
        database.SaveProfile();
    }

    private static void GiveRights(Profile profile, IAPData pack)
    {
        // Only ever switched on here: a pack without this right doesn't take it from a player who
        // has it.
        if (pack.Info.RemovesAds)
            profile.HasRemoveAds = true;
        if (pack is not IAPSubscriptionData)
            return;
        // Counted from now, not from the old end: a restore on day 10 sets the end to day 40.
        profile.SetSubscription(DateTime.UtcNow.AddDays(SubscriptionDays));
        profile.AddLevelSubscription();
    }
}
