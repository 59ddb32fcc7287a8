using System.Globalization;

namespace FOZ.MysteryBox;

/// <param name="cash">What the player gets.</param>
/// <param name="modifier">By how much the tier has raised it above the plain offering.</param>
public sealed class CashReward(int cash, float modifier, Tier tier = Tier.Common) : TieredReward(tier)
{
    public float Modifier => modifier;
    public override int Value => cash;
    public override string Description => DescribeCash(cash);

    public static implicit operator int(CashReward reward) => reward.Value;

    public override void ApplyReward(Profile profile) => profile.AddCash((Cash)cash);

    public override string ToString() => string.Create(CultureInfo.InvariantCulture, $"Cash {cash}");
}
