/*
 * Makes a decal a crate reward that is worth the decal's price and is added to the profile when
 * applied.
 */
namespace FOZ.MysteryBox;

public sealed class DecalReward(DecalData decal, Tier tier = Tier.Common) : TieredReward(tier)
{
    public DecalData Decal => decal;
    public override int Value => decal.Price;
    public override string Description => decal.Info.Name;

    public static implicit operator DecalData(DecalReward reward) => reward.Decal;

    public override void ApplyReward(Profile profile) => profile.AddDecal(decal);

    /// <summary>
    /// PickACrate compares these texts to find rewards that look alike, so the key must tell decals
    /// apart.
    /// </summary>
    public override string ToString() => $"Decal {decal.Info.Key}";
}
