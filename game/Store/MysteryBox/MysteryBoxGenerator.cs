/*
 * Adds up the weighted scores of its modules and has the reward generator draw by the sum.
 */
using System.Collections.Generic;

namespace FOZ.MysteryBox;

/// <summary>Scores the player, and lets a reward generator draw by that score.</summary>
public class MysteryBoxGenerator(IRewardGenerator rewardGenerator)
{
    private readonly List<(float Weight, MysteryBoxScoreModule Module)> modules = [];

    public virtual void Add(float weight, MysteryBoxScoreModule module) => modules.Add((weight, module));

    /// <summary>
    /// MysteryBox uses weights of 0.2, 0.2, 0.5 and 0.1, so module scores of 0.5, 1, 0.4 and 0 give
    /// 0.5. The draw must come before the rewards are fetched.
    /// </summary>
    public void GetRewards(out TieredReward reward, int fakeRewardCount, out TieredReward[] otherRewards)
    {
        float score = 0f;
        foreach (var (weight, module) in modules)
            score += weight * module.GetScore();
        rewardGenerator.GenerateRewards(score, fakeRewardCount);
        rewardGenerator.GetRewards(out reward, out otherRewards);
    }
}
