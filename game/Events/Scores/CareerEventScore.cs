using System.Globalization;

namespace FOZ;

/// <summary>A competitor's points in a career.</summary>
public class CareerEventScore(CompetitorData competitor, int points) : IEventScore
{
    public CompetitorData Competitor { get; } = competitor;
    public float Score { get; } = points;
    public string DefaultScoreDisplay => "-";

    /// <summary>A score of no competitor, which is only good for formatting.</summary>
    public CareerEventScore()
        : this(null!, 0) { }

    public string FormatScore(float score) => score.ToString(CultureInfo.CurrentCulture);

    public int CompareTo(object? obj) => obj is CareerEventScore other ? Score.CompareTo(other.Score) : 1;

    public override bool Equals(object? obj) => obj is CareerEventScore other && Equals(Competitor, other.Competitor);

    public override int GetHashCode() => Competitor?.GetHashCode() ?? 0;
}
