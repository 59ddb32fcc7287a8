using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>The end of a career, which may also have been given up.</summary>
public sealed class CareerComplete : Analytic
{
    public CareerComplete(CareerData? career, CompetitorData? player, int champReward)
        : base("career_complete")
    {
        Add("careerKey", career?.Info.Key);
        Add("eventsPlayed", career?.CurrentEventIndex);
        Add("points", player is null ? null : career?.GetScore(player));
        Add("champReward", champReward);
    }
}
