/*
 * Puts trucks with chosen parts through the manoeuvres of Handling and checks the times, angles,
 * speeds and radii that come back. Some tests hold one truck to fixed limits; others compare
 * parts, either directly or through Improves, which fits a row of parts to the middling truck one
 * after another. The part ids in such a row stand in the order in which they should get better,
 * which is often not the order of their numbers.
 */
using System;
using System.Linq;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// What makes a truck a joy to drive. The limits are generous: they catch a spoilt truck, not a retuned one.
/// </summary>
public sealed class HandlingTests : GameTest
{
    private const float Luck = 0.05f; // seconds between two runs over a quarter mile that should be the same

    /// <summary>
    /// Functions instead of trucks, so that every run asks for its own truck before a part is
    /// fitted.
    /// </summary>
    private static readonly Func<Truck>[] judges = [TestTrucks.Starter, TestTrucks.Middling, TestTrucks.Pro];

    [Fact]
    public void TrucksUseAllGearsAndProTrucksDoNotFlipOver()
    {
        var starter = Handling.QuarterMileOf(TestTrucks.Starter());
        var pro = Handling.QuarterMileOf(TestTrucks.Pro());
        Assert.Equal((0, 0), (starter.UnusedGears, pro.UnusedGears));
        Assert.InRange(starter.Seconds, 17f, 22f);
        Assert.InRange(pro.Seconds, 10f, 15f);
        Assert.InRange(pro.SecondsToHundred, 3f, 5f);
        Assert.InRange(pro.HighestPitch, 12f, 45f);
    }

    [Fact]
    public void BetterEnginePartsMakeTheQuarterMileQuicker()
    {
        Improves<BlockData>(Seconds, 1, 2, 3, 4, 5, 6, 10);
        Improves<CarburetorData>(Seconds, 1, 4, 2, 5, 3);
        Improves<BlowerData>(Seconds, 1, 5, 2, 3, 6);
        Improves<ExhaustData>(Seconds, 1, 2, 3, 4, 5);
        Improves<RockerData>(Seconds, 1, 2, 5, 3);
        Improves<RadiatorData>(Seconds, 1, 5, 3); // nine small steps
        Improves<SuperchargerData>(Seconds, 1, 2, 4, 5, 3);
        Improves<TurbochargerData>(Seconds, 1, 2, 3, 5, 4);
        Improves<GearboxData>(truck => Seconds(truck.With<BlockData>(10).With<SuperchargerData>(3)), 1, 2, 3, 4); // strong enough to lift its nose

        static float Seconds(Truck truck) => Handling.QuarterMileOf(truck).Seconds;
    }

    [Fact]
    public void DearerGearboxesAreNeverSlowerAndTheDearestIsClearlyQuicker()
    {
        foreach (var make in judges)
        {
            var byPrice = Array.ConvertAll((int[])[1, 2, 3, 5, 4], id =>
                Handling.QuarterMileOf(make().With<GearboxData>(id))
            );
            // Zipping the row with itself, shifted by one, gives the neighbours (1, 2), (2, 3),
            // (3, 5) and (5, 4). Each step may lose up to Luck, which could add up to 0.2 seconds,
            // so the last check also demands a clear gain from first to last.
            Assert.All(byPrice.Zip(byPrice.Skip(1)), pair =>
            {
                Assert.InRange(pair.Second.Seconds, 0f, pair.First.Seconds + Luck);
                Assert.InRange(pair.Second.SecondsToFifty, 0f, pair.First.SecondsToFifty + Luck);
            });
            Assert.InRange(byPrice[^1].Seconds, 0f, byPrice[0].Seconds - 0.3f);
        }
    }

    [Fact]
    public void ShavedTyresAreTheQuickestOnDryGroundAndSlowInMud()
    {
        foreach (var make in judges)
        {
            // Tyre 8 must win by 0.1 seconds, twice what chance can account for. In mud it may
            // reach at most 93% of tyre 3's speed: 7.44 if that does 8.
            Assert.All((int[])[1, 3, 4, 6, 9], other => Assert.InRange(Seconds(8), 0f, Seconds(other) - 2f * Luck));
            Assert.InRange(Handling.InMud(On(8)).Speed, 0f, 0.93f * Handling.InMud(On(3)).Speed);

            Truck On(int tyre) => make().With<TyreFrontData>(tyre).With<TyreRearData>(tyre);
            float Seconds(int tyre) => Handling.QuarterMileOf(On(tyre)).Seconds;
        }
    }

    [Fact]
    public void EachTyreAxleAndWheelWithMoreGripTurnsTighter()
    {
        Improves<TyreFrontData>(Radius, 1, 5, 14, 4, 7, 8, 9, 26); // those for mud slide in bends
        Improves<AxleFrontData>(Radius, 1, 2, 3, 5, 4);
        Improves<WheelFrontData>(Radius, 1, 3, 10, 12, 17);

        // Less is better here as with times, so Improves can compare radii too. Only the front
        // part changes from run to run.
        static float Radius(Truck truck) => Handling.TurningRadius(truck, 13f);
    }

    [Fact]
    public void BetterShocksSwallowALandingSooner()
    {
        Improves<SuspensionFrontData>(SecondsToSettle, 1, 2, 3);

        // Averages several jumps: in a single one it is a matter of luck on which bounce the truck comes to rest.
        static float SecondsToSettle(Truck truck)
        {
            // Improves fits only the front shocks, so their id is copied to the rear to test
            // matching pairs. The front shocks must be fitted already, or this fails on null.
            truck = truck.With<SuspensionRearData>(truck.Equipped<SuspensionFrontData>()!.Info.Id);
            return ((float[])[13f, 14.5f, 16f, 17.5f]).Average(speed => Handling.JumpOf(truck, speed).SecondsToSettle);
        }
    }

    [Fact]
    public void TheTruckCanSteerWhileBraking() =>
        Assert.InRange(Handling.TurnUnderBraking(TestTrucks.Middling()), 8f, 90f);

    [Theory]
    [InlineData(0.33f)]
    [InlineData(1f)]
    public void FullLockCausesASlideThatCanBeCaught(float throttle)
    {
        var donut = Handling.DonutOf(TestTrucks.Middling(), throttle);
        // The lower limit proves that the tail does break away, the upper one that the truck does
        // not go fully sideways.
        Assert.InRange(donut.Slide, 12f, 85f);
        Assert.InRange(donut.Radius, 1.5f, 8f);
        Assert.InRange(donut.SteepestYawRise, 0f, 100f);
        Assert.InRange(donut.SecondsToCatch, 0f, 2f);
    }

    [Fact]
    public void AProTruckSteersWithTheThrottleOnTheFloor() =>
        Assert.InRange(Handling.DonutOf(TestTrucks.Pro(), 1f).Radius, 1f, 10f);

    [Fact]
    public void TheHandbrakeSwingsTheTail() =>
        Assert.InRange(Handling.HandbrakeTurn(TestTrucks.Middling()).Slide, 12f, 90f);

    [Fact]
    public void AProTruckHoldsAWheelieAndLandsABackflip()
    {
        Assert.InRange(Handling.WheelieSeconds(TestTrucks.Pro(), bumpHeight: 0f), 3f, 10f);
        // Counts the run-up speeds that end in a landed backflip; two of the four are enough, so
        // one unlucky speed does not fail the test.
        Assert.InRange(
            ((float[])[12f, 14f, 16f, 18f]).Count(speed => Handling.LandsBackflip(TestTrucks.Pro(), speed)),
            2,
            4
        );
    }

    [Fact]
    public void AnyTruckHoldsAWheelieAfterABumpLiftsItsNose() =>
        Assert.All([TestTrucks.Starter(), TestTrucks.Middling(), TestTrucks.Pro()], truck =>
            Assert.InRange(Handling.WheelieSeconds(truck, bumpHeight: 0.75f), 3f, 10f)
        );

    [Fact]
    public void AMiddlingTruckLandsABackflipWithAGoodRunUp() =>
        Assert.Contains((float[])[16f, 18f, 20f], speed => Handling.LandsBackflip(TestTrucks.Middling(), speed));

    [Fact]
    public void LandingWithSpinningWheelsGivesNoSpeedBoost() =>
        Assert.InRange(Handling.JumpOf(TestTrucks.Pro(), 17f).SpeedGained, -5f, 1.5f);

    [Theory]
    [InlineData(0.6f, 89f)]
    [InlineData(0.9f, 40f)]
    public void ATruckClimbsAScrapCarFromWalkingPace(float height, float sideDegrees) =>
        Assert.InRange(Handling.SecondsOverScrapCar(TestTrucks.Starter(), height, sideDegrees), 0f, 8f);

    [Fact]
    public void WaterSlowsAndWashesTrucksWhileMudSlowsAndSticks()
    {
        var pond = Handling.InPond(TestTrucks.Middling());
        var mud = Handling.InMud(TestTrucks.Middling());
        // The lower limits matter as well: water and mud must slow the truck but not stop it.
        Assert.InRange(pond.Speed, 5f, 14f);
        Assert.InRange(pond.Washed, 0.02f, 1f);
        Assert.InRange(mud.Speed, 3f, 12f);
        Assert.InRange(mud.Stuck, 0.1f, 1f);
    }

    private static void Improves<T>(Func<Truck, float> cost, params int[] ids)
        where T : PartData
    {
        // Lower cost is better, and each part must beat the one before it by more than 0.02, in
        // seconds or metres depending on the cost. Costs of 18.4, 18.3 and 18.29 fail, as the last
        // step gains only 0.01. The order of the ids therefore matters, and a single id would pass
        // without any comparison.
        float[] costs = Array.ConvertAll(ids, id => cost(TestTrucks.Middling().With<T>(id)));
        Assert.True(
            costs.Zip(costs.Skip(1)).All(pair => pair.Second < pair.First - 0.02f),
            $"{typeof(T).Name}: {string.Join(", ", costs)}"
        );
    }
}
