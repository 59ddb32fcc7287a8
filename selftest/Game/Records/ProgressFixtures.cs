/*
 * Supplies filled saved records of a player's profile, statistics, career and high scores to the
 * serialization checks inherited through GameDataTest. In each fixture GetTestData makes the
 * record, and PopulateTestData then gives its members values; the overrides call the base first,
 * which draws a random AutoId. Fixtures without their own GetTestData use the one in
 * SerializationTests_DatabaseIndexes. Some values come from loaded content or from TruckGenerator,
 * so those must be ready before a record is populated.
 */
using System;
using System.Linq;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

// The saved records of the player and their progress.

[TestFixture(TestDomain.Editor)]
public sealed class SerializationTests_ProfileData : SerializationTests_DatabaseIndexes<ProfileData>
{
    /// <summary>
    /// Starts from the factory's default profile instead of a bare new one. Initialising
    /// TruckGenerator here also serves PopulateTestData, which later asks it for the store's
    /// generator data.
    /// </summary>
    public override ProfileData GetTestData()
    {
        TruckGenerator.Initialize();
        return ProfileData.Factory.Default(Cash: 0, SelectedTruckIndex: 0);
    }

    protected override void PopulateTestData(ProfileData data)
    {
        base.PopulateTestData(data);
        // Members are named by strings, so the compiler does not notice when one of them is
        // renamed in ProfileData; change both together.
        Draw(
            data,
            "BoxCashCounter",
            "BoxDecalCounter",
            "BoxPartCounter",
            "CurrentCareerID",
            "CurrentStoreMinTruckPriceTarget"
        );
        Draw(data, 1, 10_000, "Cash", "CurrentStoreMaxTruckPriceTarget");
        Draw(
            data,
            1,
            100,
            "CurrentStoreTruckLevel",
            "DifficultyLevel",
            "LastDecalIndex",
            "LastLevelIndex",
            "LastPanelIndex",
            "LastPartIndex"
        );
        data.LastUpgradeCategoryIndex =
            data.LastAdjustmentIndex =
            data.LastEventTypeIndex =
            data.LastCareerIndex =
            data.LastPaintableIndex =
                1337;
        data.CurrentLoginTime = data.LastLoginTime = data.SubscriptionExpireDate = DateTime.Now;
        data.LastItemRefreshTime =
            data.LastMysteryBoxRefreshTime =
            data.LastOfferRefreshTime =
            data.LastTruckRefreshTime =
                DateTime.Now;
        data.HasRegisteredEmail = data.RemoveAds = data.StartedTutorial = true;
        data.Name = "Mabel";
        // Too large for a 32-bit integer, so a format that narrowed the ID would not give it back.
        data.ProfileID = 23490238492803423;
        // TruckSlotData is a class, so this array holds three null slots. Index 2, selected below,
        // is the last of them.
        data.TruckSlots = new TruckSlotData[3];
        data.SelectedTruckIndex = 2;
        data.CameraMode = VehicleCameraMode.Driver;
        data.CrateCounts = new()
        {
            [12312] = 23123,
            [232] = 2345,
            [22] = 234,
        };
        // The started crate uses ID 22, which is also a key in CrateCounts above. Boxes and
        // IsOpened have three entries each, and the values in Boxes, 0 and 1, are both valid
        // positions in the two-item Rewards list.
        data.StartedCrates =
        [
            new()
            {
                CrateID = 22,
                Rewards =
                [
                    new(new CashReward(234, 1f, Tier.Rare)),
                    new(new DecalReward(DataInfo.ByType<DecalData>().First())),
                ],
                Boxes = [0, 1, 0],
                IsOpened = [false, true, false],
            },
        ];
        data.LastDecalFolderIndex = new()
        {
            ["iodjfsodif"] = 23123,
            ["werw"] = 2345,
            ["werwere"] = 234,
        };
        // The seed is random, so the generated trucks differ from run to run.
        data.CurrentStoreTruckGeneratorData = TruckGenerator.GetGeneratorDataFromConfig(
            missingPanels: true,
            generateColors: true,
            Seed.Random()
        );
        // Takes its length from the generator data, so it must follow that assignment. Four
        // generator entries, for example, would give four chances of 0.
        data.CurrentStoreTruckPersistenceChances = new float[data.CurrentStoreTruckGeneratorData.Length];
        data.Garage = new GarageData(Info.ByType<GarageInfo>().Last());
        // The null-forgiving operator checks nothing at run time: this line and the next need
        // lists that the default profile already created. First throws if no such content is
        // loaded.
        data.OwnedDecals!.Add(DataInfo.ByType<DecalData>().First());
        data.OwnedGarageUpgrades!.Add(DataInfo.ByType<ToolUpgradeData>().First());
    }
}

[TestFixture]
public sealed class SerializationTests_StatisticsData : SerializationTests_DatabaseIndexes<StatisticsData>
{
    protected override void PopulateTestData(StatisticsData data)
    {
        base.PopulateTestData(data);
        Draw(
            data,
            1,
            100,
            "CaravansSmashed",
            "CratesOpened",
            "DecalsApplied",
            "DragsWon",
            "TimeInMud",
            "TimeInWater",
            "TimesAccelerated",
            "TimesBraked",
            "TimesRepaired",
            "TimesReset",
            "TotalAirDistance",
            "TotalCashSpent",
            "TotalDistanceTravelled",
            "TotalDragsCompleted",
            "TotalPlayTime",
            "TotalRepairExpenditure",
            "TrucksPurchased",
            "TrucksSold",
            "WheelsLost"
        );
        // The upper bound of Next is exclusive, so the second argument runs from 1 to 100.
        for (int i = 0; i < 3; i++)
            data.PlaySessions.Add(new PlaySession(DateTime.Now, random.Next(1, 101)));
        data.ProfileID = 2398473789345;
        // A plain assigned number, not a count of the three sessions added above.
        data.TotalPlaySessions = 1337;
    }
}

[TestFixture]
public sealed class SerializationTests_CareerData : SerializationTests_DatabaseIndexes<CareerData>
{
    /// <summary>
    /// A career needs a truck and a CareerInfo, so this replaces the inherited way of making the
    /// record. The generator must be initialised before it can build the test truck.
    /// </summary>
    public override CareerData GetTestData()
    {
        TruckGenerator.Initialize();
        Truck truck = TruckGenerator.CreateTestTruck();
        truck.TruckName = "Mabel";
        EngineLog.Log($"{truck.TruckID}");
        return new CareerData(Info.ByType<CareerInfo>().First(), Seed.Random(), 11, truck);
    }

    protected override void PopulateTestData(CareerData data)
    {
        base.PopulateTestData(data);
        data.CareerID = 123456789;
        data.ProfileID = 12098340;
        data.TotalEarnedCash = 1234;
        // Select numbers the competitors from 0, so twelve of them would get 0 to 11. It is lazy:
        // the scores are made only when Submit goes through the sequence.
        data.Submit(
            new Competitors(DifficultyCalculator.TestDifficulty, 734578)
                .Next(12)
                .Select((competitor, i) => new CareerEventScore(competitor, i))
        );
    }
}

[TestFixture]
public sealed class SerializationTests_HighscoreData : SerializationTests_DatabaseIndexes<HighscoreData>
{
    protected override void PopulateTestData(HighscoreData data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100_000, "HighScoresID", "ProfileID");
        // One win and one loss, on the first and the last freestyle event. They are separate
        // events only while the content holds at least two.
        data.Submit(Info.ByType<FreestyleEventInfo>().First(), 9875434f, 1, won: true);
        data.Submit(Info.ByType<FreestyleEventInfo>().Last(), 543f, 21, won: false);
    }
}

[TestFixture]
public sealed class SerializationTests_HighScore : SerializationTests_DatabaseIndexes<HighScore>
{
    /// <summary>
    /// Uses the constructor that takes an event and a result; Wins and Losses are then overwritten
    /// in PopulateTestData.
    /// </summary>
    public override HighScore GetTestData() => new(Info.ByType<FreestyleEventInfo>().First(), 1000f, 1, won: true);

    protected override void PopulateTestData(HighScore data)
    {
        base.PopulateTestData(data);
        Draw(data, 1, 100, "Losses", "Wins");
    }
}
