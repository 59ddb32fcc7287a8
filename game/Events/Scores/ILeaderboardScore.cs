namespace FOZ;

/// <summary>A score that also goes to a leaderboard.</summary>
public interface ILeaderboardScore : IEventScore
{
    LeaderboardInfo LeaderboardInfo { get; }
}
