using System;

namespace FOZ;

public static class ScoreExtensions
{
    /// <summary>The whole number that the platform's leaderboard holds for a score.</summary>
    public static long GetPlatformScore(this ILeaderboardScore score) =>
        (long)Math.Round((double)score.Score * score.LeaderboardInfo.ScoreMultiplier);
}
