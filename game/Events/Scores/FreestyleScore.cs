namespace FOZ;

/// <summary>The sum of a competitor's banked combos.</summary>
public class FreestyleScore(CompetitorData competitor, int score, LeaderboardInfo leaderboard)
    : PointsScore(competitor, score, leaderboard)
{
    /// <summary>A score of no competitor, which is only good for formatting.</summary>
    public FreestyleScore()
        : this(null!, 0, null!) { }
}
