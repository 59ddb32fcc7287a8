namespace FOZ.MysteryBox;

/// <summary>Draws what is in one kind of crate.</summary>
public interface IRewardGenerator
{
    /// <param name="score">How well the player has earned it.</param>
    /// <param name="additionalRewardCount">How many rewards are shown beside the real one.</param>
    void GenerateRewards(float score, int additionalRewardCount);

    TieredReward GetReward();
    void GetRewards(out TieredReward reward, out TieredReward[] otherRewards);
    TieredReward[] GetFakeRewards();
}
