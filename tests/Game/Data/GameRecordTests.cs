/*
 * Checks the records that ship with the game, both for formal mistakes and for balance.
 * RecordCheck must find no problem in them as they are, and must report the right one after a
 * deliberate slip. The other tests first write all records to bytes and set up Info from them,
 * then compare prizes, prices and parts through the same lookups that the game's classes offer. A
 * failure there usually means that a number in the content tables has to change, not the test.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content.Records;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>The game's own content.</summary>
public sealed class GameRecordTests
{
    [Fact]
    public void TheContentTablesBreakNoRules() => Assert.Empty(RecordCheck.ProblemsOf(GameRecords.All()));

    /// <summary>
    /// Pairs the exact message of a problem with a change that causes it. A change to the content
    /// can alter the ids, keys and counts quoted in these messages, for example the next free id of
    /// PaintInfo, and they must then be updated here.
    /// </summary>
    public static TheoryData<string, Action<List<Info>>> Slips =>
        new()
        {
            {
                "There is no TipInfo. The game needs at least one, so add one to a table.",
                all => all.RemoveAll(record => record is TipInfo)
            },
            { "2 records of PaintInfo have the id 2. The next free one is 6.", all => First<PaintInfo>(all).Id = 2 },
            {
                "The code looks up the DriverInfo \"driver_default\", so a record must have this key.",
                all => First<DriverInfo>(all).Key = "driver"
            },
            {
                "The ids of DragEventInfo must run from 1 without gaps, in the order of the records: each unlocks the next.",
                all => all.Remove(First<DragEventInfo>(all))
            },
            {
                "LevelInfo 8 \"level_venue8\" needs a LevelUnlockPassInfo that unlocks it.",
                all => First<LevelUnlockPassInfo>(all).Level = "level_venue2"
            },
            {
                "CareerInfo 1 \"career_championship_1\" has 3 rewards but needs 12, one for each place.",
                all => First<CareerInfo>(all).EventRewards = [3, 2, 1]
            },
            {
                "2 packs have the id \"foz_cash_small\" in the store \"default\". Each must have one of its own.",
                all => First<IAPCrateInfo>(all).StoreIDs = First<IAPCashInfo>(all).StoreIDs
            },
            {
                "SeatInfo 1 \"seat_01\" can't be mounted on TruckInfo 1 \"truck_fieldhand\": none of its parts provides Hood.",
                all => First<SeatInfo>(all).RequiredMount = MountPoint.Hood
            },
            {
                "BlockInfo 1 \"block_01\" must have four cylinders, since TruckInfo 1 \"truck_fieldhand\" is sold with the first that fits.",
                all => First<BlockInfo>(all).Cylinders = CylinderType.Six
            },
            {
                "RadiatorInfo has parts of the stages 0, 1, 2, 3, 4, 5 but needs some of each stage from 0 to 4: the shop unlocks one stage after the other.",
                all => all.OfType<RadiatorInfo>().Last().UpgradeStage = 5
            },
            {
                "TyreInfo 1 \"tyre_01\" needs a MinPressure below its MaxPressure, a DefaultPressure between them, and a PressureIncrement above 0.",
                all => First<TyreInfo>(all).PressureIncrement = 0f
            },
        };

    /// <summary>
    /// The slips are delegates, which xUnit can't serialize to list each case before the run, so
    /// discovery has to leave the data alone.
    /// </summary>
    [Theory]
    [MemberData(nameof(Slips), DisableDiscoveryEnumeration = true)]
    public void MistakesInContentAreReported(string problem, Action<List<Info>> slip)
    {
        // Only the list is copied here, while most slips change the records in it. The tests
        // therefore rely on GameRecords.All making new records at each call, or one slip would
        // show up in the next case.
        List<Info> all = [.. GameRecords.All()];
        slip(all);
        // One slip may break several rules at once, so the expected message only has to be among
        // the problems.
        Assert.Contains(problem, RecordCheck.ProblemsOf(all));
    }

    [Fact]
    public void ChampionshipPrizesRiseToTheHardestEvent()
    {
        Info.Setup(GameRecords.Write(GameRecords.All()));
        CareerInfo[] careers = [.. Info.ByType<CareerInfo>()];
        Assert.All(careers, career =>
        {
            // Compares the prizes for first place. Neighbouring events may pay the same, but none
            // may pay less than the one before it.
            int[] prizes = [.. career.Events.Select(PrizeOf)];
            Assert.Equal(prizes.Order(), prizes);

            // Power counts most on a strip, whose rivals suit the trucks of players who have just come to know the
            // venue.
            Assert.All(career.GetEventInfos().Where(info => info is QuarterMileEventInfo), strip =>
                Assert.Equal(career.GetEventInfos().Last().GetLevelInfo(), strip.GetLevelInfo())
            );
        });

        // The last event of the last career. Unlike neighbours within a career, events with
        // another key must pay strictly less than this one.
        string summit = careers[^1].Events[^1];
        Assert.All(careers.SelectMany(career => career.Events).Where(key => key != summit), key =>
            Assert.True(PrizeOf(key) < PrizeOf(summit), key)
        );
        // The best paid event must also be the freestyle event that asks for the most points, so
        // raising BaseMaxScore elsewhere means moving the top prize too.
        string hardest = Info.ByType<FreestyleEventInfo>().MaxBy(arena => arena.BaseMaxScore)!.Key;
        Assert.True(
            summit == hardest,
            $"The park of \"{summit}\" pays most, but \"{hardest}\" asks for more points: see their rows in Venues.cs."
        );

        // Single makes a misspelt key, or one shared by two events, fail here instead of giving a
        // wrong prize.
        static int PrizeOf(string key) =>
            Info.ByAssignableType<EventInfo>().Single(info => info.Key == key).GetReward(0).Value;
    }

    [Fact]
    public void NobodyEarnsMoreAMinuteByGivingUpThanByWinning()
    {
        const float aroundARun = 25f,
            toGiveUp = 12f; // seconds, with lights and results
        // The rounds start with 12, 8, 4 and 2 trucks, so whoever gives up in the first one is
        // paid for place 11, counted from 0.
        int[] lastPlaces = [11, 7, 3, 1]; // of each round, from 0
        Info.Setup(GameRecords.Write(GameRecords.All()));
        foreach (
            DragEventBaseInfo race in (DragEventBaseInfo[])
                [.. Info.ByType<DragEventInfo>(), .. Info.ByType<QuarterMileEventInfo>()]
        )
        foreach (float run in (float[])[race.MinTargetTime, race.MaxTargetTime])
            for (int round = 0; round < lastPlaces.Length; round++)
            {
                // Winning takes all four rounds, giving up only the rounds before plus 12 seconds.
                // With runs of 15 seconds that is 4 x 40 = 160 seconds against 2 x 40 + 12 = 92
                // for giving up in round 2, so place 3 may earn at most 92 / 160 = 57.5% of the
                // first prize. This limit falls steadily as runs get longer, so testing the
                // shortest and longest target time covers those between.
                float won = PrizeFor(0) / (lastPlaces.Length * (run + aroundARun)),
                    givenUp = PrizeFor(lastPlaces[round]) / (round * (run + aroundARun) + toGiveUp);
                Assert.True(
                    givenUp <= won,
                    $"{race.Key}: who gives up round {round} earns {givenUp:0.0} a second, who wins {won:0.0}."
                );

                float PrizeFor(int place) => race.GetReward(place).Value;
            }
    }

    [Fact]
    public void ToolDiscountsAddUpAsDisplayed()
    {
        Info.Setup(GameRecords.Write(GameRecords.All()));
        ToolUpgradeInfo[] tools = [.. Info.ByType<ToolUpgradeInfo>()];
        decimal all = tools.Sum(tool => tool.BasePrice);
        Assert.All(tools, tool =>
        {
            // A tool's part of the full discount follows its part of the summed prices. Rounding
            // first removes the float error, and decimal then keeps results such as 2.5 exact for
            // the comparison below.
            decimal percent = (decimal)MathF.Round(100f * GarageConstants.MaxRepairDiscount) * tool.BasePrice / all;
            // The share may have one decimal at most. A tool with a tenth of the summed prices
            // passes, one with a third of them usually doesn't. Changing one price shifts the
            // shares of all tools.
            Assert.Equal(percent, Math.Round(percent, 1));
        });
    }

    [Fact]
    public void EveryToolIsWorthItsPriceOnTheBillsOfAFirstTruck()
    {
        const float Bill = 27f; // as after a show
        Info.Setup(GameRecords.Write(GameRecords.All()));
        ToolUpgradeInfo[] tools = [.. Info.ByType<ToolUpgradeInfo>()];
        float all = tools.Sum(tool => tool.BasePrice);
        Assert.All(tools, tool =>
        {
            float saved = Bill * GarageConstants.MaxRepairDiscount * tool.BasePrice / all;
            Assert.True(saved > 1f, $"{tool.Name} saves a single coin.");
            // The tool's own price cancels out, which leaves all / (Bill * MaxRepairDiscount).
            // This bound is therefore the same for each tool and really limits the sum of all
            // prices, while the one above limits how cheap a single tool may be.
            Assert.InRange(tool.BasePrice / saved, 0f, 50f); // repairs until it has earned its price
        });
    }

    [Fact]
    public void EveryTruckCanBeBuiltFromDefaultParts()
    {
        Info.Setup(GameRecords.Write(GameRecords.All()));
        foreach (TruckInfo info in Info.ByType<TruckInfo>())
        {
            var truck = new TestTruck(info.Truck, info.Compatibility, CylinderType.Four);
            // Takes the first fitting part of each type, leaving out superchargers, turbochargers
            // and intercoolers. A type without a fitting part yields null, which OfType drops.
            PartData[] parts = GarageConstants
                .AllEquipableParts.Except([typeof(SuperchargerData), typeof(TurbochargerData), typeof(IntercoolerData)])
                .Select(type => DataInfo.ByType<PartData>(type).FirstOrDefault(part => part.CompatibleWith(truck)))
                .OfType<PartData>()
                .ToArray();
            // Throws if a part finds no mount among the others. The ordering below must then place
            // all of them without losing one.
            parts.ValidateMountSystem();
            Assert.Equal(parts.Length, parts.OrderByMountDependencies().Count);
            Type[] basics =
            [
                typeof(ChassisData),
                typeof(BlockData),
                typeof(AxleRearData),
                typeof(TyreFrontData),
                typeof(CabinData),
                typeof(HoodData),
            ];
            // Since types without a fitting part were dropped silently above, this makes sure that
            // a truck doesn't pass without a chassis, engine block or another essential part.
            Assert.Empty(basics.Except(parts.Select(part => part.GetType())));
        }
    }

    private static T First<T>(List<Info> all)
        where T : Info => all.OfType<T>().First();
}
