namespace FOZ.MysteryBox;

/// <summary>Draws for the tutorial's crate. It always holds a decal, because the next lesson is to put one on.</summary>
public sealed class TutorialRewardGenerator(IRewardData rewardData) : RewardGenerator(rewardData)
{
    protected override Kind DrawPrizeKind() => Kind.Decal;

    protected override DecalData[] MissingDecals() => base.MissingDecals() is { Length: > 0 } missing ? missing : [.. PlainDecals()];
}
