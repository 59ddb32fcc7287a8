/*
 * Checks what the player is told and charged when repairing or selling a truck. The repair tests
 * set the wear of single parts by hand, open the menu or the whole phase, and compare its figures
 * with the truck before and after. The selling tests look at the offers by themselves, at the
 * first picture of the page, and at a whole sale with its dialogs. Listeners' calls are read from
 * Told and the ends of phases from Ends, both kept by the base class.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RepairAndSaleTests : GarageTest
{
    /// <summary>The card rounds both figures, so their difference may not be that of the exact ones.</summary>
    [Fact]
    public void ARepairPromisesThePowerThatTheTrucksCardGains()
    {
        Truck truck = OwnTruck();
        // With 100.4 kW repaired and 90.6 worn, the exact gain of 9.8 would round to 10, but the
        // card goes from 100 to 91, a difference of 9. Only uneven figures can show this.
        truck.Radiator!.Wear = 0.33f; // and stays worn, so that neither figure is whole
        for (int percent = 5; percent <= 95; percent += 5)
        {
            truck.Block!.Wear = 0f;
            // Has to be taken while the block has no wear, as OnCard reads the truck as it is at
            // that moment.
            float repaired = OnCard();
            truck.Block.Wear = percent / 100f;
            var bill = new RepairManager([truck.Block], truck, Player, 0f, limitByPlayerCash: false);
            var menu = new RepairMenu(bill, "", "", isTutorial: false, Nobody<RepairMenu.IListener>());
            menu.SetActive(true);
            Pass();
            Assert.Contains(
                $"[upArrow] {repaired - OnCard()} kW;",
                Read(Screen<RepairMenuUI>()),
                StringComparison.Ordinal
            );
            // The next round opens a menu of its own, and Screen accepts only one.
            menu.Destroy();
            Pass();
        }

        float OnCard() => MathF.Round(truck.GetMaxPower(useWear: true));
    }

    [Fact]
    public void ARepairBillCoversOnlyTheListedParts()
    {
        Truck truck = OwnTruck();
        Player.Cash = 3000;
        foreach (int owned in (int[])[0, 2, 3])
            Player.AddToolUpgrade(new ToolUpgradeData(Info.ByType<ToolUpgradeInfo>().ElementAt(owned)));
        (truck.Block!.Wear, truck.Hood!.Wear, truck.FrontTyres!.Wear) = (0.4f, 0.7f, 0.9f);
        _ = new GarageRepairs(
            [truck.Block, truck.Hood, truck.Radiator!],
            truck,
            Park(truck),
            isTutorial: false,
            Globals,
            Nobody<Repairs.IListener>(),
            this
        );
        Pass();
        var screen = Screen<RepairMenuUI>();
        // The wear is the mean of the listed parts, with the radiator as new: (0.4 + 0.7 + 0) / 3
        // is about 37%. The condition below is the rest, 0.63, and its preview is full.
        Assert.Equal(
            "Repairs; Make it as good as new; Wear; [wrench50] 37%; Power regained; [upArrow] 34 kW; Tools take 16% off (you have 3 of 15); "
                + "Total; 38; Repair; [Right]; Cancel; Select",
            Read(screen)
        );
        Assert.Equal((0.63f, 1f), (float.Round(screen.condition.Value, 2), screen.condition.Preview));
        Press(screen.repairButton);
        Assert.Equal(
            (2962L, 38, 38),
            (Player.Cash, Player.Statistics.TotalRepairExpenditure, Player.Statistics.TotalCashSpent)
        );
        Assert.Equal((0f, 0f, 0.9f), (truck.Block.Wear, truck.Hood.Wear, truck.FrontTyres.Wear));
        Assert.Equal("OnRepair Camp Fire", Assert.Single(Told));
        // Paying closes the menu but doesn't end the phase, which goes on until Skip is pressed.
        Assert.Equal((0, false), (Ends.Count, ShownScreens.Shows("RepairMenu"))); // the repair is seen on the truck
        Press("Skip");
        Assert.Single(Ends);
    }

    [Fact]
    public void BuyersMakeVaryingOffersForATruck()
    {
        Truck truck = OwnTruck();
        TruckSellOffers offers = Player.Trucks.GetOffers(truck);
        int[] prices =
        [
            .. Enumerable
                .Range(0, 20)
                .Select(_ =>
                {
                    offers.NextOffer();
                    return offers.GetCurrentOffer();
                }),
        ];
        // Offers lie between half of the best one and the best one itself. Some may repeat, so 10
        // different ones among 20 are enough.
        Assert.All(prices, price => Assert.InRange(price, truck.BestOffer / 2, truck.BestOffer));
        Assert.InRange(prices.Distinct().Count(), 10, 20);
    }

    /// <summary>Otherwise, the garage flares up whenever the page opens, and with each truck that it shows.</summary>
    [Fact]
    public void TheSellingPageDarkensTheGarageFromTheFirstPicture()
    {
        Truck truck = OwnTruck();
        var offers = Player.Trucks.GetOffers(truck);
        _ = new SellTruck(truck, hasCareerProgress: false, offers, null, Globals, Nobody<SellTruck.IListener>(), this);
        // A single frame at 60 per second, too short for a fade to finish unnoticed.
        Pass(1f / 60f);
        var shade = Screen<SellTruckMenuUI>().GetComponentsInChildren<UiShape>().First(static s => s.Name == "Shade");
        // Each group above the shade can make it fainter, so all of them must be opaque from the
        // start.
        Assert.All(shade.GetComponentsInParents<UiGroup>(), static group => Assert.Equal(1f, group.Alpha));
    }

    [Fact]
    public void SellingTheShownTruckPaysTheLatestOffer()
    {
        Player.UpgradeGarage(new GarageData(Info.ByType<GarageInfo>().ElementAt(1)));
        foreach (string model in (string[])["truck_fieldhand", "truck_campfire", "truck_fieldhand"])
            OwnTruck(model);
        // Two trucks are of the same model, so only their names can tell which one was sold.
        foreach (var (index, truck) in Player.Trucks.Index())
            truck.TruckName = $"No. {index + 1}";
        Player.Trucks.SelectedIndex = 1;
        Player.Cash = 500;
        // The fixed seed makes the offers repeatable: 2,053, then 3,355. Both pages below share
        // this object, so the second one goes on with the latest offer.
        var offers = new TruckSellOffers(1000, 5000, new Seed(4));
        var screen = Open(hasCareer: true);
        Assert.Equal(
            "Sell truck; No. 2; A buyer offers you; 2,053; Next offer; Sell; [Right]; Back; Select",
            Read(screen)
        );
        Press("Next offer");
        Assert.Equal("3,355", screen.Price.Text);

        Press(screen.SellButton);
        Pass(1f);
        // A truck in a championship needs two confirmations, this one and then that of the sale
        // itself.
        Assert.Equal(
            "This truck is in the middle of a championship. If you sell it, that progress is lost. Go on?; Cancel; Yes",
            Read(Screen<ConfirmDialogUI>())
        );
        Press(Screen<ConfirmDialogUI>().yesButton);
        Pass(1f);
        Assert.Equal(
            "No. 2; Sell this truck with all its parts? You can't buy it back.; [money]3,355; Cancel; Sell truck",
            Read(Screen<SellTruckConfirmationDialogUI>())
        );
        Press(Screen<SellTruckConfirmationDialogUI>().cancelButton);
        Pass(1f);
        // Cancelling the second dialog leaves both the offer and the trucks as they were.
        Assert.Equal(("3,355", 3), (screen.Price.Text, Player.Trucks.Count));
        Press(Screen<TruckSwapUI>().leftButton);
        Assert.Equal("OnSwapTruck 2", Told[^1]);

        // Without a championship, Sell leads straight to the last confirmation.
        screen = Open(hasCareer: false);
        Press(screen.SellButton);
        Pass(1f);
        Press(Screen<SellTruckConfirmationDialogUI>().sellButton);
        // The 500 from the start and the offer of 3,355 make 3,855.
        Assert.Equal(
            (3855L, 1, "No. 1, No. 3"),
            (
                Player.Cash,
                Player.Statistics.TrucksSold,
                string.Join(", ", Player.Trucks.Select(static truck => truck.TruckName))
            )
        );
        Assert.Equal("OnTruckSold No. 2 1", Told[^1]);
        // The cancelled sale has left no record: the first page ended with the swap, the second
        // with the sale.
        Assert.Equal("SwappedTruck SoldTruck", string.Join(' ', Ends.Select(static end => end.GetType().Name)));

        SellTruckMenuUI Open(bool hasCareer)
        {
            _ = new SellTruck(Player.Trucks[1]!, hasCareer, offers, null, Globals, Nobody<SellTruck.IListener>(), this);
            Pass(1f);
            return Screen<SellTruckMenuUI>();
        }
    }
}
