using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>Game services without a server or an account: achievements and the player's own best results, in a file of the data folder.</summary>
public sealed class LocalServices : INativeServices
{
    private const int MostResults = 50;

    private readonly JsonFile<Records> file = new(
        Folders.Below(Folders.Data, "records.json"), () => new Records([], []), read => read is { Achievements: not null, Boards: not null });

    public LocalServices() => file.Read();

    /// <summary>Where the file lies that was damaged, if it was.</summary>
    public string? DamagedCopy => file.DamagedCopy;

    public bool CanLogIn => false;
    public bool IsLoggedIn => false;
    public int LeaderboardIndexBase => 1;
    public bool SupportsLeaderboardPagination => true;

    public Task<bool> LogIn() => Task.FromResult(false);

    public float GetProgress(string achievementId) => GetProgress(file.Content, achievementId);

    public void ReportProgress(string achievementId, float progress)
    {
        progress = MathF.Min(progress, 1f);
        if (!(progress > GetProgress(achievementId))) return;
        file.Change(records => records.Achievements[achievementId] = MathF.Max(progress, GetProgress(records, achievementId)));
    }

    public void ReportScore(string leaderboardId, long score, bool lowerIsBetter)
    {
        var added = new Result(score, DateTime.UtcNow);
        file.Change(records => records.Boards[leaderboardId] =
            [.. ResultsOf(records, leaderboardId).Append(added).OrderBy(result => lowerIsBetter ? result.Score : -result.Score).Take(MostResults)]);
    }

    public Task<int> GetPlayerRank(string leaderboardId) => Task.FromResult(ResultsOf(file.Content, leaderboardId).Length > 0 ? LeaderboardIndexBase : 0);

    public Task<LeaderboardPage> GetRanks(string leaderboardId, int firstRank, int count, CancellationToken token)
    {
        Result[] results = ResultsOf(file.Content, leaderboardId);
        var entries = results.Select((result, index) => new LeaderboardEntry(index + LeaderboardIndexBase, null, result.Score, result.DateUtc));
        return Task.FromResult(new LeaderboardPage([.. entries.Skip(firstRank - LeaderboardIndexBase).Take(count)], results.Length));
    }

    public Task<LeaderboardPage> GetFriendRanks(string leaderboardId, CancellationToken token) =>
        Task.FromException<LeaderboardPage>(new NativePlatform.NotSupportedOnPlatformException());

    private static float GetProgress(Records records, string achievementId) => records.Achievements.GetValueOrDefault(achievementId);
    private static Result[] ResultsOf(Records records, string leaderboardId) => records.Boards.GetValueOrDefault(leaderboardId) ?? [];

    private sealed record Records(Dictionary<string, float> Achievements, Dictionary<string, Result[]> Boards);

    private readonly record struct Result(long Score, DateTime DateUtc);
}
