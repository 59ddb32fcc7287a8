/*
 * Opens premium crates many times for a new player and checks the number and kinds of rewards, the
 * cash given to a player without a truck, and the totals written to CSV. The base fixture loads a
 * database before each test and then calls Setup, which fetches the profile data that some tests
 * alter. The four player tests differ in how they prepare the profile and then share
 * RunMysteryBoxTest. Open puts the real reward at index 0 of each draw and the fakes after it, and
 * the checks and table columns rely on that order.
 */
using System;
using System.IO;
using System.Linq;
using AwesomeAssertions;
using EngineLayer;
using FOZ.MysteryBox;
using JUXFramework;
using JUXFramework.Testing;
using Box = FOZ.MysteryBox.MysteryBox;

namespace FOZ.Tests;

/// <summary>Also helps with tuning: writes tables of what four kinds of player find in the premium crate.</summary>
[TestFixture("A set of tests for the MysteryBox generator")]
public sealed class MysteryBoxTests : NewPlayerFixture
{
    /// <summary>
    /// Rows per table. It is also the divisor of the percentages and part of the expected line
    /// count.
    /// </summary>
    private const int Openings = 400;
    private ProfileData profileData = null!;

    [Test(timeout: 10f)]
    public void TestRandomDistribution()
    {
        TestPlayer.Give(database, TestTrucks.Starter());
        TieredReward[][] draws = Open(PremiumBox(), 100);
        draws.Should().OnlyContain(draw => draw.Length == 1 + Box.FakeRewardCount);
        // Skips the real reward. Both types must occur somewhere among the fakes of the 100 draws,
        // and other types may occur as well.
        draws
            .SelectMany(draw => draw.Skip(1))
            .Select(fake => fake.GetType())
            .Should()
            .Contain([typeof(CashReward), typeof(PartReward)]);
    }

    [Test(timeout: 10f)]
    public void TestEmptyTruck()
    {
        profileData.OwnedDecals!.AddRange(DataInfo.ByType<DecalData>());
        Open(PremiumBox(), 20)
            .Select(draw => draw[0])
            .Should()
            .AllBeOfType<CashReward>("the player has no truck, but all decals");
    }

    [Test(timeout: 10f)]
    public void GenerateBoxData_PlayerA() => RunMysteryBoxTest(PremiumBox(), "RewardData_PlayerA.csv");

    [Test(timeout: 10f)]
    public void GenerateBoxData_PlayerB()
    {
        profile.Statistics.AddPlayTime(300f);
        profileData.LastLoginTime = DateTime.Now.AddSeconds(-60);
        RunMysteryBoxTest(PremiumBox(), "RewardData_PlayerB.csv");
    }

    [Test(timeout: 10f)]
    public void GenerateBoxData_PlayerC()
    {
        profileData.DifficultyLevel = 3;
        profileData.LastLoginTime = DateTime.Now.AddDays(-12);
        Compete(losses: 4, wins: 6);
        RunMysteryBoxTest(PremiumBox(), "RewardData_PlayerC.csv");
    }

    [Test(timeout: 10f)]
    public void GenerateBoxData_PlayerD()
    {
        profileData.DifficultyLevel = 4;
        profileData.LastLoginTime = DateTime.Now.AddHours(-13);
        profile.Statistics.AddPlayTime(6000f);
        Compete(losses: 5, wins: 15);
        RunMysteryBoxTest(PremiumBox(), "RewardData_PlayerD.csv");
    }

    /// <summary>
    /// Single throws unless the profile yields exactly one record.
    /// </summary>
    protected override void Setup() => profileData = ((ISaveable<ProfileData>)profile).GetData().Single();

    private static void RunMysteryBoxTest(Box mysteryBox, string filename)
    {
        // One key column, one for the real reward and four for the fakes, so the header must
        // change together with Box.FakeRewardCount.
        var table = new KeyTable(
            ["Run {Key}", "Reward", "Fake Reward #1", "Fake Reward #2", "Fake Reward #3", "Fake Reward #4"],
            DuplicateMode.Exception
        );
        TieredReward[][] draws = Open(mysteryBox, Openings);
        foreach (var (run, draw) in draws.Index())
            table.InsertRow([$"{run}", .. draw.Select(reward => reward.ToString()!)]);
        // Each call also adds its row, so the totals follow the runs in this order. A reward of a
        // fourth kind would leave the sum below the number of rewards drawn.
        int counted =
            AddTotal<CashReward>("TOTAL (CASH)")
            + AddTotal<DecalReward>("TOTAL (DECALS)")
            + AddTotal<PartReward>("TOTAL (PARTS)");
        counted.Should().Be(draws.Sum(draw => draw.Length));

        string path = Path.Combine(Folders.Data, filename);
        Directory.CreateDirectory(Folders.Data);
        table.ExportToCSV(path);
        EngineLog.Log($"Exported data to '{path}'");
        // One header line, 400 runs and 3 totals make 404 lines.
        File.ReadAllLines(path).Length.Should().Be(1 + Openings + 3);

        int AddTotal<T>(string key)
        {
            int[] counts =
            [
                .. Enumerable
                    .Range(0, 1 + Box.FakeRewardCount)
                    .Select(column => draws.Count(draw => draw[column] is T)),
            ];
            // Only the real reward gets a percentage: 90 hits in 400 openings print as "90
            // (22.5)%". The invariant culture keeps the decimal point, where some others would
            // write a comma.
            table.InsertRow([
                key,
                FormattableString.Invariant($"{counts[0]} ({counts[0] * 100f / Openings})%"),
                .. counts.Skip(1).Select(count => $"{count}"),
            ]);
            return counts.Sum();
        }
    }

    /// <returns>For each opening the real reward, then those shown beside it.</returns>
    private static TieredReward[][] Open(Box box, int times) =>
        new TieredReward[times][].FillWith(() =>
        {
            box.GetRewards(out TieredReward reward, out TieredReward[] fakeRewards);
            return [reward, .. fakeRewards];
        });

    private Box PremiumBox() => new(Info.ByKey<CrateInfo>("mysterybox_premium"), profile);

    private void Compete(int losses, int wins)
    {
        var freestyle = Info.ByType<FreestyleEventInfo>().First();
        // Losses come first: with 4 losses and 6 wins, rounds 0 to 3 are lost and 4 to 9 won.
        for (int i = 0; i < losses + wins; i++)
            profile.HighScores.Submit(freestyle, 0f, i < losses ? 11 : 0, won: i >= losses);
        EngineLog.Log($"{profile.WinLossRatio}");
    }
}
