namespace JUXFramework;

/// <param name="RankCount">Of the whole board.</param>
public sealed record LeaderboardPage(LeaderboardEntry[] Entries, int RankCount);
