using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using Newtonsoft.Json;
using IOException = System.IO.IOException;
using IOFile = System.IO.File;

namespace JUXFramework;

/// <summary>Game services without a server or an account: achievements and the player's own best results, in a file of the data folder.</summary>
public sealed class LocalServices : INativeServices
{
    private const int MostResults = 50;

    private readonly string file;
    private readonly Records records;

    public LocalServices() : this(Folders.Below(Folders.Data, "records.json")) { }

    public LocalServices(string file)
    {
        this.file = file;
        records = Read(file);
    }

    public bool CanLogIn => false;
    public bool IsLoggedIn => false;
    public int LeaderboardIndexBase => 1;
    public bool SupportsLeaderboardPagination => true;

    public Task<bool> LogIn() => Task.FromResult(false);

    public float GetProgress(string achievementId) => records.Achievements.GetValueOrDefault(achievementId);

    public void ReportProgress(string achievementId, float progress)
    {
        progress = MathF.Min(progress, 1f);
        if (!(progress > GetProgress(achievementId))) return;
        records.Achievements[achievementId] = progress;
        Write();
    }

    public void ReportScore(string leaderboardId, long score, bool lowerIsBetter)
    {
        Result[] all = [.. ResultsOf(leaderboardId), new Result(score, DateTime.UtcNow)];
        records.Boards[leaderboardId] = [.. all.OrderBy(result => lowerIsBetter ? result.Score : -result.Score).Take(MostResults)];
        Write();
    }

    public Task<int> GetPlayerRank(string leaderboardId) => Task.FromResult(ResultsOf(leaderboardId).Length > 0 ? LeaderboardIndexBase : 0);

    public Task<LeaderboardPage> GetRanks(string leaderboardId, int firstRank, int count, CancellationToken token)
    {
        Result[] results = ResultsOf(leaderboardId);
        var entries = results.Select((result, index) => new LeaderboardEntry(index + LeaderboardIndexBase, null, result.Score, result.DateUtc));
        return Task.FromResult(new LeaderboardPage([.. entries.Skip(firstRank - LeaderboardIndexBase).Take(count)], results.Length));
    }

    public Task<LeaderboardPage> GetFriendRanks(string leaderboardId, CancellationToken token) =>
        Task.FromException<LeaderboardPage>(new NativePlatform.NotSupportedOnPlatformException());

    private Result[] ResultsOf(string leaderboardId) => records.Boards.GetValueOrDefault(leaderboardId) ?? [];

    private static Records Read(string file)
    {
        try
        {
            if (IOFile.Exists(file) && JsonConvert.DeserializeObject<Records>(IOFile.ReadAllText(file)) is { Achievements: not null, Boards: not null } read)
                return read;
        }
        catch (Exception error) when (error is JsonException or IOException or UnauthorizedAccessException) { Bug.Breadcrumb(error); }
        return new Records([], []);
    }

    // The game goes on without: the records stay in memory, and the next change tries again.
    private void Write()
    {
        try { Folders.WriteWhole(file, Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(records)), survivesPowerCuts: false); }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException) { Bug.Breadcrumb(error); }
    }

    private sealed record Records(Dictionary<string, float> Achievements, Dictionary<string, Result[]> Boards);

    private readonly record struct Result(long Score, DateTime DateUtc);
}
