/*
 * Reports a finished event in order: cash earned, if any, then one record suited to the kind of
 * event, then the rank.
 */
using FOZ.Analytics.Events;
using FOZ.Phases;
using AnalyticsService = JUXFramework.Analytics.Analytics;

namespace FOZ;

public static partial class AnalyticsExtensions
{
    public static void RaiseEventCompleted(
        this AnalyticsService analytics,
        Event.EventData data,
        EventInfo info,
        Profile profile
    )
    {
        if (info.HasRewards && data.EndReason == EventEndReason.Completed)
        {
            // Subscribers earn double: a reward of 1000 with 200 from the sponsor is reported as
            // 2400.
            long earned = (info.GetReward(data.PlayerRank).Value + data.SponsorReward) * (profile.IsSubbed ? 2L : 1L);
            analytics.Raise(new EarnCurrency(earned, profile.Cash, "Cash"));
        }
        // The completion data picks the record; kinds without figures of their own get the plain
        // one.
        analytics.Raise(
            data.CompletionData switch
            {
                Freestyle.FreestyleCompleted freestyle => new FreestyleEvent(data, info, freestyle),
                Drag.DragCompletion races => new DragEvent(data, info, races),
                MudBogging.Completed bog => new MudboggingEvent(data, info, bog.result),
                _ => new EventPlayed(data, info),
            }
        );
        // Raised for abandoned events too.
        analytics.Raise(new PostScore(info.Key, data.PlayerRank));
    }
}
