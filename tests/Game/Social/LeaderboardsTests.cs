using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class LeaderboardsTests : GameTest, INativeServices, IPhaseOwner
{
    /// <summary>
    /// Holds one open query for each rank that was asked for, in the order of asking, so a test
    /// picks the one to answer by its index.
    /// </summary>
    private readonly List<TaskCompletionSource<int>> rankQueries = [];
    /// <summary>
    /// Records which board and first rank each page request named, which shows the rank answers
    /// that were acted on.
    /// </summary>
    private readonly List<(string Board, int FirstRank)> pageQueries = [];

    bool INativeServices.CanLogIn => true;
    bool INativeServices.IsLoggedIn => true;
    int INativeServices.LeaderboardIndexBase => 1;
    bool INativeServices.SupportsLeaderboardPagination => true;

    [Fact]
    public void AFailedRankQueryShowsItsErrorMessage()
    {
        Open();
        rankQueries[0].SetException(new NativePlatform.NotLoggedInException());
        EngineLoop.Advance(0.1f);
        var screen = SceneObject.FindFirst<LeaderboardMenuUI>()!;
        // The loading sign has to go as well, or the message would stand beside a wait that never
        // ends.
        Assert.Equal(
            (false, Language.GetTranslation("leaderboards_not_logged_in")),
            (screen.loading.SceneObject.Active, screen.message.Text)
        );
    }

    [Fact]
    public void ALateRankDoesNotAffectAnotherVenueOrAClosedScreen()
    {
        // Opening asks for the rank at the first venue as query 0, and CycleMap asks for the
        // second venue as query 1.
        Leaderboards phase = Open();
        phase.CycleMap(forward: true);
        // The answers arrive in reverse: the venue on screen gets its rank first, then the one
        // already left gets 500, which must not load a page.
        rankQueries[1].SetResult(12);
        rankQueries[0].SetResult(500);
        EngineLoop.Advance(0.1f);
        // Refresh raises query 2, and the phase ends before its answer comes, so rank 3 must not
        // load a page either.
        phase.Refresh();
        phase.End();
        rankQueries[2].SetResult(3);
        EngineLoop.Advance(0.1f);
        // Only query 1 leads to a page. It starts four ranks above the player, so rank 12 gives 8.
        Assert.Equal(
            [(Leaderboards.ResolveBoardID(Info.ByType<LevelInfo>().ElementAt(1), Leaderboards.GameMode.Freestyle), 8)],
            pageQueries
        );
    }

    [Fact]
    public void TheLeaderboardOpensAtThePlayerAndPagesThroughAllRanks()
    {
        _ = new Leaderboards(new NativePlatform(new FullBoard()), Leaderboards.GameMode.Freestyle, this);
        var screen = SceneObject.FindFirst<LeaderboardMenuUI>()!;
        LevelInfo[] venues = [.. Info.ByType<LevelInfo>()];
        // The player is twelfth, so the page of ten runs from 8 to 17. Driver 8 has 50,000 - 8 *
        // 1000 = 42,000 points.
        Assert.Equal("8 Driver 8 42,000 to 17 Driver 17 33,000, up, down; Friends", Read());
        // Ten ranks up from 8 would be -2, so the page is held at 1 and the up button goes away.
        Assert.Equal("1 Driver 1 49,000 to 10 Driver 10 40,000, down; Friends", Press(screen.pageUpButton));
        Assert.Equal(
            [Awards.MetalOf(0), Awards.MetalOf(1), Awards.MetalOf(2)],
            screen.rows.Where(static row => row.Trophy.Enabled).Select(static row => row.Trophy.Color)
        );
        Assert.Equal("11 Driver 11 39,000 to 20 Driver 20 30,000, up, down; Friends", Press(screen.pageDownButton));
        // The last page has only the three drivers that remain of 23, and no button to go further
        // down.
        Assert.Equal("21 Driver 21 29,000 to 23 Driver 23 27,000, up; Friends", Press(screen.pageDownButton));
        // The caption names the view that a press leads to, so it reads Everyone while the friends
        // are shown.
        Assert.Matches("^4 Ann 46,000 to 19 Bob 31,000.*; Everyone$", Press(screen.friendsButton));
        // Leaving the friends view starts at rank 1, while a refresh goes back to the player's
        // page.
        Assert.Equal("1 Driver 1 49,000 to 10 Driver 10 40,000, down; Friends", Press(screen.friendsButton));
        Assert.Equal("8 Driver 8 42,000 to 17 Driver 17 33,000, up, down; Friends", Press(screen.refreshButton));

        Press(screen.rightButton);
        Assert.Equal((venues[1].Name, venues[1].Name), (screen.parkName.Text, screen.parkPicture.Sprite!.Name));
        // The first press returns to the first venue, and the second wraps round to the last one.
        Press(screen.leftButton);
        Press(screen.leftButton);
        Assert.Equal((venues[^1].Name, venues[^1].Name), (screen.parkName.Text, screen.parkPicture.Sprite!.Name));

        string Press(ButtonExtended button)
        {
            button.Clicked!();
            return Read();
        }

        // Sums up the screen in one line: the first and last visible row, the paging buttons that
        // are active, and the caption of the friends button. It needs at least one visible row, as
        // an empty list would throw at the first index.
        string Read()
        {
            EngineLoop.Advance(0.1f);
            string[] rows =
            [
                .. screen
                    .rows.Where(static row => row.Rect.SceneObject.Active)
                    .Select(static row => $"{row.Rank.Text} {row.Name.Text} {row.Score.Text}"),
            ];
            return $"{rows[0]} to {rows[^1]}"
                + (screen.pageUpButton.SceneObject.Active ? ", up" : "")
                + (screen.pageDownButton.SceneObject.Active ? ", down" : "")
                + $"; {screen.friendsButton.Caption().Text}";
        }
    }

    [Fact]
    public void EachCardOpensTheBoardsOfItsOwnEvents()
    {
        var choice = new LeaderboardGamemodeSelection(
            new NativePlatform(new FullBoard()),
            ScreenTemplate.Nobody<LeaderboardGamemodeSelection.IListener>(),
            this
        );
        Action[] cards =
        [
            choice.FreestyleSelected,
            choice.DragSelected,
            choice.QuarterMileSelected,
            choice.MudBoggingSelected,
        ];
        Assert.Equal(["Freestyle", "Drag race", "Quarter mile", "Mud bogging"], cards.Select(Open));

        // Each board is ended before the next card is pressed, so that FindFirst meets the screen
        // of the card under test.
        static string Open(Action card)
        {
            card();
            string title = SceneObject.FindFirst<LeaderboardMenuUI>()!.title.Text;
            Phase.GetActivePhase()!.End(new Leaderboards.Back());
            EngineLoop.Advance(0.1f);
            return title;
        }
    }

    Task<int> INativeServices.GetPlayerRank(string leaderboardId)
    {
        rankQueries.Add(new TaskCompletionSource<int>());
        return rankQueries[^1].Task;
    }

    /// <summary>
    /// Answers with an empty page at once, since the tests that use this service only look at what
    /// was asked for.
    /// </summary>
    Task<LeaderboardPage> INativeServices.GetRanks(
        string leaderboardId,
        int firstRank,
        int count,
        CancellationToken token
    )
    {
        pageQueries.Add((leaderboardId, firstRank));
        return Task.FromResult(new LeaderboardPage([], 0));
    }

    /// <summary>
    /// Throws, so a test that reached the friends view with this service would fail.
    /// </summary>
    Task<LeaderboardPage> INativeServices.GetFriendRanks(string leaderboardId, CancellationToken token) =>
        throw new NotSupportedException();

    Task<bool> INativeServices.LogIn() => Task.FromResult(true);

    float INativeServices.GetProgress(string achievementId) => 0f;

    void INativeServices.ReportProgress(string achievementId, float progress) { }

    void INativeServices.ReportScore(string leaderboardId, long score, bool lowerIsBetter) { }

    void IPhaseOwner.OnEnd(IPhase sender, IData data) { }

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    private Leaderboards Open() => new(new NativePlatform(this), Leaderboards.GameMode.Freestyle, this);

    /// <summary>Twenty-three drivers, of whom the player is the twelfth and two are friends.</summary>
    private sealed class FullBoard : INativeServices
    {
        private const int Drivers = 23;

        public bool CanLogIn => true;
        public bool IsLoggedIn => true;
        public int LeaderboardIndexBase => 1;
        public bool SupportsLeaderboardPagination => true;

        public Task<bool> LogIn() => Task.FromResult(true);

        public void ReportProgress(string achievementId, float progress) { }

        public float GetProgress(string achievementId) => 0f;

        public void ReportScore(string leaderboardId, long score, bool lowerIsBetter) { }

        /// <summary>
        /// Twelfth of 23 leaves ranks to page to both above and below the opening page.
        /// </summary>
        public Task<int> GetPlayerRank(string leaderboardId) => Task.FromResult(12);

        /// <summary>
        /// Ranks count from 1, hence the skip of firstRank - 1: a first rank of 8 and a count of 10
        /// give 8 to 17. Near the end fewer rows come back, while the total stays at 23.
        /// </summary>
        public Task<LeaderboardPage> GetRanks(
            string leaderboardId,
            int firstRank,
            int count,
            CancellationToken token
        ) =>
            Task.FromResult(
                new LeaderboardPage(
                    [
                        .. Enumerable
                            .Range(1, Drivers)
                            .Skip(firstRank - 1)
                            .Take(count)
                            .Select(static rank => Of(rank, $"Driver {rank}")),
                    ],
                    Drivers
                )
            );

        public Task<LeaderboardPage> GetFriendRanks(string leaderboardId, CancellationToken token) =>
            Task.FromResult(new LeaderboardPage([Of(4, "Ann"), Of(19, "Bob")], Drivers));

        /// <summary>
        /// The score falls by 1000 with each rank, so a row shows by its score whether it stands in
        /// the right place.
        /// </summary>
        private static LeaderboardEntry Of(int rank, string name) => new(rank, name, 50_000 - 1000 * rank, default);
    }
}
