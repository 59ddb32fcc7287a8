using System.Linq;

namespace FOZ.MysteryBox;

/// <summary>
/// Draws for the tutorial's crate. It always holds a decal, because the next lesson is to put one on.
/// </summary>
public sealed class TutorialRewardGenerator(IRewardData rewardData) : RewardGenerator(rewardData)
{
    // Sponsors' decals bring their own colours. A plain white digit could not be seen on a white truck.
    private const string ColourfulFolder = "sponsors";

    protected override Kind DrawPrizeKind() => Kind.Decal;

    protected override DecalData[] MissingDecals() =>
        base.MissingDecals().Where(static decal => decal.Info.Group == ColourfulFolder).ToArray()
            is { Length: > 0 } missing
            ? missing
            : [.. PlainDecals()];
}
