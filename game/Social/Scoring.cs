using System;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>Tells the platform's game services what the player has achieved.</summary>
public static class Scoring
{
    private static INativeServices Services => Context.Current.Get<NativePlatform>().Services;

    public static void ReportScore(ILeaderboardScore score)
    {
        LeaderboardInfo board = score.LeaderboardInfo;
        long points = score.GetPlatformScore();
        if (points is > 0 and < int.MaxValue && board.PlatformId?.Value is { } id)
            Services.ReportScore(id, points, lowerIsBetter: board.IsTimeScore);
    }

    /// <summary>From 0 to 1.</summary>
    public static float GetAchievementProgress(AchievementInfo info) => Services.GetProgress(IdOf(info));

    /// <returns>Whether this has won it.</returns>
    public static bool ReportAchievementProgress(AchievementInfo info, double progress)
    {
        bool wasWon = GetAchievementProgress(info) >= 1f;
        double rounded = progress >= 1.0 ? 1.0 : Math.Min(Math.Round(progress, 2), 0.99); // almost there must not count as won
        Services.ReportProgress(IdOf(info), (float)rounded);
        return !wasWon && progress >= 1.0;
    }

    private static string IdOf(AchievementInfo info) => info.PlatformIds?.Value ?? info.AchievementCode;
}
