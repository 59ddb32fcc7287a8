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
        Player.AddCrate(kind, crates - Player.Crates[kind]);
        Player.StartedTutorial = true;
        var game = new PickACrate(new MysteryBoxGenerator(new OnlyCash()));
        var crate = new MysteryBoxes(game, kind, canApplyDecals: true, Globals, Nobody<MysteryBoxes.IListener>(), this);
        Pass(1f);
        for (int box = 0; !game.IsWon; box++)
            crate.OpenBox(box);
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
        Player.UpgradeGarage(DataInfo.ByType<GarageData>().MaxBy(garage => garage.Info.AvailableSpaces)!);
        Truck owner = OwnTruck(),
            other = OwnTruck();
        owner.TruckName = "Mud Hen";
        Player.AddCrate(kind, 1 - Player.Crates[kind]);
        Player.StartedTutorial = true;
        Player.BoxPartCounter = int.MaxValue / 2; // a part, because nothing else can come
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

    private sealed class OnlyCash : IRewardGenerator
    {
        public void GenerateRewards(float score, int additionalRewardCount) { }

        public TieredReward GetReward() => new CashReward(100, 1f);

        public TieredReward[] GetFakeRewards() =>
            [.. Enumerable.Range(2, 4).Select(static hundreds => new CashReward(100 * hundreds, 1f))];

        public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
            (reward, otherRewards) = (GetReward(), GetFakeRewards());
    }
}
