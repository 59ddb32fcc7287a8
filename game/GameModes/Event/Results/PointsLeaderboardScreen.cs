using System.Collections;
using JUXFramework;

namespace FOZ;

/// <summary>The tables of an event that is won by points.</summary>
public abstract class PointsLeaderboardScreen<T>(LevelInfo levelInfo, EventLeaderboard.IListener listener)
    : EventLeaderboard(levelInfo, listener)
    where T : PointsScore
{
    /// <summary>Fills the table before the run.</summary>
    public void SetScores(EventScores<T> scores, CompetitorData player)
    {
        Set(UI.title, "event_standings");
        SetRows(scores, player, "none", "general_score", i =>
            (null, scores[i].Score > 0f ? Figure(scores[i]) : new LanguageKey(null, scores[i].DefaultScoreDisplay))
        );
    }

    /// <summary>Fills the table after the run.</summary>
    /// <returns>The count-up of the player's prize, not yet started.</returns>
    public IEnumerator SetScores(
        EventScores<T> scores,
        CompetitorData player,
        IReward[] rewards,
        IReward[]? careerRewards
    ) => SetResults(scores, player, "general_score", rewards, careerRewards);
}
