/*
 * Wraps one run's splits as a table row and reads the total afresh each time, so the score follows
 * splits registered later.
 */
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>A competitor's time in one race; the quickest sorts first.</summary>
/// <param name="splits">Null in a row that only holds a place, whose score is 0.</param>
public class DragBracketResult(CompetitorData competitor, DragSplits? splits, LeaderboardInfo leaderboard)
    : ILeaderboardScore,
        IData
{
    public DragBracketResult()
        : this(null!, null, null!) { }

    public DragBracketResult(CompetitorData competitor, LeaderboardInfo leaderboard)
        : this(competitor, null, leaderboard) { }

    public CompetitorData Competitor => competitor;
    public LeaderboardInfo LeaderboardInfo => leaderboard;
    public DragSplits? Splits => splits;
    /// <summary>
    /// With splits present, an unfinished run or a total near 0 gives 3600, which puts it behind
    /// the finished ones.
    /// </summary>
    public float Score => splits?.TotalTime ?? 0f;
    public string DefaultScoreDisplay => "-:--.---";

    public string FormatScore(float score)
    {
        if (Numbers.Approximately(score, 0f))
            return DefaultScoreDisplay;
        // An exact comparison works here, because TotalTime returns MAX_TIME itself for such a
        // run, not a computed sum.
        return score == DragSplits.MAX_TIME
            ? Language.GetRawTranslation("event_did_not_finish")
            : score.ToFormattedTime();
    }

    public int CompareTo(object? obj) => obj is DragBracketResult other ? Score.CompareTo(other.Score) : 1;

    /// <summary>
    /// Ignores the time, so adding a competitor's new result to EventScores removes the old one.
    /// </summary>
    public override bool Equals(object? obj) => obj is DragBracketResult other && Equals(Competitor, other.Competitor);

    public override int GetHashCode() => Competitor?.GetHashCode() ?? 0;
}
