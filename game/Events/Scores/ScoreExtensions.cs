namespace FOZ;

public static class ScoreExtensions
{
    /// <summary>The whole number that the platform's leaderboard holds for a score.</summary>
    public static long GetPlatformScore(this ILeaderboardScore score) => (long)(score.Score * score.LeaderboardInfo.ScoreMultiplier);
}
