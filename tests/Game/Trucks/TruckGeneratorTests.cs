/*
 * Runs the truck, opponent and used-part generators on fixed seeds and the game's own content, and
 * checks the results against rules instead of stored samples. Trucks go through AssertValid, which
 * checks that their parts fit together. Where a seed must give the same result twice, the
 * generator is run again and the Describe overloads turn both results into text without part IDs,
 * because equal parts still get different IDs. FailingCompetitors replaces one step of making an
 * opponent, to force failures.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TruckGeneratorTests : GameContentTest
{
    /// <summary>
    /// Entries are matched with IsInstanceOfType, so the front and rear subclasses count under one
    /// base type, and a valid truck has exactly two of each.
    /// </summary>
    private static readonly Type[] pairs =
    [
        typeof(AxleData),
        typeof(SuspensionData),
        typeof(WheelData),
        typeof(TyreData),
    ];

    [Fact]
    public void EveryModelIsValidWithDefaultPartsAndAnyTurbocharger()
    {
        foreach (TruckInfo model in Info.ByType<TruckInfo>())
        {
            Truck truck = TruckGenerator.MakeNewTruck(model, addDefaultPanels: true);
            AssertValid(truck);
            Assert.NotNull(truck.Cabin);
            foreach (TurbochargerData turbocharger in DataInfo.ByType<TurbochargerData>())
            {
                // The truck is reused, so from the second turbocharger on each is fitted over the
                // one before, and dependent parts must follow for the truck to stay valid.
                truck.Add(turbocharger, select: true);
                AssertValid(truck);
            }
        }
    }

    [Theory]
    [InlineData(0, CylinderType.Four)]
    [InlineData(1, CylinderType.Six)]
    [InlineData(2, CylinderType.Eight)]
    public void YardTrucksAreValidAndWithinTheirPriceRange(int tier, CylinderType fewestCylinders)
    {
        // Gathers the models offered, so that the last assertion can prove that a hundred seeds
        // reach every model that is not a pro truck, in each tier.
        var models = new HashSet<TruckInfo>();
        for (int seed = 0; seed < 100; seed++)
        {
            // The two remainders give all four combinations within four seeds: 0 has missing
            // panels and no colours, 1 only colours, 2 both and 3 neither.
            TruckGeneratorData offer = TruckGenerator.GetGeneratorData(
                new Seed(seed),
                tier,
                missingPanels: seed % 2 == 0,
                generateColors: seed % 3 > 0
            );
            Truck truck = TruckGenerator.CreateTruck(offer);
            models.Add(truck.Info);
            AssertValid(truck);
            Assert.InRange(truck.Price, offer.MinPrice / 2, offer.MaxPrice);
            Assert.True(truck.Cylinders >= fewestCylinders);
            // The front bumper stands for the panels as a whole here: it must be gone exactly when
            // panels are missing.
            Assert.Equal(offer.MissingPanels, truck.FrontBumper is null);
            Assert.Equal(offer.GenerateColors, !truck.Cabin!.Paint!.Colour.Equals(EngineLayer.Color.White));
            // Comparing two booleans tests both directions: a truck at 49,999 needs 3 to 7
            // collisions on its cabin, while one at 50,000 must have a count outside that range.
            Assert.Equal(truck.Price < 50000, truck.Damage![truck.Cabin.PartID]!.Collisions.Count is >= 3 and <= 7);
            // Front and rear must match: equal Info and Wear collapse into one tuple, and a worn
            // front beside a fresh rear would leave two.
            foreach (Type kind in pairs)
                Assert.Single(
                    truck.EquippedParts().Where(kind.IsInstanceOfType).Select(part => (part.Info, part.Wear)).Distinct()
                );
        }
        Assert.Equal(Info.ByType<TruckInfo>().Count(model => !model.ProTruck), models.Count);
    }

    [Fact]
    public void ACareerKeepsTheSameOpponents()
    {
        var info = Info.ByKey<CareerInfo>("career_championship_1");
        var player = new PlayerCompetitorData(TruckGenerator.CreateTestTruck(), 0);
        // The player comes on top of the eleven opponents and takes the last place, index 11.
        CompetitorData[] field = new CareerData(info, new Seed(41), competitorCount: 11, player.Truck).GetCompetitors(
            player
        );
        Assert.Same(player, field[11]);
        Assert.Equal(12, field.Select(competitor => competitor.Truck.TruckName).Distinct().Count());

        // Opponents made one by one on this thread are those that all threads have made together.
        var again = new Competitors(new DifficultyCalculator(info, info.Level), 41);
        // Order matters, because each call of Next must give the opponent at the same index of the
        // career's field. The slice leaves out the player, whom Competitors does not make.
        foreach (CompetitorData opponent in field[..11])
        {
            CompetitorData same = again.Next();
            Assert.Equal(
                (opponent.Id, opponent.Name, Describe(opponent.Truck)),
                (same.Id, same.Name, Describe(same.Truck))
            );
            Assert.Equal(0, same.Truck.GetLevenshteinDistance(opponent.Truck));
        }
        // Shows that the distance can tell trucks apart; if all opponents were alike, the zeros
        // above would prove nothing.
        Assert.True(field[0].Truck.GetLevenshteinDistance(field[1].Truck) > 10);
    }

    [Fact]
    public void OpponentNamesRepeatOnlyWhenAllAreUsed()
    {
        // Ninety opponents are more than the names can serve: the first 81 must all differ, and
        // the last nine may repeat a name but must still be distinct competitors.
        SeededCompetitorData[] field = new Competitors(DifficultyCalculator.TestDifficulty, 3).Next(90);
        Assert.Equal(81, field[..81].DistinctBy(competitor => competitor.Name).Count());
        Assert.Equal(90, field.Distinct().Count());
    }

    [Fact]
    public void NoOpponentSharesTheNameOfThePlayersTruck()
    {
        // The second field is told that the player's truck has the name of opponent 1, in lower
        // case, so the comparison has to ignore case.
        string[] names = FieldOf(null),
            others = FieldOf(names[1].ToLowerInvariant());
        // Only the clashing opponent gets another name; its neighbours keep theirs, so avoiding a
        // name must not shift the sequence.
        Assert.Equal([names[0], names[2]], [others[0], others[2]]);
        Assert.DoesNotContain(others[1], names);

        static string[] FieldOf(string? player) =>
            [
                .. new Competitors(DifficultyCalculator.TestDifficulty, 3) { PlayerName = player }
                    .Next(3)
                    .Select(competitor => competitor.Name),
            ];
    }

    [Fact]
    public void AnOpponentWhoseTruckCannotBeMadeIsReplaced()
    {
        // Seeds divisible by three fail, yet eleven different opponents must come back, so a
        // failure has to lead to another seed and not to a gap or a duplicate.
        Assert.Equal(
            11,
            new FailingCompetitors(seed => seed.Value % 3 == 0)
                .Next(11)
                .Distinct()
                .Count(competitor => competitor.Truck is not null)
        );
        // With every seed failing, the search has to end in an exception instead of going on
        // forever.
        Assert.Throws<InvalidOperationException>(() => new FailingCompetitors(_ => true).Next(2));
    }

    [Fact]
    public void OpponentTrucksGetMoreExpensiveWithEachChampionship()
    {
        var race = Info.ByKey<DragEventInfo>("event_drag_venue8_single");
        // Levels count from zero, so 2 is the third championship and both price limits are
        // multiplied by three.
        var third = new DifficultyCalculator(race, championshipLevel: 2);
        Assert.Equal(
            (race.MinAITruckPrice * 3, race.MaxAITruckPrice * 3),
            (third.MinAITruckPrice, third.MaxAITruckPrice)
        );
    }

    [Fact]
    public void EveryEventFindsTrucksForItsOpponentsInEveryChampionship()
    {
        var difficulties = Info.ByAssignableType<EventInfo>()
            .SelectMany(_ => Enumerable.Range(0, 6), (info, level) => new DifficultyCalculator(info, level));
        // Difficulties with equal truck level and price limits are tested once, by the first of
        // their group, which spares making an opponent for every event at all six levels. The
        // lower price limit doubles as the seed, so runs can be repeated.
        foreach (
            var same in difficulties.GroupBy(difficulty =>
                (difficulty.AITruckLevel, difficulty.MinAITruckPrice, difficulty.MaxAITruckPrice)
            )
        )
            AssertValid(new Competitors(same.First(), same.Key.MinAITruckPrice).Next().Truck);
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void NewPlayersCanAffordAnyOfTheThreeStartingTrucks(bool inTutorial)
    {
        for (int seed = 0; seed < 20; seed++)
        {
            Truck[] trucks = TruckGenerator.MakeStartingTrucks(new Seed(seed), inTutorial);
            Assert.Equal(
                [TruckType.Truck04, TruckType.Truck05, TruckType.Truck06],
                trucks.Select(truck => truck.TruckType)
            );
            // A second call with the same seed must give the same trucks, so each one is paired
            // with its twin by position.
            Assert.All(trucks.Zip(TruckGenerator.MakeStartingTrucks(new Seed(seed), inTutorial)), both =>
            {
                Truck truck = both.First;
                AssertValid(truck);
                Assert.Equal(0, truck.GetLevenshteinDistance(both.Second));
                Assert.InRange(truck.Price, 12000, TruckGenerator.TUTORIAL_TRUCK_PRICE);
                Assert.Equal(5, truck.EquippedParts().OfType<PanelData>().Count());
                // The cabin is coloured in the tutorial and stays white outside it.
                Assert.Equal(inTutorial, !truck.Cabin!.Paint!.Colour.Equals(EngineLayer.Color.White));
            });
        }
    }

    [Fact]
    public void ProTrucksHaveTheBestPartsAndAreOfferedOnlyOnce()
    {
        Truck[] trucks = TruckGenerator.CreateProTrucks([]);
        Assert.Equal([TruckType.VoziDorud, TruckType.ZudeziZovadad], trucks.Select(truck => truck.TruckType));
        Assert.All(trucks, truck =>
        {
            AssertValid(truck);
            // The best figures are read from the content, so adding a stronger block makes this
            // fail unless the pro trucks carry one as strong.
            Assert.Equal(Info.ByType<BlockInfo>().Max(block => block.MaxPower), truck.Block!.Info.MaxPower);
            Assert.Equal(
                Info.ByType<TurbochargerInfo>().Max(turbo => turbo.MaxPower),
                truck.Turbocharger!.Info.MaxPower
            );
            Assert.Equal(Info.ByType<AxleInfo>().Max(axle => axle.Durability), truck.RearAxle!.Info.Durability);
            Assert.Equal((2, ChassisType.Front), (truck.Chassis!.Info.UpgradeStage, truck.Chassis.ChassisOrientation));
            // The exhaust has to fit the mount that the turbocharger provides, so it can't be
            // picked by its own figures alone.
            Assert.Equal(truck.Turbocharger.Info.ProvidedMount, truck.Exhaust!.Info.RequiredMount);
        });
        Assert.NotNull(trucks[0].Canopy);
        // The argument lists the types to leave out, so naming one of the two leaves only the
        // other on offer.
        Assert.Equal(
            TruckType.ZudeziZovadad,
            Assert.Single(TruckGenerator.CreateProTrucks([TruckType.VoziDorud])).TruckType
        );
    }

    [Fact]
    public void TheFailsafeTruckIsAlwaysAffordableAndNeverOverpriced()
    {
        // A million in cash is far above the price, so this gives the truck's full worth without
        // the limit of the budget.
        int worth = TruckGenerator.CreateFailsafeTruck(1e6f).Price;
        Assert.InRange(worth, 5_000, 10_000);
        // Below that worth the price must equal the cash exactly, so 97 buys a truck for 97 and 0
        // one for nothing; above it the price stays at the worth.
        for (int cash = 0; cash < 14500; cash += 97)
            Assert.Equal(Math.Min(cash, worth), TruckGenerator.CreateFailsafeTruck(cash).Price);
    }

    /// <summary>
    /// Wear of 0.5 or more is badly worn, 0.1 up to 0.5 is worn, and less is nearly new. A single
    /// offer is nearly new, three offers fill one band each, and four split into two and two with
    /// none nearly new.
    /// </summary>
    [Theory]
    [InlineData(1, 0, 0)]
    [InlineData(3, 1, 1)]
    [InlineData(4, 2, 2)] // the shares would come to five
    public void UsedPartsComeInBandsOfWear(int quantity, int badlyWorn, int worn)
    {
        var wheel = DataInfo.ById<WheelFrontData>(3);
        PartData[] offers = PartGenerator.GetParts(wheel, quantity, 0.2f, new Seed(9)),
            again = PartGenerator.GetParts(wheel, quantity, 0.2f, new Seed(9));
        Assert.Equal(
            (quantity, badlyWorn, worn),
            (
                offers.Length,
                offers.Count(part => part.Wear >= 0.5f),
                offers.Count(part => part.Wear is >= 0.1f and < 0.5f)
            )
        );
        Assert.Equal(offers.Select(Describe), again.Select(Describe));
        // Equal seeds repeat the descriptions but not the identities: two runs of four offers need
        // eight different IDs.
        Assert.Equal(2 * quantity, offers.Concat(again).Select(part => part.PartID).Distinct().Count());
        // The wheel passed in serves only as a pattern, so it must still match the same part
        // looked up anew.
        Assert.Equal(Describe(DataInfo.ById<WheelFrontData>(3)), Describe(wheel));
    }

    [Fact]
    public void GeneratingUsedPartsDoesNotAffectOtherRandomness()
    {
        // Both calls use seed 9, so if GetParts reseeded the shared generator, the number drawn
        // after it would be the same twice.
        Assert.NotEqual(RandomAfterGeneratingParts(), RandomAfterGeneratingParts());

        static int RandomAfterGeneratingParts()
        {
            PartGenerator.GetParts(DataInfo.ById<WheelFrontData>(3), 4, 0.2f, new Seed(9));
            return Numbers.Random.Next();
        }
    }

    [Fact]
    public void AWornCopyIsNeverDearerThanAFresherOne()
    {
        var block = DataInfo.ById<BlockData>(5);
        for (int seed = 1; seed <= 100; seed++)
        {
            int[] prices =
            [
                .. PartGenerator
                    .GetParts(block, 3, 0.2f, new Seed(seed))
                    .OrderBy(part => part.Wear)
                    .Select(part => part.Price),
            ];
            // With the least worn first, prices may only fall or stay equal, so ties are allowed.
            Assert.Equal(prices.OrderDescending(), prices);
        }
    }

    [Fact]
    public void BuyingAndRepairingAWornPartSavesAtMostAQuarter()
    {
        var block = DataInfo.ById<BlockData>(5);
        const float repair = 0.1f; // the share of a new part's price that mends all wear
        PartData[] offers = PartGenerator.GetParts(block, 8, priceVariation: 0f, new Seed(9));
        // Makes sure that a badly worn, clearly cheaper offer is among the eight; otherwise the
        // range below might be tested on nearly new parts only.
        Assert.Contains(offers, part => part.Wear > 0.8f && part.Price < 0.8f * block.Price);
        // For a block that costs 1000 new, an offer with wear 0.8 needs 80 of repairs, so its
        // price must lie between 670 and 920.
        Assert.All(offers, part =>
            Assert.InRange(part.Price + repair * part.Wear * block.Price, 0.75f * block.Price, block.Price)
        );
    }

    /// <summary>
    /// Passing null proposes no change, so an empty answer means that no fitted part needs
    /// swapping. ValidateMountSystem can fail the test only by throwing.
    /// </summary>
    private static void AssertValid(Truck truck)
    {
        Assert.Empty(truck.CheckPartCompatibility(null));
        truck.EquippedParts().ValidateMountSystem();
        Assert.All(truck.EquippedParts(), part =>
            Assert.True(part.Info.CompatibleWith(truck), $"{part.Info.Key} is on a {truck.Info.Key}.")
        );
        Assert.All(pairs, kind => Assert.Equal(2, truck.EquippedParts().Count(kind.IsInstanceOfType)));
        Assert.NotNull(truck.Chassis);
    }

    /// <summary>
    /// Covers price, chassis orientation, every owned part and the collision positions of the first
    /// damage entry, so a difference in any of these shows up in a comparison.
    /// </summary>
    private static string Describe(Truck truck) =>
        $"{truck.Info.Key} {truck.Price} {truck.Chassis!.ChassisOrientation} "
        + string.Join(" ", truck.AllParts().Select(Describe))
        + string.Join(" ", truck.Damage!.First().Collisions.Select(hit => hit.Position));

    private static string Describe(PartData part) =>
        $"{part.Info.Key} {part.Wear} {part.PriceModifier} {part.Paint!.Colour} {(part as PaintableEngineData)?.Colors}";

    /// <summary>
    /// Throws for the seeds picked by the predicate and makes the others as usual, all with the
    /// test difficulty and seed 3.
    /// </summary>
    private sealed class FailingCompetitors(Func<Seed, bool> fails)
        : Competitors(DifficultyCalculator.TestDifficulty, 3)
    {
        internal override SeededCompetitorData Make(Seed competitorSeed) =>
            fails(competitorSeed) ? throw new InvalidOperationException("No such truck.") : base.Make(competitorSeed);
    }
}
