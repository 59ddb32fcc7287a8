/*
 * Records an opened box. The reward is described by its own ToString, so changing that changes the
 * data.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class MysteryBoxOpened : Analytic
{
    public MysteryBoxOpened(IReward reward, string boxType)
        : base("mystery_box")
    {
        Add("boxType", boxType);
        Add("reward", reward.ToString());
        Add("value", reward.Value);
    }
}
