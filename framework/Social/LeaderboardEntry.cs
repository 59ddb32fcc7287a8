using System;

namespace JUXFramework;

/// <param name="UserName">Null on a board that holds nothing but the player's own results.</param>
public sealed record LeaderboardEntry(int Rank, string? UserName, long Score, DateTime DateUtc);
