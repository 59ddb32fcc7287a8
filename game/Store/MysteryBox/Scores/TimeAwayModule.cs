using System;

namespace FOZ.MysteryBox;

/// <summary>Welcomes the player back: a week away scores in full.</summary>
internal sealed class TimeAwayModule(IRewardData player) : MysteryBoxScoreModule
{
    private readonly double daysAway = (DateTime.UtcNow - player.LastLoginTime).TotalDays;

    public override float GetScore() => Math.Clamp((float)daysAway / 7f, 0f, 1f);
}
