namespace FOZ.MysteryBox;

/// <summary>A reward from a crate. Two rewards with the same <c>ToString</c> look the same to the player.</summary>
public abstract class TieredReward(Tier tier) : Reward
{
    public Tier Tier => tier;
}
