using System;

namespace FOZ;

public static class IEventScoreExtensions
{
    /// <summary>-1 when the competitor has no score.</summary>
    public static int IndexOf(this IEventScore[] scores, CompetitorData competitor) => Array.FindIndex(scores, score => score.Competitor.Equals(competitor));

    public static string GetFormattedScore(this IEventScore score) => score.FormatScore(score.Score);
}
