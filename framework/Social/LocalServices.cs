using System;
using System.Collections.Generic;
using System.Linq;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// Game services without a server or an account: achievements and the player's own best results, in a file of the data
/// folder.
/// </summary>
public sealed class LocalServices : INativeServices
{
    private const int MostResults = 50;

    // Set in the preferences once there has been a file, so that its absence means a loss.
    private const string KnownKey = "HAS_RECORDS";

    private readonly JsonFile<Records> file = new(FilePath, () => new Records([], []), IsWhole);

    public LocalServices()
    {
        IsMissing = !System.IO.File.Exists(FilePath) && Preferences.Has(KnownKey);
        file.Read();
        if (!IsEmpty)
            Preferences.Set(KnownKey, 1);
    }

    /// <summary>Where the damaged file has been put, if it was damaged.</summary>
    public string? DamagedCopy => file.DamagedCopy;

    /// <summary>The file's path, if new achievements and results can't be saved to it at the moment.</summary>
    public string? FileOutOfReach => file.IsOutOfReach ? FilePath : null;

    /// <summary>Whether the file of earlier runs was gone when the game started.</summary>
    public bool IsMissing { get; }

    public bool CanLogIn => false;
    public bool IsLoggedIn => false;
    public int LeaderboardIndexBase => 1;
    public bool SupportsLeaderboardPagination => true;

    private static string FilePath => Folders.Below(Folders.Data, "records.json");
    private bool IsEmpty => file.Content is { Achievements.Count: 0, Boards.Count: 0 };

    public Task<bool> LogIn() => Task.FromResult(false);

    public float GetProgress(string achievementId) => GetProgress(file.Content, achievementId);

    public void ReportProgress(string achievementId, float progress)
    {
        if (MathF.Min(progress, 1f) > GetProgress(achievementId))
            Change(records => Raise(records, achievementId, progress));
    }

    public void ReportScore(string leaderboardId, long score, bool lowerIsBetter)
    {
        var added = new Result(score, DateTime.UtcNow);
        Change(records =>
            records.Boards[leaderboardId] = Rank(ResultsOf(records, leaderboardId).Append(added), lowerIsBetter)
        );
    }

    public Task<int> GetPlayerRank(string leaderboardId) =>
        Task.FromResult(ResultsOf(file.Content, leaderboardId).Length > 0 ? LeaderboardIndexBase : 0);

    public Task<LeaderboardPage> GetRanks(string leaderboardId, int firstRank, int count, CancellationToken token)
    {
        Result[] results = ResultsOf(file.Content, leaderboardId);
        var entries = results.Select(
            (result, index) => new LeaderboardEntry(index + LeaderboardIndexBase, null, result.Score, result.DateUtc)
        );
        return Task.FromResult(
            new LeaderboardPage([.. entries.Skip(firstRank - LeaderboardIndexBase).Take(count)], results.Length)
        );
    }

    public Task<LeaderboardPage> GetFriendRanks(string leaderboardId, CancellationToken token) =>
        Task.FromException<LeaderboardPage>(new NativePlatform.NotSupportedOnPlatformException());

    /// <summary>Called when the player knows of the loss, so that they aren't told again.</summary>
    public void AcceptLoss()
    {
        if (IsEmpty)
            Preferences.Remove(KnownKey);
    }

    /// <summary>All achievements and results, for a backup.</summary>
    public byte[] Export() => IsEmpty ? [] : Encoding.UTF8.GetBytes(JsonConvert.SerializeObject(file.Content));

    /// <summary>Adds what a backup has and the player lacks. It takes nothing away from them.</summary>
    /// <param name="lowerIsBetter">Whether lower scores are better on the board with this id.</param>
    /// <exception cref="JsonException">The backup is damaged.</exception>
    public void Add(byte[] exported, Func<string, bool> lowerIsBetter)
    {
        var added = JsonConvert.DeserializeObject<Records>(Encoding.UTF8.GetString(exported));
        if (added is null || !IsWhole(added))
            throw new JsonException("Part of the data is missing.");
        Change(records =>
        {
            foreach (var (id, progress) in added.Achievements)
                Raise(records, id, progress);
            foreach (string id in added.Boards.Keys)
                records.Boards[id] = Rank(ResultsOf(records, id).Union(ResultsOf(added, id)), lowerIsBetter(id));
        });
    }

    private void Change(Action<Records> change)
    {
        file.Change(change);
        Preferences.Set(KnownKey, 1);
    }

    private static bool IsWhole(Records read) => read is { Achievements: not null, Boards: not null };

    private static void Raise(Records records, string achievementId, float progress)
    {
        if (progress > GetProgress(records, achievementId))
            records.Achievements[achievementId] = MathF.Min(progress, 1f);
    }

    private static Result[] Rank(IEnumerable<Result> results, bool lowerIsBetter) =>
        [.. results.OrderBy(result => lowerIsBetter ? result.Score : -result.Score).Take(MostResults)];

    private static float GetProgress(Records records, string achievementId) =>
        records.Achievements.GetValueOrDefault(achievementId);

    private static Result[] ResultsOf(Records records, string leaderboardId) =>
        records.Boards.GetValueOrDefault(leaderboardId) ?? [];

    private sealed record Records(Dictionary<string, float> Achievements, Dictionary<string, Result[]> Boards);

    private readonly record struct Result(long Score, DateTime DateUtc);
}
