/*
 * Plays through the two places that give a player new things: the yard, where a truck is bought
 * and named, and the crates, where matching boxes win a prize. Both tests share a delivery timer
 * whose clock stands still, so the time shown is the same on every run. They act through the
 * buttons, and compare the screen text with the player's cash, trucks, crates and parts after each
 * step. Small local functions read the state again each time, since it changes between presses.
 */
using System;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class YardTests : GarageTest
{
    private static readonly DateTime now = new(2024, 3, 10, 12, 0, 0, DateTimeKind.Utc);

    /// <summary>
    /// The clock always returns noon, so the screens show 14:41:07 - 12:00:00 = 02:41:07 however
    /// long a test takes.
    /// </summary>
    private readonly OfflineTimedEvent delivery = new(
        static _ => { },
        now,
        [new TimeSpan(14, 41, 7)],
        static () => now
    );

    [Fact]
    public void TheThirdOfFiveTrucksIsBoughtNamedAndSelected()
    {
        OwnTruck();
        var yard = new SceneObject("Yard").AddComponent<TruckYard>();
        yard.barnFindSpawn = new SceneObject("Barn").Placement;
        yard.proYardSpawn = new SceneObject("Pro").Placement;
        // Five trucks in all, and the same ones on each run, as the seed is fixed. The indexes
        // below, and the dots on the screen, follow this order.
        Truck[] stock =
        [
            .. TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: false),
            .. TruckGenerator.CreateProTrucks([]),
        ];
        // One short of the price, so that the first attempt to buy has to fail.
        Player.Cash = stock[2].Price - 1;
        _ = new TruckPurchaseYard(
            stock,
            delivery,
            isTutorial: false,
            firstTimePurchase: false,
            startPurchaseImmediately: false,
            canExit: true,
            garageWasUpgraded: false,
            Globals,
            Nobody<TruckPurchaseYard.IListener>(),
            this,
            selectedTruckData: null
        );
        var screen = Screen<TrucksUI>();
        var arrows = Screen<TruckSwapUI>();
        Assert.Equal(0, Shown());
        // The arrows go round: left from truck 0 leads to truck 4. The last step jumps by a dot
        // from truck 4 straight to truck 2.
        foreach (
            var (arrow, index) in ((UiButton, int)[])
                [
                    (arrows.rightButton, 1),
                    (arrows.leftButton, 0),
                    (arrows.leftButton, 4),
                    (arrows.leftButton, 3),
                    (arrows.rightButton, 4),
                    (Dot(2), 2),
                ]
        )
        {
            Press(arrow);
            Assert.Equal(index, Shown());
        }

        Press(screen.BuyButton);
        Pass(1f);
        Press("Continue"); // there is too little cash
        Player.Cash = stock[2].Price + 7;
        Press(screen.BuyButton);
        Pass(1f);
        var naming = Screen<NameTruckUI>();
        Assert.Equal("It's yours. What will you call it?; My Truck; Done", Read(naming));
        // A blank name is refused and the screen stays open; after that, the spaces around " Gus "
        // are dropped.
        naming.inputField.Text = " ";
        Press(naming.doneButton);
        Assert.StartsWith("Every truck needs a name.; ", Read(naming), StringComparison.Ordinal);
        naming.inputField.Text = " Gus ";
        Press(naming.doneButton);
        // The 7 that was added to the price is what remains. The new truck comes second, after the
        // one owned from the start, and is selected.
        Assert.Equal(
            (7L, 1, "Camp Fire, Gus", stock[2]),
            (
                Player.Cash,
                Player.Trucks.SelectedIndex,
                string.Join(", ", Player.Trucks.Select(static truck => truck.TruckName)),
                Player.Trucks[1]
            )
        );
        // The purchase is reported before the naming, so it still carries the default name.
        Assert.Equal(["OnTruckPurchased 2 My Truck False", "OnTruckRenamed Gus"], Told[^2..]);
        Assert.Same(stock[2], Assert.IsType<TruckPurchaseYard.PurchasedTruck>(Assert.Single(Ends)).Data);

        UiButton Dot(int index) => screen.Bubbles.GetComponentsInChildren<UiButton>().ElementAt(index);

        // Finds the truck by its dot; the price must be that truck's too.
        int Shown()
        {
            // Waits for the Buy button before reading. The dot of the truck on show is the one
            // that can't be pressed, and Single fails if there are none or several.
            RunUntil(() => screen.BuyButton.IsInteractable);
            int index = Enumerable.Range(0, 5).Single(dot => !Dot(dot).Interactable);
            string mark = stock[index].Price > Player.Cash ? "!" : "";
            Assert.Equal(
                $"Truck yard; [Clock]; Next delivery; 02:41:07; {mark}{stock[index].Price:N0}; Buy; [Right]; Back; Select",
                Read(screen)
            );
            return index;
        }
    }

    [Fact]
    public void OpeningACrateUsesItUpAndAwardsTheMatchedPrize()
    {
        Truck truck = OwnTruck();
        Player.StartedTutorial = true;
        // Indexed by the number of the prize's tier, so the order has to be that of the enum.
        string[] tiers = ["Common", "Uncommon", "Rare", "Ultra rare", "Legendary"];
        CrateInfo[] kinds = [.. Info.ByType<CrateInfo>()];
        (int Count, CrateInfo Kind)[] owned = [(5, kinds[0]), (3, kinds[1])];
        var screen = OpenCrates();
        Assert.EndsWith(
            "; Next free crate; 02:41:07; (None left); ([Right]); Back",
            Read(screen),
            StringComparison.Ordinal
        );
        Press(screen.backButton);
        foreach (var (count, kind) in owned)
            Player.AddCrate(kind, count);
        screen = OpenCrates();
        Press("Premium");
        Press(screen.openButton);
        for (int left = 2; left >= 0; left--)
        {
            Pass(1f);
            var game = Screen<MysteryBoxMenuUI>();
            MysteryBoxRewardItem[] boxes = [.. game.board.GetComponentsInChildren<MysteryBoxRewardItem>()];
            string before = Belongings();
            // Opens boxes until something is won. Before each press no box may have three finds
            // and nothing may have been awarded, so the prize can't come before the match is
            // complete.
            foreach (var box in boxes)
            {
                Assert.Equal((0, before), (boxes.Count(static each => Finds(each) == 3), Belongings()));
                Press(box.button);
                if (Belongings() != before)
                    break;
            }

            // Only the chosen kind is used up, by one crate a round: 3 becomes 2, 1 and 0 while
            // the other kind stays at 5.
            Assert.Equal((5, left), (Player.Crates[kinds[0]], Player.Crates[kinds[1]]));
            MysteryBoxRewardItem[] winners = [.. boxes.Where(static each => Finds(each) == 3)];
            var prize = winners[0];
            // Comparing with a list of three also checks that exactly three boxes match.
            Assert.Equal(
                [prize.caption.Text, prize.caption.Text, prize.caption.Text],
                winners.Select(static each => each.caption.Text)
            );
            Pass(4f);
            // A caption that parses as a number is a cash prize; any other is the name of a decal
            // or a part. The text expected below differs between them.
            bool isCash = decimal.TryParse(prize.caption.Text, CultureInfo.InvariantCulture, out _);
            string name = isCash
                ? $"\\[money\\]{prize.caption.Text}; "
                : "(A|An|New) .*; It is waiting for you in the workshop.; Put it on; \\[Wrench\\]; ";
            Assert.Matches(
                $"^You won; \\({prize.caption.Text}\\); {tiers[(int)prize.Tier]}; {name}{(left > 0 ? "Next crate; \\[Crate\\]; " : isCash ? "Continue; \\[Check\\]; " : "")}Back$",
                Read(game)
            );
            // Tries both ways to the next crate: the first round goes on directly from the prize,
            // the second goes back to the crate screen and opens the last crate there.
            Press(left == 2 ? game.nextCrateButton : game.backButton);
            if (left == 1)
                Press(screen.openButton);
        }

        Pass();
        // With the second kind used up, the screen is back at the first. Five crates are still
        // held, and the free one shows "No room" instead of a time.
        Assert.Equal(
            "× 5; Crates; Air freight; × 5; [Crate]; Air freight; Cash, a decal or a part for the selected truck. The more you win, the better "
                + "your luck.; Next free crate; No room; Open crate; [Right]; Back",
            Read(screen)
        );

        MysteryBoxDetailsUI OpenCrates()
        {
            _ = new MysteryBoxInfo(
                delivery,
                canApplyDecals: true,
                Globals,
                Nobody<IAPPhase.IListener>(),
                Nobody<MysteryBoxes.IListener>(),
                Nobody<MysteryBoxInfo.IListener>(),
                this,
                this
            );
            Pass();
            return Screen<MysteryBoxDetailsUI>();
        }

        // Counts the finds in the colour of the box's own tier; a box that is still closed counts
        // as 0.
        static int Finds(MysteryBoxRewardItem box) =>
            box.IsOpen ? box.finds.Count(find => find.Color.Equals(box.Tier.ToColor())) : 0;
        // Covers the three kinds of prize, cash, decals and parts, so that winning any of them
        // changes the text.
        string Belongings() => $"{Player.Cash} {Player.OwnedDecals.Count} {truck.AllParts().Count}";
    }
}
