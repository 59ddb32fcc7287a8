using EngineLayer;

namespace FOZ;

/// <summary>A competitor's points on a mud course.</summary>
public class MudBoggingScore(CompetitorData competitor, float score, LeaderboardInfo leaderboard)
    : PointsScore(competitor, score, leaderboard)
{
    private const float NoResult = -1f;

    /// <summary>A score of no competitor, which is only good for formatting.</summary>
    public MudBoggingScore()
        : this(null!, null!) { }

    /// <summary>The score of a competitor who has yet to drive.</summary>
    public MudBoggingScore(CompetitorData competitor, LeaderboardInfo leaderboard)
        : this(competitor, NoResult, leaderboard) { }

    public void SetResults(int score) => Score = score;

    public override string FormatScore(float score) =>
        Numbers.Approximately(score, NoResult) ? DefaultScoreDisplay : base.FormatScore(score);
}
