using System;

namespace FOZ;

/// <summary>
/// What one competitor has achieved. Scores are ordered by their number, but equal when they are the same competitor's.
/// </summary>
public interface IEventScore : IEventScoreData, IComparable
{
    CompetitorData Competitor { get; }

    /// <summary>What is shown where there is no score yet.</summary>
    string DefaultScoreDisplay { get; }

    string FormatScore(float score);
}
