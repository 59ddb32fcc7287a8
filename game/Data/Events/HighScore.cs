using JUXFramework.Serialization;

namespace FOZ;

/// <summary>The player's best result in one event or career.</summary>
public class HighScore : DataInfo
{
    public HighScore() { }

    public HighScore(EventInfo info, float score, int rank, bool won)
        : base(info)
    {
        Score = score;
        Rank = rank;
        Wins = won ? 1 : 0;
        Losses = won ? 0 : 1;
    }

    [Saved]
    public int Wins { get; set; }

    [Saved]
    public int Losses { get; set; }

    /// <summary>How many of these wins and losses came in careers.</summary>
    [Saved(since: 14)]
    public int CareerRuns { get; set; }

    [Saved]
    public float Score { get; set; }

    /// <summary>The best place, counted from 1 in events and from 0 in careers.</summary>
    [Saved]
    public int Rank { get; set; }

    public new EventInfo Info => (EventInfo)base.Info!;
    public EventInfo Event => Info;

    public override bool Equals(object? obj) => obj is HighScore other && Event.Equals(other.Event);

    public override int GetHashCode() => base.GetHashCode();
}
