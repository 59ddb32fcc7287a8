using System;

namespace FOZ.MysteryBox;

/// <summary>Three hours of play in the last week score in full.</summary>
internal sealed class PlayTimeModule(IRewardData player) : MysteryBoxScoreModule
{
    private readonly float seconds = player.GetPlayTimeForPeriod(DateTime.UtcNow.AddDays(-7));

    public override float GetScore() => Math.Clamp(seconds / (3f * 3600f), 0f, 1f);
}
