using System;

namespace FOZ;

public static class IEventScoreExtensions
{
    /// <summary>The index of a competitor's score, or -1 when there is none.</summary>
    public static int IndexOf(this IEventScore[] scores, CompetitorData competitor) =>
        Array.FindIndex(scores, score => score.Competitor.Equals(competitor));

    public static string GetFormattedScore(this IEventScore score) => score.FormatScore(score.Score);
}
