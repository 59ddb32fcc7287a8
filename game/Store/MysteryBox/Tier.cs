namespace FOZ.MysteryBox;

/// <summary>How rare a reward is.</summary>
public enum Tier
{
    Common = 0,
    Uncommon = 1,
    Rare = 2,
    UltraRare = 3,
    Legendary = 4,
}
