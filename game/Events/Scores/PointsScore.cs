/*
 * Holds points that are ordered by their number but identified by their competitor, so EventScores
 * can replace a competitor's row and still rank by points.
 */
using System.Globalization;

namespace FOZ;

/// <summary>A competitor's points in an event. It only compares with scores of its own class.</summary>
public abstract class PointsScore(CompetitorData competitor, float score, LeaderboardInfo leaderboard)
    : ILeaderboardScore
{
    public CompetitorData Competitor => competitor;
    public float Score { get; protected set; } = score;
    public LeaderboardInfo LeaderboardInfo => leaderboard;
    public string DefaultScoreDisplay => "-";

    public virtual string FormatScore(float score) => score.ToString("N0", CultureInfo.CurrentCulture);

    /// <summary>
    /// The exact class must match: a FreestyleScore against a MudBoggingScore gives 1 either way
    /// round, as does null.
    /// </summary>
    public int CompareTo(object? obj) => obj?.GetType() == GetType() ? Score.CompareTo(((PointsScore)obj).Score) : 1;

    public override bool Equals(object? obj) =>
        obj?.GetType() == GetType() && Equals(Competitor, ((PointsScore)obj).Competitor);

    public override int GetHashCode() => Competitor?.GetHashCode() ?? 0;
}
