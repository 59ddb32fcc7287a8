/*
 * Tests crates from the draw of their rewards to the prize that the player receives. Crate draws
 * rewards directly, for tests of odds and of what may be won. Start goes through
 * Player.StartCrate, which keeps a record of the begun crate, so a later Start of the same kind
 * carries on with it, even after a restart or an edit of that record. Where a test needs a certain
 * kind of prize, it first sets the player's BoxDecalCounter or BoxPartCounter so high that this
 * kind is due.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.MysteryBox;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Box = FOZ.MysteryBox.MysteryBox;

namespace FOZ.UnitTests;

public sealed class CrateTests : GameTest
{
    [Theory]
    [InlineData("mysterybox_airfreight", 0f)]
    [InlineData("mysterybox_airfreight_tutorial", 0f)]
    [InlineData("mysterybox_premium", 1f)] // the luckiest there is
    public void EveryPrizeTierOccursAndBetterOnesAreRarer(string crate, float score)
    {
        var generator = (RewardGenerator)Info.ByKey<CrateInfo>(crate).CreateGenerator(Player);
        // A fixed seed gives the same 3000 draws in each run, so the comparison of counts can't
        // fail by chance.
        generator.Random = new Random(1);
        var rewards = new List<TieredReward>();
        for (int i = 0; i < 3000; i++)
        {
            generator.GenerateRewards(score, 0);
            rewards.Add(generator.GetReward());
        }
        // Counts the rewards of tiers 0 to 4. The counts may not rise from one tier to the next,
        // so a last count above zero proves that all five tiers occur.
        int[] counts = [.. Enumerable.Range(0, 5).Select(tier => rewards.Count(reward => (int)reward.Tier == tier))];
        Assert.Equal(counts.OrderDescending(), counts);
        Assert.True(counts[^1] > 0);
        // Values are compared only within one type of reward. The average worth may not fall as
        // the tier rises, and a tier that a type never gave is simply left out.
        foreach (var kind in rewards.GroupBy(static reward => reward.GetType()))
        {
            double[] worth =
            [
                .. kind.GroupBy(static reward => reward.Tier)
                    .OrderBy(static tier => tier.Key)
                    .Select(static tier => tier.Average(static reward => reward.Value)),
            ];
            Assert.Equal(worth.Order(), worth);
        }
    }

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void EveryPrizeIsNewAndCanBeUsedUntilOnlyCashIsLeft(int truckSeed)
    {
        Truck truck = GiveTruck(truckSeed);
        var kinds = new HashSet<Type>();
        for (int i = 0; i < 300; i++)
        {
            Crate("mysterybox_premium").GetRewards(out TieredReward prize, out TieredReward[] others);
            // The prize and the four others must differ in the text that the player reads, not
            // just as objects.
            Assert.Equal(5, others.Append(prize).Select(reward => reward.ToString()).Distinct().Count());
            kinds.Add(prize.GetType());
            long cash = Player.Cash;
            // Ownership has to be looked at before the reward is applied, because afterwards the
            // player owns it in any case.
            Assert.False(
                prize is DecalReward { Decal: var decal } && Player.Owns(decal)
                    || prize is PartReward { part: var owned } && truck.OwnsPart(owned)
            );

            prize.ApplyReward(Player);
            if (prize is CashReward)
                Assert.True(Player.Cash > cash);
            // Fitting each part that is won lets the next crate be drawn for the improved truck,
            // so the parts run out on the way to cash.
            if (prize is PartReward { part: var part })
                truck.Equip(part);
        }
        // Cash, decals and parts must all have come up within the 300 crates.
        Assert.Equal(3, kinds.Count);
        // Front and rear tyres are separate parts, and the best owned stage of both must be the
        // same in the end.
        Assert.Equal(
            truck.AllPartsOfType<TyreFrontData>().Max(tyre => tyre.Info.UpgradeStage),
            truck.AllPartsOfType<TyreRearData>().Max(tyre => tyre.Info.UpgradeStage)
        );
        Saves.SaveTruck(truck);
    }

    // Half of the parts that a pro truck lacks would take its turbocharger off.
    [Fact]
    public void NoPrizeMakesTheTruckWeaker()
    {
        Truck truck = TruckGenerator.CreateProTrucks([])[0];
        Player.AddTruck(truck);
        // Taken once, as no prize is applied below and the truck stays as it is.
        float power = truck.GetMaxPower(useWear: true);
        var parts = new HashSet<string>();
        for (int i = 0; i < 100; i++)
        {
            Crate("mysterybox_premium").GetRewards(out TieredReward prize, out TieredReward[] others);
            // The parts that are merely shown count too, not only the one that is won.
            foreach (PartReward shown in others.Append(prize).OfType<PartReward>())
            {
                parts.Add(shown.Description);
                // Allows a loss of less than 1, so a part that leaves the power as it was still
                // passes.
                Assert.True(truck.GetPowerWith(shown.part) > power - 1f, shown.Description);
            }
        }
        // Without this the test would also pass if hardly any part had come up to be compared.
        Assert.True(parts.Count > 4);
    }

    // With the exhaust that the truck came with, it would be weaker than with the turbocharger.
    [Fact]
    public void ASuperchargerIsAPrizeForWhoeverOwnsAGoodExhaustForIt()
    {
        Truck truck = GiveTruck();
        // The turbocharger is added last with select: true, after the exhaust and the
        // supercharger. The player thus owns what a supercharger needs while the truck has a
        // turbocharger.
        foreach (
            PartData part in (PartData[])
                [
                    DataInfo.ById<ExhaustData>(5),
                    DataInfo.ById<BlowerData>(6),
                    DataInfo.ById<SuperchargerData>(1),
                    DataInfo.ById<TurbochargerData>(3),
                ]
        )
            truck.Add(part, select: true);
        var prizes = new HashSet<Type>();
        for (int i = 0; i < 100; i++)
        {
            // Set before each draw, so that a counter changed by the last prize doesn't matter.
            // Half of the maximum leaves room to count on without overflow.
            Player.BoxPartCounter = int.MaxValue / 2; // so long without one that nothing else can come
            Crate("mysterybox_premium").GetRewards(out TieredReward prize, out _);
            // The cast fails the test if anything but a part comes. The prizes are not applied, so
            // all 100 draws are for the same truck.
            prizes.Add(((PartReward)prize).part.GetType());
        }
        Assert.Contains(typeof(SuperchargerData), prizes);
    }

    [Fact]
    public void DecalsAreOnlyWonWithATruckThatTakesThem()
    {
        // The garage with the most spaces comes first, as the player will hold two trucks.
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Player.AddTruck(TruckGenerator.CreateProTrucks([])[0]);
        // The pro truck is the only one and takes no decals, so another kind must come although a
        // decal is long overdue. With a second truck that takes them, the same draw must give one.
        Assert.IsNotType<DecalReward>(DrawDecal());
        GiveTruck();
        Assert.IsType<DecalReward>(DrawDecal());

        static TieredReward DrawDecal()
        {
            Player.BoxDecalCounter = int.MaxValue / 2; // so long without one that nothing else can come
            Crate("mysterybox_airfreight").GetRewards(out TieredReward prize, out _);
            return prize;
        }
    }

    [Fact]
    public void TheTutorialsCrateAlwaysHoldsADecal()
    {
        for (int i = 0; i < 300; i++)
        {
            Crate("mysterybox_airfreight_tutorial").GetRewards(out TieredReward prize, out _);
            // Each decal is applied, so the player owns more and more of them, and the crate must
            // still find another after 300.
            Assert.IsType<DecalReward>(prize).ApplyReward(Player);
        }
    }

    [Fact]
    public void APrizeIsWonOnceItIsFoundThreeTimes()
    {
        var game = new PickACrate(Crate("mysterybox_airfreight"));
        var found = new List<TieredReward>();
        var won = new List<(IReward Prize, int FindsBefore)>();
        // The event is raised inside OpenBox, before its result is added to the list, so the third
        // find of a prize sees two earlier ones.
        game.MysteryBoxRewardObtained += prize => won.Add((prize, found.Count(other => other == prize)));
        // All boxes are opened, also those after the win, so Single proves that the prize is given
        // only once.
        for (int box = 0; box < game.BoxCount; box++)
        {
            found.Add(game.OpenBox(box));
            game.OpenBox(box); // a second press finds nothing more
        }
        Assert.Equal(2, Assert.Single(won).FindsBefore);
        Assert.Equal([won[0].Prize, won[0].Prize, won[0].Prize], game.GetWinningIndexes().Select(box => found[box]));
    }

    [Fact]
    public void TheSameLuckBringsTheSameCrate()
    {
        Assert.Equal(Open(), Open());

        static string[] Open()
        {
            // Starts the chance afresh before each crate, so both are drawn from the same
            // sequence.
            SameChance.Begin();
            return OpenAll(new PickACrate(Crate("mysterybox_airfreight_tutorial")), out _);
        }
    }

    // Or closing the window would bring another prize.
    [Theory]
    [InlineData("mysterybox_airfreight", "mysterybox_airfreight")]
    [InlineData("mysterybox_premium", "mysterybox_premium")]
    [InlineData("mysterybox_airfreight_tutorial", "mysterybox_airfreight")] // for which it is exchanged
    public void ACrateThatWasBegunIsTheSameAfterARestart(string begun, string found)
    {
        GiveTruck();
        foreach (CrateInfo kind in Info.ByType<CrateInfo>())
            Player.AddCrate(kind, 1);
        PickACrate before = Start(begun);
        before.OpenBox(3);
        before.OpenBox(7);
        // Starting every kind, including the begun one, must not replace the crate that is already
        // half open.
        foreach (CrateInfo kind in Info.ByType<CrateInfo>())
            Player.StartCrate(kind);
        Saves.SaveProfile();
        Restart();
        // Turns the tutorial crate into an ordinary one. In the third case the opened boxes and
        // their contents have to move to the other kind with it.
        Player.ExchangeTutorialCrates();

        PickACrate after = Start(found);
        Assert.Equal([3, 7], Opened(after));
        // The crate from before the restart is still in memory and serves as the measure. Opening
        // a box again returns what it holds, so boxes 3 and 7 are compared too.
        Assert.Equal(OpenAll(before, out _), OpenAll(after, out _));
        // Using up a crate must also drop its record, or the next of this kind would begin with
        // two boxes open.
        Player.Remove(Info.ByKey<CrateInfo>(found), 1);
        Assert.Empty(Opened(Start(found)));

        static int[] Opened(PickACrate crate) => [.. Enumerable.Range(0, crate.BoxCount).Where(crate.IsOpened)];
    }

    // The player can't leave a crate before the prize is won.
    [Theory]
    [InlineData(new[] { 0, 0, 0, 5 }, new[] { false, false, false, false })] // holds a reward that isn't there
    [InlineData(new[] { 0, 0, 0 }, new[] { false })]
    [InlineData(new[] { 0, 0, 1 }, new[] { false, false, false })]
    [InlineData(new[] { 0, 0, 0 }, new[] { true, true, true })]
    public void ACrateThatWasEditedByHandCanBeWon(int[] boxes, bool[] isOpened)
    {
        GiveTruck();
        Start("mysterybox_premium");
        // Changes the record in place between two starts. The other cases have one flag for three
        // boxes, no reward that is there three times, and boxes that are all open with no prize
        // given.
        StartedCrateData record = ((ISaveable<ProfileData>)Player).GetData().Single().StartedCrates.Single();
        (record.Boxes, record.IsOpened) = (boxes, isOpened);
        // The second start has to turn each bad record into a crate whose boxes, once all are
        // opened, raise the event for a prize.
        OpenAll(Start("mysterybox_premium"), out IReward? prize);
        Assert.NotNull(prize);
    }

    [Theory]
    [InlineData(typeof(DecalReward), false)]
    [InlineData(typeof(PartReward), false)]
    [InlineData(typeof(PartReward), true)]
    public void APrizeThatThePlayerCannotGetAnyMoreIsPaidInCash(Type kind, bool isTruckSold)
    {
        const int always = int.MaxValue / 2; // so long without this kind that nothing else can come
        Truck truck = GiveTruck();
        // Only the counter of the wanted kind is raised. The other is set to 0, so it can't force
        // its own kind.
        Player.BoxDecalCounter = kind == typeof(DecalReward) ? always : 0;
        Player.BoxPartCounter = kind == typeof(PartReward) ? always : 0;
        // Starting fixes the contents now, before the player loses the use of the prize.
        Start("mysterybox_premium");
        ProfileData record = ((ISaveable<ProfileData>)Player).GetData().Single();
        // The first reward in the record is the one to be won, and turning it back into a reward
        // tells its kind and value.
        TieredReward prize = record.StartedCrates.Single().Rewards[0].ToReward(Player);
        Assert.IsType(kind, prize);
        // A prize gets out of reach in two ways: the truck that a part was meant for is gone, or
        // the player has come to own the same thing elsewhere.
        if (isTruckSold)
            Player.Remove(truck);
        else
            prize.ApplyReward(Player);

        string[] boxes = OpenAll(Start("mysterybox_premium"), out IReward? now);
        Assert.Equal(prize.Value, Assert.IsType<CashReward>(now).Value);
        // Twelve boxes hold five different texts, four of them twice and one four times. Only that
        // last one can be found three times, so it is the prize.
        Assert.Equal([2, 2, 2, 2, 4], boxes.CountBy(static box => box).Select(static box => box.Value).Order());
    }

    [Fact]
    public void EachKindOfCrateShowsItsOwnCount()
    {
        ScreenStage.Prepare();
        // The first kind gets 2, the next 3 and so on. As no two counts are equal, a count shown
        // for the wrong kind is noticed.
        foreach (var (index, kind) in Info.ByType<CrateInfo>().Index())
            Player.AddCrate(kind, 2 + index);
        var drops = GameModeGarageBase.CreateMysteryBoxRefreshEvent(
            Context.Current.Get<FirebaseServerPrefs>(),
            Player,
            Saves,
            () => null
        );
        _ = new MysteryBoxInfo(
            drops,
            canApplyDecals: true,
            Globals,
            Nobody<IAPPhase.IListener>(),
            Nobody<MysteryBoxes.IListener>(),
            Nobody<MysteryBoxInfo.IListener>(),
            Nobody<IPhaseOwner>(),
            Nobody<IPhaseOwner>()
        );
        var screen = SceneObject.FindAll<MysteryBoxDetailsUI>().Single();
        var shown = new List<string>();
        // Clicking a kind must bring the name and count into the details that stand on its own
        // button.
        foreach (var kind in screen.list.GetComponentsInChildren<UiButton>())
        {
            kind.Clicked!();
            string[] texts = [.. kind.GetComponentsInChildren<UiText>().Select(static text => text.Text)];
            Assert.Contains(screen.crateName.Text, texts);
            Assert.Contains(screen.count.Text, texts);
            shown.Add($"{screen.crateName.Text} {screen.count.Text}");
        }

        Assert.Equal(
            Info.ByType<CrateInfo>()
                .Select(
                    static (kind, index) =>
                        $"{Language.GetTranslation(kind.NameKey)} {Language.GetTranslation(new LanguageKey("mysterybox_count", 2 + index))}"
                ),
            shown
        );
        drops.Cancel();

        static T Nobody<T>()
            where T : class => ScreenTemplate.Nobody<T>();
    }

    /// <summary>
    /// Begins a crate of this kind, or carries on with the one that the player has already begun.
    /// </summary>
    private static PickACrate Start(string key) => Player.StartCrate(Info.ByKey<CrateInfo>(key));

    /// <returns>What the boxes hold, one after the other.</returns>
    private static string[] OpenAll(PickACrate crate, out IReward? prize)
    {
        // A lambda can't capture an out parameter, so the prize goes through a local. It stays
        // null if opening all the boxes raises no event.
        IReward? won = null;
        crate.MysteryBoxRewardObtained += reward => won = reward;
        // The spread runs through the boxes at once, so the event has been raised before the prize
        // is read.
        string[] boxes = [.. Enumerable.Range(0, crate.BoxCount).Select(box => crate.OpenBox(box).ToString()!)];
        prize = won;
        return boxes;
    }

    /// <summary>
    /// Makes a box to draw from without Player.StartCrate, so each call is a new draw and not a
    /// crate carried on.
    /// </summary>
    private static Box Crate(string key) => new(Info.ByKey<CrateInfo>(key), Player);
}
