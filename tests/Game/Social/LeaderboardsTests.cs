using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Game;

public sealed class LeaderboardsTests : GameTest, INativeServices, IPhaseOwner
{
    private readonly List<TaskCompletionSource<int>> rankQueries = [];
    private readonly List<(string Board, int FirstRank)> pageQueries = [];

    bool INativeServices.CanLogIn => true;
    bool INativeServices.IsLoggedIn => true;
    int INativeServices.LeaderboardIndexBase => 1;
    bool INativeServices.SupportsLeaderboardPagination => true;

    [Fact]
    public void AFailedRankQueryEndsTheWaitWithItsMessage()
    {
        Open();
        rankQueries[0].SetException(new NativePlatform.NotLoggedInException());
        EngineLoop.Advance(0.1f);
        var screen = SceneObject.FindFirst<LeaderboardMenuUI>()!;
        Assert.Equal((false, Language.GetTranslation("leaderboards_not_logged_in")), (screen.loading.SceneObject.Active, screen.message.Text));
    }

    [Fact]
    public void ALateRankMovesNeitherAnotherVenueNorAClosedScreen()
    {
        Leaderboards phase = Open();
        phase.CycleMap(forward: true);
        rankQueries[1].SetResult(12);
        rankQueries[0].SetResult(500);
        EngineLoop.Advance(0.1f);
        phase.Refresh();
        phase.End();
        rankQueries[2].SetResult(3);
        EngineLoop.Advance(0.1f);
        Assert.Equal([(Leaderboards.ResolveBoardID(Info.ByType<LevelInfo>().ElementAt(1), Leaderboards.GameMode.Freestyle), 8)], pageQueries);
    }

    Task<int> INativeServices.GetPlayerRank(string leaderboardId)
    {
        rankQueries.Add(new TaskCompletionSource<int>());
        return rankQueries[^1].Task;
    }

    Task<LeaderboardPage> INativeServices.GetRanks(string leaderboardId, int firstRank, int count, CancellationToken token)
    {
        pageQueries.Add((leaderboardId, firstRank));
        return Task.FromResult(new LeaderboardPage([], 0));
    }

    Task<LeaderboardPage> INativeServices.GetFriendRanks(string leaderboardId, CancellationToken token) => throw new NotSupportedException();
    Task<bool> INativeServices.LogIn() => Task.FromResult(true);
    float INativeServices.GetProgress(string achievementId) => 0f;
    void INativeServices.ReportProgress(string achievementId, float progress) { }
    void INativeServices.ReportScore(string leaderboardId, long score, bool lowerIsBetter) { }
    void IPhaseOwner.OnEnd(IPhase sender, IData data) { }
    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    private Leaderboards Open() => new(new NativePlatform(this), Leaderboards.GameMode.Freestyle, this);
}
