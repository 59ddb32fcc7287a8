/*
 * Opens mystery crates on the crate screen and checks how the screen ends, which truck gets a
 * part, and when achievements arrive. A test hands a PickACrate game to a MysteryBoxes phase,
 * which reports its ends to the test, and opens boxes by number until the game is won. CrateWith
 * and Certain take chance out by fixing the prize. The test of the part's owner gets its game from
 * Player.StartCrate instead, because the truck is settled there.
 */
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.MysteryBox;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CrateScreenTests : GarageTest
{
    // After cash from the last crate there is nothing to do but to go on.
    [Theory]
    [InlineData(1, typeof(MysteryBoxes.Back))]
    [InlineData(2, typeof(MysteryBoxes.NextCrate))]
    public void RapidPressesDoNotSkipTheCratePrize(int crates, System.Type end)
    {
        var kind = Info.ByKey<CrateInfo>("mysterybox_airfreight");
        // Adding the difference leaves exactly the wanted number of crates, whatever the player
        // starts with.
        Player.AddCrate(kind, crates - Player.Crates[kind]);
        Player.StartedTutorial = true;
        var game = CrateWith(new CashReward(100, 1f));
        var crate = new MysteryBoxes(game, kind, canApplyDecals: true, Globals, Nobody<MysteryBoxes.IListener>(), this);
        Pass(1f);
        for (int box = 0; !game.IsWon; box++)
            crate.OpenBox(box);
        // Thirty presses in quick succession must not end the phase; after a second's rest a
        // single one does.
        for (int press = 0; press < 30; press++)
            Hit();
        Assert.Empty(Ends);
        Pass(1f);
        Hit();
        Assert.IsType(end, Assert.Single(Ends));

        static void Hit()
        {
            DeviceScript.Send("key press Return");
            Pass();
        }
    }

    [Fact]
    public void APartStaysWithTheTruckForWhichTheCrateWasBegun()
    {
        var kind = Info.ByKey<CrateInfo>("mysterybox_airfreight");
        // The garage with the most spaces, to have room for both trucks.
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Truck owner = OwnTruck(),
            other = OwnTruck();
        owner.TruckName = "Mud Hen";
        Player.AddCrate(kind, 1 - Player.Crates[kind]);
        Player.StartedTutorial = true;
        Player.BoxPartCounter = int.MaxValue / 2; // a part, because nothing else can come
        // Begins the crate before the other truck is selected. The second StartCrate below, made
        // with the other truck selected, has to carry on with this crate and keep its owner.
        Player.StartCrate(kind);
        Player.Trucks.Selected = other;
        var parts = (Owner: owner.AllParts().Count, Other: other.AllParts().Count);

        var game = Player.StartCrate(kind);
        var crate = new MysteryBoxes(game, kind, canApplyDecals: true, Globals, Nobody<MysteryBoxes.IListener>(), this);
        Pass(1f);
        for (int box = 0; !game.IsWon; box++)
            crate.OpenBox(box);
        Pass(4f);
        Assert.Matches(
            "It is waiting for Mud Hen in the workshop.; Continue; .*Back$",
            Read(Screen<MysteryBoxMenuUI>())
        );
        Assert.True(owner.AllParts().Count > parts.Owner);
        Assert.Equal(parts.Other, other.AllParts().Count);
    }

    [Theory]
    [InlineData(typeof(RadiatorData), "big_spender, decked_out")]
    [InlineData(typeof(DecalData), "all_decals_owned")]
    public void APrizeCountsTowardsAchievementsAsSoonAsItIsWon(System.Type kind, string achievements)
    {
        var won = new List<string>();
        Globals.Achievements.Won += info => won.Add(info.AchievementCode);
        Truck truck = OwnTruck();
        TieredReward prize;
        if (kind == typeof(DecalData))
        {
            // The player gets every decal but the first, which is the prize, so the collection is
            // complete only once the crate is won.
            DecalData[] decals = [.. DataInfo.ByType<DecalData>()];
            foreach (DecalData decal in decals[1..])
                Player.AddDecal(decal);
            prize = new DecalReward(decals[0]);
        }
        else
        {
            var best = DataInfo.ByType<RadiatorData>().MaxBy(static radiator => radiator.Info.UpgradeStage)!;
            // Gives the truck the compatible parts except radiators of the best stage. For a part
            // that is no radiator the left side is null, which differs from any stage, so it is
            // added.
            foreach (PartData part in GarageConstants.AllEquipableParts.SelectMany(DataInfo.ByType<PartData>))
                if (part.CompatibleWith(truck) && (part as RadiatorData)?.Info.UpgradeStage != best.Info.UpgradeStage)
                    truck.AddIfNotOwned(part, select: false);
            // Scales the price to about 199,990, close enough to the goal that the prize tips it
            // over. It comes after the loop so that the added parts are already in the price.
            truck.PriceModifier *= 199_990f / truck.Price;
            prize = new PartReward(best, truck);
        }

        var type = Info.ByKey<CrateInfo>("mysterybox_airfreight");
        Player.AddCrate(type, 1);
        PickACrate game = CrateWith(prize);
        var crate = new MysteryBoxes(game, type, canApplyDecals: true, Globals, Nobody<MysteryBoxes.IListener>(), this);
        Assert.Empty(won);
        for (int box = 0; !game.IsWon; box++)
            crate.OpenBox(box);
        // No time passes between the last box and this check, so an award that waited for the
        // screen would be missed.
        Assert.Equal(achievements, string.Join(", ", won));
    }

    private static PickACrate CrateWith(TieredReward prize) => new(new MysteryBoxGenerator(new Certain(prize)));

    /// <summary>
    /// Hands out the given prize at each request. The other boxes show 200, 300, 400 and 500 in
    /// cash, which differ from the prize of 100.
    /// </summary>
    private sealed class Certain(TieredReward prize) : IRewardGenerator
    {
        public void GenerateRewards(float score, int additionalRewardCount) { }

        public TieredReward GetReward() => prize;

        public TieredReward[] GetFakeRewards() =>
            [.. Enumerable.Range(2, 4).Select(static hundreds => new CashReward(100 * hundreds, 1f))];

        public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
            (reward, otherRewards) = (GetReward(), GetFakeRewards());
    }
}
