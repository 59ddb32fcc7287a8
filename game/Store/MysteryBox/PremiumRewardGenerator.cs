namespace FOZ.MysteryBox;

/// <summary>Draws for the premium crate, where the rare tiers come up far more often.</summary>
public sealed class PremiumRewardGenerator(IRewardData rewardData) : RewardGenerator(rewardData)
{
    protected override float TierRatio => 0.62f;
}
