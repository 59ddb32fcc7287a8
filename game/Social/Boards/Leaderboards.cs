/*
 * Runs the leaderboard screen for one game mode: it keeps a board for each level, the chosen
 * level, the first rank in view and the friends filter. Button presses arrive through
 * LeaderboardMenu.IListener, change that state and end in Request. Request cancels the one before
 * it, shows the spinner and starts the new one without waiting for it. The answer comes back
 * through ProcessRequestAndTryDisplayResults, which fills the rows, or through ShowingFailures,
 * which shows a message.
 */
using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using BoardShown = FOZ.Analytics.Events.Leaderboard;

namespace FOZ.Phases;

/// <summary>
/// The boards of one kind of event, venue by venue. Only the newest request may change the screen. Ends with
/// <see cref="Back"/>.
/// </summary>
public class Leaderboards : GameGlobalsPhase, LeaderboardMenu.IListener
{
    private const int PageSize = LeaderboardMenu.PageSize;

    private readonly GameMode gameMode;
    private readonly NativePlatform nativePlatform;
    private readonly LeaderboardMenu leaderboardMenu;
    /// <summary>
    /// Empty until ResetAll fills it. CurrentLeaderboard and Level read the selected item, so they
    /// need that to have happened.
    /// </summary>
    private SelectionList<(LevelInfo Level, Leaderboard Board)> parkLeaderboards = [];
    private bool viewingFriendsOnly;
    private int topFocusRank; // of the first row, counted from 0
    /// <summary>
    /// Belongs to the newest request. Cancelling it is what marks an older answer as out of date.
    /// </summary>
    private CancellationTokenSource? requestCancelSource;

    public Leaderboards(NativePlatform nativePlatform, GameMode gameMode, IPhaseOwner owner)
        : base(owner)
    {
        this.nativePlatform = nativePlatform;
        this.gameMode = gameMode;
        leaderboardMenu = new LeaderboardMenu(this, gameMode, isOnline: nativePlatform.Services.CanLogIn);
        leaderboardMenu.SetActive(true);
        // Comes last, since it writes to the menu and reads both fields set above.
        Refresh();
    }

    public enum GameMode
    {
        Freestyle,
        ObstacleCourse,
        MudDrag,
        Mudbogging,
    }

    public Leaderboard CurrentLeaderboard => parkLeaderboards.Selected.Board;
    public bool CanPageUp => topFocusRank >= 1 && nativePlatform.SupportsLeaderboardPagination;
    /// <summary>
    /// With a range of 100 and a page of 10, paging down works from tops 0 to 89. At 90 the page
    /// already reaches the end. A range of 10 or less allows no paging down.
    /// </summary>
    public bool CanPageDown =>
        topFocusRank < CurrentLeaderboard.LeaderboardMaxRange - PageSize
        && nativePlatform.SupportsLeaderboardPagination;

    private LevelInfo Level => parkLeaderboards.Selected.Level;

    /// <summary>
    /// The key joins the level's name and the mode in lower case, ending in "_muddrag" for MudDrag,
    /// so renaming either needs matching LeaderboardInfo keys.
    /// </summary>
    public static LeaderboardInfo ResolveLeaderboardInfo(LevelInfo level, GameMode gameMode) =>
        Info.ByKey<LeaderboardInfo>($"leaderboardinfo_{level.Name}_{gameMode.ToString().ToLowerInvariant()}");

    public static string ResolveBoardID(LevelInfo level, GameMode gameMode) =>
        ResolveLeaderboardInfo(level, gameMode).PlatformId?.Value ?? "";

    public override void OnShow() => leaderboardMenu.SetActive(true);

    public override void OnHide() => leaderboardMenu.SetActive(false);

    public override void OnDestroy()
    {
        // Comes before the menu is destroyed, so that an answer still on its way stops at its
        // token check instead of touching the menu.
        requestCancelSource?.Cancel();
        leaderboardMenu.Destroy();
    }

    /// <summary>
    /// Starts over with new boards, the first level and the filter off, then looks for the player's
    /// own rank.
    /// </summary>
    public void Refresh()
    {
        ResetAll();
        Request(SetFocusRangeOnPlayerAndRequestData);
    }

    public void CycleMap(bool forward)
    {
        parkLeaderboards.Move(reverse: !forward);
        // The old top belongs to another board, and Request uses it at once to set the paging
        // buttons. The friends filter stays as it is.
        topFocusRank = 0;
        ShowPark();
        Request(SetFocusRangeOnPlayerAndRequestData);
    }

    public void NextPage(bool reverse)
    {
        if (reverse ? !CanPageUp : !CanPageDown)
            return;
        // Paging up from 4 gives 0 rather than -6; paging down from 20 gives 30.
        topFocusRank = reverse
            ? Math.Max(topFocusRank - PageSize, 0)
            : Math.Min(topFocusRank + PageSize, CurrentLeaderboard.LeaderboardMaxRange);
        Request(ProcessRequestAndTryDisplayResults);
    }

    public void ToggleFriendsOnly()
    {
        topFocusRank = 0;
        viewingFriendsOnly = !viewingFriendsOnly;
        leaderboardMenu.SetViewingFriendsOnly(viewingFriendsOnly);
        // Skips the search for the player's rank, so the list for everyone starts at the top
        // again.
        Request(ProcessRequestAndTryDisplayResults);
    }

    Task LeaderboardMenu.IListener.Back()
    {
        End(new Back());
        return Task.CompletedTask;
    }

    private void ResetAll()
    {
        // The running request may still be using a board that is disposed of below.
        requestCancelSource?.Cancel();
        viewingFriendsOnly = false;
        topFocusRank = 0;
        foreach (var (_, board) in parkLeaderboards)
            board.Dispose();
        parkLeaderboards = new(
            Info.ByType<LevelInfo>()
                .Select(level => (level, new Leaderboard(ResolveBoardID(level, gameMode), nativePlatform))),
            0
        );
        // Stays blank while the player's rank is looked up, since the range to name is not known
        // yet.
        leaderboardMenu.SetLoadingTooltip("");
        leaderboardMenu.SetViewingFriendsOnly(false);
        ShowPark();
    }

    private void ShowPark()
    {
        leaderboardMenu.SetParkName(Level.Name);
        leaderboardMenu.SetParkPicture(Assets.Load<Sprite>(Level.Image));
    }

    private void Request(Func<CancellationToken, Task> request)
    {
        requestCancelSource?.Cancel();
        requestCancelSource = new CancellationTokenSource();
        leaderboardMenu.ShowElements(entriesVisible: false, loadingVisible: true, messageVisible: false);
        ShowPaging();
        // Not awaited, so the caller returns at once. Errors that ShowingFailures does not catch
        // end up in WrapErrors.
        AsyncErrorHandling.WrapErrors(ShowingFailures(request, requestCancelSource.Token));
    }

    private async Task ShowingFailures(Func<CancellationToken, Task> request, CancellationToken token)
    {
        try
        {
            await request(token);
        }
        catch (OperationCanceledException) { }
        catch (Exception error) when (MessageFor(error) is { } key)
        {
            // An old request can fail after a newer one has begun, and its message must not cover
            // the newer result.
            if (!token.IsCancellationRequested)
                ShowRequestError(key);
        }
    }

    /// <summary>
    /// Null means that there is no message for the error. The filter in ShowingFailures then lets
    /// it pass through.
    /// </summary>
    private static string? MessageFor(Exception error) =>
        error switch
        {
            TimeoutException => "leaderboards_request_time_out",
            NativePlatform.NotLoggedInException => "leaderboards_not_logged_in",
            NativePlatform.NotSupportedOnPlatformException => "leaderboards_platform_unavailable",
            _ => null,
        };

    private async Task SetFocusRangeOnPlayerAndRequestData(CancellationToken token)
    {
        int rank = await CurrentLeaderboard.GetPlayerRank();
        // GetPlayerRank takes no token, so this check keeps a late rank from moving the top of a
        // newer request.
        token.ThrowIfCancellationRequested();
        // Puts the player near the middle of the page: rank 23 gives a top of 18, and rank 3 gives
        // 0 rather than -2.
        topFocusRank = Math.Max(rank - PageSize / 2, 0);
        await ProcessRequestAndTryDisplayResults(token);
    }

    private async Task ProcessRequestAndTryDisplayResults(CancellationToken token)
    {
        leaderboardMenu.SetLoadingTooltip(
            viewingFriendsOnly ? "leaderboards_retrieving_ranks_friends" : RangeTooltip()
        );
        LeaderboardEntry[] entries = await (
            viewingFriendsOnly
                ? CurrentLeaderboard.GetFriendRanks(token)
                : CurrentLeaderboard.GetRanksInRange(topFocusRank, PageSize, token)
        );
        // Needed even though the token was passed on, in case the answer arrives despite the
        // cancellation.
        token.ThrowIfCancellationRequested();
        // Done again after Request did it, because the board's range may be different once the
        // answer is in.
        ShowPaging();
        if (entries.Length == 0)
        {
            ShowRequestError("leaderboards_ranks_empty");
            return;
        }
        leaderboardMenu.ShowElements(entriesVisible: true, loadingVisible: false, messageVisible: false);
        leaderboardMenu.UpdateBoardEntries(entries, ResolveLeaderboardInfo(Level, gameMode));
        Analytics.Raise(new BoardShown(gameMode.ToString(), Level.Key, "displaying_leaderboard"));
    }

    private LanguageKey RangeTooltip()
    {
        // With a top of 20 and an index base of 1, this names ranks 21 to 30, or 21 to 25 if the
        // range is 25. A range of 0 or less counts as unknown and cuts nothing off.
        int first = topFocusRank + nativePlatform.LeaderboardIndexBase,
            last = first + PageSize - 1,
            known = CurrentLeaderboard.LeaderboardMaxRange;
        return new LanguageKey("leaderboards_retrieving_ranks_range", first, known > 0 ? Math.Min(last, known) : last);
    }

    private void ShowPaging()
    {
        leaderboardMenu.EnablePageUp(CanPageUp);
        leaderboardMenu.EnablePageDown(CanPageDown);
    }

    private void ShowRequestError(string key)
    {
        leaderboardMenu.ShowElements(entriesVisible: false, loadingVisible: false, messageVisible: true);
        leaderboardMenu.SetBoardMessage(key);
        // Reports the message key in the place where a shown board reports
        // "displaying_leaderboard".
        Analytics.Raise(new BoardShown(gameMode.ToString(), Level.Key, key));
    }

    public sealed class Back : PhaseData;
}
