namespace FOZ.MysteryBox;

/// <summary>Something out of a crate. Two rewards with the same text form look the same to the player.</summary>
public abstract class TieredReward(Tier tier) : Reward
{
    public Tier Tier => tier;
}
