/*
 * Scores with the player's win-loss ratio, read once at construction.
 */
namespace FOZ.MysteryBox;

internal sealed class WinRatioModule(IRewardData player) : MysteryBoxScoreModule
{
    private readonly float ratio = player.WinLossRatio;

    public override float GetScore() => ratio;
}
