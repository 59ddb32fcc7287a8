/*
 * Checks that money and goods move together: cash purchases and how they are saved, refused and
 * failed purchases, real-money packs, subscriptions and repair prices. Most tests set Player.Cash,
 * start a purchase task and pump it with RunUntilDone, or with EngineLoop.Advance where the task
 * waits for the store to be closed. Restart or a reload then shows what was really saved.
 * StandInStore takes the place of the payment platform, so that a test can set pending orders and
 * owned products by hand.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Purchasing;
using Xunit;

namespace FOZ.UnitTests;

public sealed class GameStoreTests : GameTest
{
    /// <summary>
    /// Has to cost something, because the tests set the cash to one below its price.
    /// </summary>
    private static LevelUnlockPassData DearPass => DataInfo.ByType<LevelUnlockPassData>().Last(pass => pass.Price > 0);

    [Fact]
    public void PaymentsAndPurchasesAreSavedTogether()
    {
        Truck truck = GiveTruck();
        var part = DataInfo.ByType<RadiatorData>().First(radiator => !truck.OwnsPart(radiator));
        var tool = DataInfo.ByType<ToolUpgradeData>().First();
        // Exactly the sum of the three prices, so charging anything twice would make a later
        // purchase fail.
        Player.Cash = DearPass.Price + tool.Price + part.Price;

        Assert.True(RunUntilDone(Globals.Store.Purchase(DearPass)));
        Assert.True(RunUntilDone(Globals.Store.Purchase(tool)));
        Assert.True(RunUntilDone(Globals.Store.Purchase(part, truck)));
        Restart();

        Assert.Equal(
            (0L, true, true),
            (Player.Cash, Player.IsLevelUnlocked(DearPass.Info.GetLevelInfo()), Player.Owns(tool.Info))
        );
        Assert.Equal(part.Info.Id, Player.Trucks.Selected!.Radiator!.Info.Id);
    }

    [Fact]
    public void ARepairPaymentIsSavedOnlyWithTheRepairedTruck()
    {
        GiveTruck();
        Player.Cash = 100;
        // Gives the reload below a balance of 100 to return to.
        Saves.SaveProfile();

        // The payment changes the cash in memory only: 100 - 30 = 70, but the reload brings back
        // 100.
        Assert.True(RunUntilDone(Globals.Store.Purchase(new CashPurchaseData(30))));
        Assert.Equal(70, Player.Cash);
        LoadAgain(); // as if the game had been killed here
        Assert.Equal(100, Player.Cash);

        Assert.True(RunUntilDone(Globals.Store.Purchase(new CashPurchaseData(30))));
        // Saving the truck writes the payment with it, so this time the reload finds 70.
        Saves.SaveTruck(Player.Trucks.Selected!);
        LoadAgain();
        Assert.Equal(70, Player.Cash);

        static void LoadAgain()
        {
            Saves.Close();
            Assert.True(RunUntilDone(Saves.LoadSingleAttempt(Context.Current.Get<IStorage>())));
        }
    }

    [Fact]
    public void TooLittleCashBuysNothingAndBlocksTheStoreUntilClosed()
    {
        Player.Cash = DearPass.Price - 1;
        // One short of the price, the purchase neither fails nor succeeds but stays pending until
        // the store is closed.
        Task<bool> purchase = Globals.Store.Purchase(DearPass);
        EngineLoop.Advance(1f);
        Assert.False(purchase.IsCompleted);
        // Affordable, yet refused while the first purchase is still pending.
        Assert.False(RunUntilDone(Globals.Store.Purchase(new CashPurchaseData(1))));

        Globals.Store.Close();
        Assert.False(RunUntilDone(purchase));
        Assert.True(RunUntilDone(Globals.Store.Purchase(new CashPurchaseData(1))));
        // The refused attempts took nothing; only the last purchase did: (price - 1) - 1 = price -
        // 2.
        Assert.Equal((DearPass.Price - 2L, false), (Player.Cash, Player.IsLevelUnlocked(DearPass.Info.GetLevelInfo())));
    }

    [Fact]
    public void PlayersWithTooLittleCashGetFittingAdvice()
    {
        Truck dear = TruckGenerator.CreateVoziDorud();
        Assert.True(ShowsAdvice("the cheapest truck")); // without any there is no event to drive
        GiveTruck();
        Assert.True(ShowsAdvice("Drive some events"));

        // Returns whether the text is on screen after a purchase that is one short. The store is
        // closed before returning, since an open refusal would block the purchase of the next
        // call.
        bool ShowsAdvice(string advice)
        {
            Player.Cash = dear.Price - 1;
            _ = Globals.Store.Purchase(dear);
            EngineLoop.Advance(1f);
            bool isTold = ShownScreens.ShowsText(advice);
            Globals.Store.Close();
            EngineLoop.Advance(1f);
            return isTold;
        }
    }

    [Fact]
    public void AFailedPurchaseCostsNothing()
    {
        Truck truck = GiveTruck();
        Player.Cash = 1_000_000;
        // The truck already carries this very block, so the purchase throws, and the cash must be
        // untouched afterwards.
        Assert.Throws<InvalidOperationException>(() => RunUntilDone(Globals.Store.Purchase(truck.Block!, truck)));
        Assert.Equal(1_000_000, Player.Cash);
    }

    [Fact]
    public void APackPaidForInTheLastSessionIsGrantedOnce()
    {
        IAPCashData pack = DataInfo.ByType<IAPCashData>().First();
        var platform = new StandInStore { Pending = { pack.IAPcode } };
        // The first run grants the pack and confirms it, which takes the code out of Pending, so
        // the second finds nothing to grant. A missing confirmation would show as twice the
        // quantity. The platform outlives each restart, as a real one would.
        for (int run = 0; run < 2; run++)
        {
            RunUntilDone(new StoreZorv(new GameStoreProcessor(), Globals.IAPList, platform).ConfirmPendingPurchases());
            Restart();
        }
        Assert.Equal(pack.Info.CashQuantity, Player.Cash);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void ASubscriptionOpensEveryVenueWhileItRuns(bool pays)
    {
        var platform = new StandInStore { Pays = pays };
        var store = new GameStore(
            new StoreZorv(new GameStoreProcessor(), Globals.IAPList, platform),
            Context.Current.Get<JUXFramework.Analytics.Analytics>()
        );
        Assert.Equal(pays, RunUntilDone(store.Purchase(DataInfo.ByType<IAPSubscriptionData>().First())));
        // The check asks the platform what is owned, and a purchase that was turned down has left
        // nothing there.
        RunUntilDone(store.SubscriptionCheck());
        Assert.Equal((pays, pays), (Player.IsSubbed, Info.ByType<LevelInfo>().All(Player.IsLevelUnlocked)));

        // Stands for a subscription that has run out. The level locks again because its pass was
        // never bought.
        platform.Owned.Clear();
        RunUntilDone(store.SubscriptionCheck());
        Assert.Equal((false, false), (Player.IsSubbed, Player.IsLevelUnlocked(DearPass.Info.GetLevelInfo())));
    }

    [Fact]
    public void RealMoneyPurchasesAreUnavailableOnDesktop() =>
        Assert.Equal(
            PurchaseResult.NotAvailable,
            RunUntilDone(Context.Current.Get<StoreZorv>().Purchase(Globals.IAPList.First().IAPCode))
        );

    [Fact]
    public void RepairCostsFollowWearAndAPairSharesOnePrice()
    {
        Truck truck = GiveTruck();
        (truck.Block!.Wear, truck.FrontTyres!.Wear) = (0.5f, 1f);
        // Taken before the repair, to compare with the gain that the manager promises.
        float before = truck.GetMaxPower(useWear: true);
        var repair = new RepairManager(
            [truck.Block, truck.FrontTyres],
            truck,
            Player,
            discount: 0.5f,
            limitByPlayerCash: false
        );

        repair.GetTotalRepairCost(out int discounted, out int full);
        // The block is half worn and the tyres wholly, yet both cost 0.05 of their base price,
        // because the front tyres bear only half the price of a pair. The total is whole cash, so
        // it may lie up to 1 below the exact sum.
        Assert.InRange(
            full - (0.05 * truck.Block.Info.BasePrice + 0.05 * truck.FrontTyres.Info.BasePrice),
            -1.01,
            0.01
        );
        // The discount of 0.5 halves the total, and the wear is the mean of both parts: (0.5 + 1)
        // / 2 = 0.75.
        Assert.Equal(
            (full / 2, full / 2, 0.75f),
            (discounted, repair.TotalDiscountedRepairCost, repair.GetWearPercentage())
        );

        // Has to be asked before the repair, after which there is no power left to regain.
        float promised = repair.GetHorsePowerChange();
        repair.RepairAllParts();
        Assert.Equal(Units.Power.FromKilowatts(truck.GetMaxPower(useWear: true) - before), promised, 0.01f);
        Assert.Equal(0, repair.TotalDiscountedRepairCost);
    }

    private sealed class StandInStore : IStorePlatform
    {
        public bool Pays { get; init; }
        public List<string> Pending { get; } = [];
        public List<IProduct> Owned { get; } = [];

        /// <summary>
        /// The store sees a read-only view of the same list that the tests fill.
        /// </summary>
        IReadOnlyList<string> IStorePlatform.Pending => Pending;

        public Task<bool> Initialize(IAPList products) => Task.FromResult(true);

        public void Confirm(IProduct product) => Pending.Remove(product.IAPCode);

        public bool Owns(IProduct product) => Owned.Contains(product);

        public string GetPrice(IProduct product) => "1.99";

        public Task<bool> Purchase(IProduct product)
        {
            // An approved purchase is owned at once, which is what a later subscription check
            // finds.
            if (Pays)
                Owned.Add(product);
            return Task.FromResult(Pays);
        }
    }
}
