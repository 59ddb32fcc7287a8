namespace FOZ.MysteryBox;

/// <summary>Something out of a crate.</summary>
public abstract class TieredReward(Tier tier)
{
    public Tier Tier => tier;
}
