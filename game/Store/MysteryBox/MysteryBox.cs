namespace FOZ.MysteryBox;

/// <summary>
/// Draws what is in one kind of crate, by how the player stands at the moment. The score runs from 0 to 1, and higher
/// is luckier.
/// </summary>
public sealed class MysteryBox : MysteryBoxGenerator
{
    public const int FakeRewardCount = 4;

    public MysteryBox(CrateInfo crateType, IRewardData rewardData)
        : base(crateType.CreateGenerator(rewardData))
    {
        Add(0.2f, new TimeAwayModule(rewardData));
        Add(0.2f, new PlayTimeModule(rewardData));
        Add(0.5f, new WinRatioModule(rewardData));
        Add(0.1f, new CareerLevelModule(rewardData));
    }

    public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
        GetRewards(out reward, FakeRewardCount, out otherRewards);
}
