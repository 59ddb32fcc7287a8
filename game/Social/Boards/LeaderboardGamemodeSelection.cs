/*
 * Offers four kinds of event and opens the boards of the chosen one. A choice in GameModeSelect
 * comes back through one of the Selected methods to OpenBoards, which tells the listener and
 * starts a Leaderboards phase with this phase as its owner. When that phase ends, OnEnd reports it
 * as OnCloseLeaderboard, so the listener sees opening and closing as a pair.
 */
using System;
using System.Threading.Tasks;
using JUXFramework;
using EventTypes = FOZ.GameModeSelect.EventTypes;

namespace FOZ.Phases;

/// <summary>The player picks the kind of event whose boards to see. Ends with <see cref="Back"/>.</summary>
public class LeaderboardGamemodeSelection : GameGlobalsPhase, GameModeSelect.IListener
{
    private readonly GameModeSelect gameModeSelect;
    private readonly NativePlatform nativePlatform;
    private readonly IListener listener;

    public LeaderboardGamemodeSelection(NativePlatform nativePlatform, IListener listener, IPhaseOwner owner)
        : base(owner)
    {
        this.nativePlatform = nativePlatform;
        this.listener = listener;
        gameModeSelect = new GameModeSelect(
            EventTypes.Freestyle | EventTypes.Drag | EventTypes.QuarterMile | EventTypes.MudBogging,
            this
        );
        gameModeSelect.SetTitle("leaderboards_title");
        gameModeSelect.SetActive(true);
    }

    public interface IListener
    {
        void Back();
        void OnOpenLeaderboard();
        void OnCloseLeaderboard();
    }

    public override void OnShow() => gameModeSelect.SetActive(true);

    public override void OnHide() => gameModeSelect.SetActive(false);

    public override void OnDestroy() => gameModeSelect.Destroy();

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (sender is Leaderboards)
            listener.OnCloseLeaderboard();
    }

    public void Left() => gameModeSelect.ScrollLeft();

    public void Right() => gameModeSelect.ScrollRight();

    public void FreestyleSelected() => OpenBoards(Leaderboards.GameMode.Freestyle);

    /// <summary>
    /// The two enums use different names: Drag opens ObstacleCourse, and QuarterMile below opens
    /// MudDrag. Pairing them by similar names would show the wrong board.
    /// </summary>
    public void DragSelected() => OpenBoards(Leaderboards.GameMode.ObstacleCourse);

    public void QuarterMileSelected() => OpenBoards(Leaderboards.GameMode.MudDrag);

    public void MudBoggingSelected() => OpenBoards(Leaderboards.GameMode.Mudbogging);

    public void PracticeSelected() => throw new NotImplementedException("Practice has no leaderboard.");

    /// <summary>
    /// Implemented explicitly because the nested class Back already takes that name in this class.
    /// </summary>
    Task GameModeSelect.IListener.Back()
    {
        listener.Back();
        End(new Back());
        return Task.CompletedTask;
    }

    private void OpenBoards(Leaderboards.GameMode gameMode)
    {
        // The listener hears of it first, because the Leaderboards constructor already shows its
        // menu and sends its first request.
        listener.OnOpenLeaderboard();
        _ = new Leaderboards(nativePlatform, gameMode, this);
    }

    public sealed class Back : PhaseData;
}
