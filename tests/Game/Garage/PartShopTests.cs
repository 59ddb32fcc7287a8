/*
 * Runs the part shop on a truck of the player's: comparing, buying, fitting and taking off parts,
 * with the questions asked when parts exclude or need each other. Each test prepares the truck's
 * parts and the cash, then calls Open with a category and the mounts to change, which starts an
 * UpgradePartMenu on a newly parked vehicle. It moves the shelf with GoTo, since the buttons act
 * on the entry in the middle, and checks texts, truck and cash. Tests that open several menus in a
 * row leave each with Back and wait for its end first.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartShopTests : GarageTest
{
    private readonly Truck truck;
    private readonly DecalTextureCache decals = new();

    public PartShopTests() => truck = OwnTruck();

    [Fact]
    public void ShopPartsAreComparedWithTheFittedPartAndReplaceIt()
    {
        // Owned but not fitted, so the shelf has a second block to compare with the first. As the
        // later addition it has index 1 in the list of parts.
        truck.Add(DataInfo.ById<BlockData>(2), select: false);
        (truck.Block!.Wear, truck.AllPartsOfType<BlockData>()[1].Wear) = (0.3f, 0.8f);
        Player.Cash = 10_000;
        var screen = Open("block", typeof(BlockData));
        const string Iron = "Back; Engine block; Iron V4; Pulled from a hay baler. Slow, but it never gives up.; ",
            Forged = "Back; Engine block; Forged V4; The old V4 with forged insides, and a lot more temper.; ";
        Assert.Equal(Iron + "Wear; [wrench50] 30%; Fitted; Repair", Read(screen));
        // The fitted block has the check mark and a hidden arrow, as it can't differ from itself.
        // Once the other is fitted, both change places and the arrow of this one points down.
        Assert.Equal(["[hidden][wrench50]; [Check]", "[upArrow][wrench25]"], ReadEntries(screen.Scroll)[..2]);
        GoTo(screen.Scroll, 1);
        // The forged block promises more power even with 80% wear. Its wear is red, while the 30%
        // of the other is not.
        Assert.Equal(Forged + "Change; [upArrow] 25 kW; Wear; ![wrench25] 80%; Owned; Fit", Read(screen));
        Press(screen.installButton);
        Assert.Equal(Forged + "Wear; ![wrench25] 80%; Fitted; Repair", Read(screen));
        Assert.Equal(["[downArrow][wrench50]", "[hidden][wrench25]; [Check]"], ReadEntries(screen.Scroll)[..2]);
        GoTo(screen.Scroll, 0);
        Assert.Equal(Iron + "Change; ![downArrow] 25 kW; Wear; [wrench50] 30%; Owned; Fit", Read(screen));

        GoTo(screen.Scroll, 2);
        Assert.EndsWith($"; {screen.price.Text}; Buy", Read(screen), StringComparison.Ordinal);
        Assert.Contains($"[money]{screen.price.Text} ", ReadEntries(screen.Scroll)[2], StringComparison.Ordinal);
        Assert.Equal([6, 7, 8, 9, 10, 11, 12], Locked());
        // Read from the screen rather than fixed here, so prices can change without breaking the
        // test. The separator of thousands has to go before parsing.
        int price = int.Parse(screen.price.Text.Replace(",", "", StringComparison.Ordinal), null);
        Press(screen.buyButton);
        Assert.EndsWith("; Fitted; Repair", Read(screen), StringComparison.Ordinal);
        Assert.Equal([11], Locked()); // the next stage is open at once, and worn copies of owned parts are gone
        // The purchase also fits the block, and the whole price counts as spent.
        Assert.Equal(
            (3, 10_000L - price, price),
            (truck.Block!.Info.Id, Player.Cash, Player.Statistics.TotalCashSpent)
        );
        // Fitting an owned part and buying a new one are reported by the same call, so each leaves
        // one entry here.
        Assert.Equal(
            ["OnInstallPart block_02 Camp Fire", "OnInstallPart block_03 Camp Fire"],
            Told.Where(static told => told.StartsWith("OnInstall", StringComparison.Ordinal))
        );
        Press(screen.repairButton);
        Assert.Equal([typeof(BlockData)], Assert.IsType<UpgradePartMenu.Repair>(Assert.Single(Ends)).RepairTypes);

        // Reads the shelf anew at each call, so that calls before and after the purchase can
        // differ. The result holds places on the shelf, not the numbers of parts.
        IEnumerable<int> Locked() =>
            ReadEntries(screen.Scroll)
                .Index()
                .Where(static entry => entry.Item.StartsWith("[Lock]", StringComparison.Ordinal))
                .Select(static entry => entry.Index);
    }

    [Fact]
    public void RemovingPartsThatBelongTogetherNeedsConfirmation()
    {
        // Owned but not fitted, so the menu opens on the entry for having none.
        truck.Add(DataInfo.ById<TurbochargerData>(1), select: false);
        var screen = Open("turbocharger", typeof(TurbochargerData));
        Assert.Equal("Back; Turbocharger; Nothing; Turbocharger: drive without.; None fitted", Read(screen));
        Assert.Equal(["[None]; [hidden][hidden]; [Check]", "[upArrow][wrench100]"], ReadEntries(screen.Scroll)[..2]);
        GoTo(screen.Scroll, 3);
        Assert.EndsWith("; Buy a part of the previous stage first.; (Buy)", Read(screen), StringComparison.Ordinal);
        Assert.StartsWith("[Lock]; ", ReadEntries(screen.Scroll)[3], StringComparison.Ordinal);
        GoTo(screen.Scroll, 1);
        Press(screen.installButton);
        Assert.EndsWith("; Wear; [wrench100] 0%; Fitted; (Repair)", Read(screen), StringComparison.Ordinal);
        // Only the turbocharger was chosen, but the intercooler has to come with it.
        Assert.Equal((true, true), (truck.HasEquipped<TurbochargerData>(), truck.HasEquipped<IntercoolerData>()));
        GoTo(screen.Scroll, 0);
        Assert.Equal("Back; Turbocharger; Nothing; Turbocharger: drive without.; Take off", Read(screen));
        // The refusal must come first: it leaves both parts on, so the same button can ask again.
        // The consent then takes off both.
        foreach (bool agrees in (bool[])[false, true])
        {
            Press(screen.installButton);
            // Press itself waits only 0.1 seconds. The dialog gets another second to open, and
            // later one to vanish, as the check below allows none to be left.
            Pass(1f);
            var question = Screen<ConfirmDialogUI>();
            Assert.Equal("Turbocharger and Intercooler only work together. Take both off?", question.message.Text);
            Press(agrees ? question.yesButton : question.noButton);
            Pass(1f);
            Assert.Empty(SceneObject.FindAll<ConfirmDialogUI>());
            Assert.Equal(
                (!agrees, !agrees),
                (truck.HasEquipped<TurbochargerData>(), truck.HasEquipped<IntercoolerData>())
            );
        }

        Assert.Equal("Back; Turbocharger; Nothing; Turbocharger: drive without.; None fitted", Read(screen));
    }

    /// <summary>
    /// Each case names the part that is fitted, what is bought, and the question expected. The
    /// radiator gets along with a turbocharger, so its null stands for no question at all.
    /// </summary>
    [Theory]
    [InlineData(
        "turbocharger",
        "supercharger",
        typeof(SuperchargerData),
        "Supercharger and turbocharger can't share an engine. The turbocharger will come off. Go ahead?"
    )]
    [InlineData(
        "turbocharger",
        "exhaust",
        typeof(ExhaustData),
        "Exhaust: this part won't work with the turbocharger, which will come off. Go ahead?"
    )]
    [InlineData(
        "turbocharger",
        "blower",
        typeof(BlowerData),
        "Air scoop: this part won't work with the turbocharger, which will come off. Go ahead?"
    )]
    [InlineData(
        "supercharger",
        "turbocharger",
        typeof(TurbochargerData),
        "A turbocharger takes the place of the supercharger, which will come off. Go ahead?"
    )]
    [InlineData("turbocharger", "radiator", typeof(RadiatorData), null)]
    public void ThePlayerIsWarnedBeforeAPurchaseRemovesAFittedPart(
        string fitted,
        string category,
        Type mount,
        string? question
    )
    {
        truck.Add(
            fitted == "turbocharger" ? DataInfo.ById<TurbochargerData>(1) : DataInfo.ById<SuperchargerData>(1),
            select: true
        );
        Player.Cash = 100_000;
        var screen = Open(category, mount);
        GoTo(screen.Scroll, 1);
        Press(screen.buyButton);
        Pass(1f);
        // Without a dialog the left side is null too, so one comparison covers both kinds of case.
        Assert.Equal(question, SceneObject.FindAll<ConfirmDialogUI>().SingleOrDefault()?.message.Text);
        // While the question is open nothing may be paid; without a question the money is gone at
        // once.
        Assert.Equal(question is null, Player.Cash < 100_000);
    }

    [Fact]
    public void TheBestPartsReturnWhenAnEngineIsBoostedInAnotherWay()
    {
        // Two exhausts are added so that there is a choice to get wrong: at the end number 5 must
        // be back, not 2.
        foreach (
            PartData part in (PartData[])
                [
                    DataInfo.ById<SuperchargerData>(1),
                    DataInfo.ById<ExhaustData>(2),
                    DataInfo.ById<ExhaustData>(5),
                    DataInfo.ById<BlowerData>(6),
                    DataInfo.ById<IntercoolerData>(3), // waits for a turbocharger
                ]
        )
            truck.Add(part, select: true);
        Player.Cash = 100_000;
        // Taken before any change, as the measure for the truck after the way to a turbocharger
        // and back.
        float power = truck.GetMaxPower(useWear: true);
        foreach (
            var (category, mount) in ((string, Type)[])
                [("turbocharger", typeof(TurbochargerData)), ("supercharger", typeof(SuperchargerData))]
        )
        {
            var screen = Open(category, mount);
            GoTo(screen.Scroll, 1);
            // The turbocharger has to be bought in the first round. The supercharger is still
            // owned in the second, so it is only fitted.
            Press(screen.buyButton.IsReachable ? screen.buyButton : screen.installButton);
            Pass(1f);
            Press(Screen<ConfirmDialogUI>().yesButton);
            Pass(1.5f);
            Assert.True(truck.HasEquipped(mount));
            // The intercooler that was waiting is now fitted along with the turbocharger.
            if (mount == typeof(TurbochargerData))
                Assert.Equal(3, truck.Intercooler!.Info.Id);
            // Ends must be empty before Back is pressed, or the wait would be over at once and the
            // next menu would open beside this one.
            Ends.Clear();
            Press(screen.BackButton);
            RunUntil(() => Ends.Count > 0);
        }

        Assert.Equal((1, 5, 6), (truck.Supercharger!.Info.Id, truck.Exhaust!.Info.Id, truck.Blower!.Info.Id));
        Assert.Equal(power, truck.GetMaxPower(useWear: true));
    }

    [Fact]
    public void FrontAndRearTyresAreChangedSeparatelyOrTogether()
    {
        Player.Cash = 10_000;
        truck.FrontTyres!.Wear = 0.5f;
        // The rounds build on each other. Each names the mounts, the entry to take, and the
        // numbers of the front and rear tyres afterwards: entries 0, 1 and 2 are the tyres 1, 2
        // and 5.
        foreach (
            var (mounts, entry, fitted) in ((Type[], int, string)[])
                [
                    ([typeof(TyreRearData)], 1, "1 2"),
                    ([typeof(TyreFrontData)], 2, "5 2"),
                    ([typeof(TyreFrontData), typeof(TyreRearData)], 2, "5 5"),
                ]
        )
        {
            var screen = Open("tyre", mounts);
            // In the third round the ends differ, with 5 in front and 2 at the rear, and the shelf
            // opens on the front one.
            Assert.Equal(mounts.Length == 2 ? 2 : 0, screen.Scroll.SelectedIndex); // on the fitted one
            GoTo(screen.Scroll, 0);
            // For both ends the mean is shown: the first front tyre has 50% wear and the rear one
            // 0%, which makes 25%.
            Assert.Contains(
                mounts.Length == 2 ? " 25%"
                    : mounts[0] == typeof(TyreFrontData) ? " 50%"
                    : " 0%",
                Read(screen),
                StringComparison.Ordinal
            );
            GoTo(screen.Scroll, entry);
            if (fitted == "5 2")
            {
                Assert.StartsWith("[upArrow]", ReadEntries(screen.Scroll)[entry], StringComparison.Ordinal);
                Assert.Contains("; Change; [upArrow] 1.9% grip; ", Read(screen), StringComparison.Ordinal);
            }

            // Must be measured before the press, which changes the tyres.
            float grip = truck.GetTotalGrip();
            Press(screen.installButton.IsReachable ? screen.installButton : screen.buyButton);
            Assert.Equal(fitted, $"{truck.FrontTyres!.Info.Id} {truck.RearTyres!.Info.Id}");
            if (fitted == "5 2")
                Assert.Equal(1.9f, (truck.GetTotalGrip() - grip) / ItemStats.maxTraction * 100f, 0.05f); // what the truck's card gains
            Pass(1.5f);
            Ends.Clear();
            Press(screen.BackButton);
            RunUntil(() => Ends.Count > 0);
            Assert.IsType<UpgradePartMenu.Back>(Ends[0]);
        }

        // What is bought for one end is there for the other too.
        foreach (Type mount in (Type[])[typeof(TyreFrontData), typeof(TyreRearData)])
            Assert.Equal([1, 2, 5], truck.AllPartsOfType(mount).Select(static tyre => tyre.Info.Id).Order());
    }

    /// <summary>
    /// The second case buys for the rear only, yet the front gets a shock too. It must have the
    /// stiffness of the front, not a copy of the rear's.
    /// </summary>
    [Theory]
    [InlineData(typeof(SuspensionFrontData), typeof(SuspensionRearData))]
    [InlineData(typeof(SuspensionRearData))]
    public void NewShocksHaveTheUsualStiffnessOfTheirEnd(params Type[] mounts)
    {
        Player.Cash = 10_000;
        var screen = Open("suspension", mounts);
        GoTo(screen.Scroll, 1);
        Press(screen.buyButton);
        // Index 0 is what the truck came with, index 1 what was just bought.
        var (front, rear) = (
            truck.AllPartsOfType<SuspensionFrontData>()[1],
            truck.AllPartsOfType<SuspensionRearData>()[1]
        );
        Assert.Equal((48_000f, 95_000f), (front.StiffnessAdjustable.GetValue(), rear.StiffnessAdjustable.GetValue()));
    }

    /// <summary>
    /// Needs at least one mount. Parks the truck anew, which removes the vehicle of an earlier
    /// menu.
    /// </summary>
    private UpgradesUI Open(string category, params Type[] mounts)
    {
        var info = Info.ByType<EnginePartCategoryInfo>().Single(each => each.Key == category);
        // Several mounts are looked at as a category, a single one at its fitted part. Where
        // nothing is fitted, as with the turbocharger at first, the first part of that type serves
        // instead.
        ICameraFocusable focus =
            mounts.Length > 1 ? info : truck.Equipped(mounts[0]) ?? DataInfo.ByType<PartData>(mounts[0]).First();
        _ = new UpgradePartMenu(
            truck,
            Park(truck),
            info,
            focus,
            mounts,
            new Seed(3),
            null,
            decals,
            Globals,
            Nobody<UpgradePartMenu.IListener>(),
            this
        );
        Pass(0.5f);
        return Screen<UpgradesUI>();
    }
}
