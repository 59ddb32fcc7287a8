/*
 * Checks how MysteryBoxGenerator weighs its modules and passes on rewards. The constructor adds
 * two modules with fixed scores and draws once through a rigged reward generator, which records
 * the score it receives and returns known rewards. The tests then only read what that draw left
 * behind.
 */
using System.Linq;
using AwesomeAssertions;
using FOZ.MysteryBox;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the MysteryBox generator")]
public sealed class MysteryBoxTests
{
    private readonly RiggedGenerator rigged = new();
    private readonly TieredReward reward;
    private readonly TieredReward[] otherRewards;

    public MysteryBoxTests()
    {
        var generator = new MysteryBoxGenerator(rigged);
        generator.Add(0.6f, new Module1());
        generator.Add(0.4f, new Module2());
        generator.GetRewards(out reward, 2, out otherRewards);
    }

    /// <summary>
    /// The weighted sum is 0.6 * 1 + 0.4 * 11 = 5; the tolerance allows for float rounding.
    /// </summary>
    [Test("Create a new generator and check its score", 10f)]
    public void GeneratorScoresCorrect() => rigged.Score.Should().BeApproximately(5f, 0.0001f);

    [Test("Check to see if a reward is valid", 10f)]
    public void GeneratorRewardValid() => Describe(reward).Should().Be((1000, 1f, Tier.Common));

    [Test("Check to see if other rewards are valid", 10f)]
    public void GeneratorOtherRewardsValid() =>
        otherRewards.Select(Describe).Should().Equal((100, 1f, Tier.Common), (200, 2f, Tier.Common));

    /// <summary>
    /// The cast throws for anything but a CashReward, so the type is checked along with the values.
    /// No tier is passed when the rewards are made, so Common is what they start with.
    /// </summary>
    private static (int, float, Tier) Describe(TieredReward cash) =>
        (cash.Value, ((CashReward)cash).Modifier, cash.Tier);

    private sealed class RiggedGenerator : IRewardGenerator
    {
        public float Score { get; private set; }

        /// <summary>
        /// Makes no rewards; it just keeps the score for the test to read.
        /// </summary>
        public void GenerateRewards(float score, int additionalRewardCount) => Score = score;

        public TieredReward GetReward() => new CashReward(1000, 1f);

        public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
            (reward, otherRewards) = (GetReward(), GetFakeRewards());

        public TieredReward[] GetFakeRewards() => [new CashReward(100, 1f), new CashReward(200, 2f)];
    }

    private sealed class Module1 : MysteryBoxScoreModule
    {
        public override float GetScore() => 1f;
    }

    private sealed class Module2 : MysteryBoxScoreModule
    {
        public override float GetScore() => 11f;
    }
}
