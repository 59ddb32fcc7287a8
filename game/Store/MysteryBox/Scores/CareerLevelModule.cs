/*
 * Divides the player's career level, read once at construction, by the highest level of any
 * career, and clamps the share.
 */
using System;
using System.Linq;

namespace FOZ.MysteryBox;

internal sealed class CareerLevelModule(IRewardData player) : MysteryBoxScoreModule
{
    private readonly int level = player.CareerLevel;

    public override float GetScore() =>
        Math.Clamp((float)level / Math.Max(1, Info.ByType<CareerInfo>().Max(career => career.Level)), 0f, 1f);
}
