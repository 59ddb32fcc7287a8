/*
 * Records the player's rank in an event, whatever the kind of event.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class PostScore : Analytic
{
    public PostScore(string eventKey, int rank)
        : base("post_score")
    {
        Add("eventKey", eventKey);
        Add("rank", rank);
    }
}
