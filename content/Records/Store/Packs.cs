/*
 * Lists what can be bought for real money: cash, crates, a mix of both, freedom from adverts and a
 * subscription. Each row creates the info class that fits its goods and fills in what is special
 * to it; Pack then adds the fields that they share, and hands the same object on to the list.
 */
using System.Collections.Generic;
using JUXFramework.Purchasing;

namespace FOZ.Content.Records;

/// <summary>The packs that are sold for real money, where a platform does that. Its stores set the prices.</summary>
internal sealed class Packs : IRecordTable
{
    /// <summary>
    /// Ids start at 1 again for each info class, so the crates, the starter pack and the others can
    /// all have id 1. Only the three cash packs share a class and count on.
    /// </summary>
    public IEnumerable<Info> Records =>
        [
            Pack(
                new IAPCashInfo
                {
                    Id = 1,
                    Name = "Pocket money",
                    CashQuantity = 10000,
                },
                "cash_small"
            ),
            Pack(
                new IAPCashInfo
                {
                    Id = 2,
                    Name = "Prize money",
                    CashQuantity = 60000,
                },
                "cash_medium"
            ),
            Pack(
                new IAPCashInfo
                {
                    Id = 3,
                    Name = "Farm money",
                    CashQuantity = 250000,
                },
                "cash_large"
            ),
            Pack(
                new IAPCrateInfo
                {
                    Id = 1,
                    Name = "Five crates",
                    CrateQuantity = 5,
                },
                "crates_5"
            ),
            Pack(
                new IAPComboInfo
                {
                    Id = 1,
                    Name = "Starter pack",
                    CashQuantity = 25000,
                    CrateQuantity = 3,
                },
                "starter_pack"
            ),
            Pack(
                new IAPRemoveAdInfo
                {
                    Id = 1,
                    Name = "No adverts",
                    CrateQuantity = 2,
                    RemovesAds = true,
                },
                "remove_ads",
                ProductType.NonConsumable
            ),
            Pack(
                new IAPSubscriptionInfo
                {
                    Id = 1,
                    Name = "Crew member",
                    BonusCash = 50000,
                    RemovesAds = true,
                },
                "subscription",
                ProductType.Subscription
            ),
        ];

    /// <summary>
    /// Packs are consumable unless the row says otherwise, so one that is bought once or runs on
    /// must pass its type, as "remove_ads" and "subscription" do.
    /// </summary>
    private static IAPInfo Pack(IAPInfo pack, string code, ProductType type = ProductType.Consumable)
    {
        // All names come from the one code: "cash_small" gives the key "iap_cash_small" and the
        // store id "foz_cash_small". A changed code therefore changes all of them.
        pack.Key = "iap_" + code;
        pack.IAPcode = code;
        pack.IsIAP = true;
        pack.ProductType = type;
        pack.StoreIDs = new(new() { ["default"] = "foz_" + code });
        return pack;
    }
}
