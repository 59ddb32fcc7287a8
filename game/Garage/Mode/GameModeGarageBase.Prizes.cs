/*
 * Covers the present phase's menus with a crate or leaderboard phase, and learns through listener
 * calls when that phase ends. Covering leaves the stored menu state alone, so the closing methods
 * can restore what the present phase had set. Leaderboards have two levels: the selection, and a
 * board opened from it.
 */
using FOZ.Phases;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

// The crates and the leaderboards, which the top bar opens over the present phase.
public abstract partial class GameModeGarageBase
    : MysteryBoxInfo.IListener,
        MysteryBoxes.IListener,
        LeaderboardGamemodeSelection.IListener
{
    public void OpenMysteryBox() => OpenMysteryBoxInfoPhase();

    public void OpenLeaderboards() => OpenLeaderboardSelectionPhase();

    /// <summary>The crate's phase saves the prize itself.</summary>
    public void OnRewardAquired(IReward reward) => RefreshCrateCount();

    void MysteryBoxInfo.IListener.OnClose() => CloseMysteryBoxInfoPhase();

    void LeaderboardGamemodeSelection.IListener.Back() => CloseLeaderboardSelectionPhase();

    void LeaderboardGamemodeSelection.IListener.OnOpenLeaderboard() => OnOpenLeaderboardsPhase();

    void LeaderboardGamemodeSelection.IListener.OnCloseLeaderboard() => OnCloseLeaderboardsPhase();

    protected virtual void OpenMysteryBoxInfoPhase()
    {
        CoverMenus(GarageMenu.Wallet | GarageMenu.StillCamera);
        // An empty slot ends the test at once, so Selected! is read only with a truck in view.
        bool canApplyDecals =
            CurrentTruck != null
            && CurrentTruck.GetTruckBodyMeshFilters().Length > 0
            && profile.Trucks.Selected!.Info.Customizable;
        _ = new MysteryBoxInfo(
            mysteryBoxTimedRefresh,
            canApplyDecals,
            Global,
            this,
            this,
            this,
            owner: phase!,
            gamemodeOwner: this
        );
    }

    protected virtual void CloseMysteryBoxInfoPhase()
    {
        // Close destroys the top bar and wallet that the calls below would change, so nothing is
        // restored once the mode is closed.
        if (State == GameModeState.Closed)
            return;
        ResetPreviousMenuState();
        RefreshCrateCount();
    }

    protected virtual void OpenLeaderboardSelectionPhase()
    {
        CoverMenus(GarageMenu.None);
        _ = new LeaderboardGamemodeSelection(Context.Current.Get<NativePlatform>(), this, phase!);
    }

    protected virtual void CloseLeaderboardSelectionPhase() => ResetPreviousMenuState();

    protected virtual void OnOpenLeaderboardsPhase() => CoverMenus(GarageMenu.StillCamera);

    /// <summary>
    /// Returns to the selection, not to the present phase; the stored menus wait for its Back.
    /// </summary>
    protected virtual void OnCloseLeaderboardsPhase() => CoverMenus(GarageMenu.None);
}
