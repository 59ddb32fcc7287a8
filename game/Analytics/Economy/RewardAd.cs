/*
 * Records where an advertisement was offered, and whether it earned the reward.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class RewardAd : Analytic
{
    public RewardAd(string placement, bool rewarded)
        : base("reward_ad")
    {
        Add("placement", placement);
        Add("rewarded", rewarded);
    }
}
