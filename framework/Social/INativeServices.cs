using System.Threading;
using System.Threading.Tasks;

namespace JUXFramework;

/// <summary>The implementation behind <see cref="NativePlatform"/> on one platform.</summary>
public interface INativeServices
{
    /// <summary>False where there are no accounts; then nothing needs one.</summary>
    bool CanLogIn { get; }
    bool IsLoggedIn { get; }
    int LeaderboardIndexBase { get; }
    bool SupportsLeaderboardPagination { get; }

    Task<bool> LogIn();

    /// <param name="progress">From 0 to 1. Less than was reported before changes nothing.</param>
    void ReportProgress(string achievementId, float progress);
    float GetProgress(string achievementId);

    void ReportScore(string leaderboardId, long score, bool lowerIsBetter);

    /// <summary>The player's rank; 0 if they are not on the board.</summary>
    Task<int> GetPlayerRank(string leaderboardId);

    /// <param name="firstRank">Counted from <see cref="LeaderboardIndexBase"/>.</param>
    Task<LeaderboardPage> GetRanks(string leaderboardId, int firstRank, int count, CancellationToken token);
    Task<LeaderboardPage> GetFriendRanks(string leaderboardId, CancellationToken token);
}
