namespace JUXFramework;

/// <param name="RankCount">The number of ranks on the whole board.</param>
public sealed record LeaderboardPage(LeaderboardEntry[] Entries, int RankCount);
