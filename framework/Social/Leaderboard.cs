/*
 * Answers rank queries from its own cache where it can and otherwise through the platform's
 * services. Ranks are cached one by one under the platform's numbering, friends as one array.
 * Dispose drops both, and later queries throw because they need Services.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>One leaderboard of the platform. Ranks that have been fetched are kept until it is disposed.</summary>
public sealed class Leaderboard(string leaderboardID, NativePlatform nativePlatform) : IDisposable
{
    private readonly Dictionary<int, LeaderboardEntry> ranks = [];
    private LeaderboardEntry[]? friends;
    private bool isDisposed;

    /// <summary>The highest number of ranks that the platform has reported; 0 before its first response.</summary>
    public int LeaderboardMaxRange { get; private set; }

    private INativeServices Services =>
        isDisposed ? throw new ObjectDisposedException(leaderboardID) : nativePlatform.Services;

    public async Task<int> GetPlayerRank() => await Services.GetPlayerRank(leaderboardID);

    /// <param name="startRank">Counted from 0.</param>
    public async Task<LeaderboardEntry[]> GetRanksInRange(int startRank, int rankCount, CancellationToken token)
    {
        // With a base of 1, startRank 10 asks for rank 11.
        int first = startRank + Services.LeaderboardIndexBase;
        IEnumerable<int> wanted = Enumerable.Range(first, rankCount);
        // The cache answers only when it has the whole range; one missing rank fetches all of it
        // again. A count of 0 gives an empty array without a request.
        if (wanted.All(ranks.ContainsKey))
            return [.. wanted.Select(rank => ranks[rank])];

        LeaderboardPage page = await Services.GetRanks(leaderboardID, first, rankCount, token);
        LeaderboardMaxRange = Math.Max(LeaderboardMaxRange, page.RankCount);
        foreach (LeaderboardEntry entry in page.Entries)
            ranks[entry.Rank] = entry;
        return page.Entries;
    }

    /// <summary>
    /// Once friends are fetched, the token plays no part.
    /// </summary>
    public async Task<LeaderboardEntry[]> GetFriendRanks(CancellationToken token) =>
        friends ??= (await Services.GetFriendRanks(leaderboardID, token)).Entries;

    public void Dispose()
    {
        isDisposed = true;
        ranks.Clear();
        friends = null;
    }
}
