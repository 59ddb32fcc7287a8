/*
 * Runs the choice of a single event in two steps: the level browser first, then the carousel of
 * event kinds, with ShowCarousel swapping one for the other. Both menus report back through the
 * listener interfaces implemented here. Each move goes through GoTo, which saves the index in the
 * profile and has SelectLevel refill the browser. Picking a kind ends the phase with an event info
 * made from the current level, while going back from the browser ends it with Back. A locked level
 * leads to Buy, through the prompt or straight away when the cash is short, and the browser is
 * refreshed once the store has answered.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using Browser = FOZ.EventSelect<FOZ.SinglePlayerEventSelectUI>;
using EventTypes = FOZ.GameModeSelect.EventTypes;
using UnlockMethod = FOZ.LevelUnlockPassData.UnlockMethod;

namespace FOZ.Phases;

/// <summary>
/// The player picks a venue, then a kind of event. Ends with the record of that event, or with <see cref="Back"/>.
/// </summary>
public class EventSelectSingle
    : GaragePhase,
        LevelSelect.IListener,
        GameModeSelect.IListener,
        PurchaseLevelUnlockConfirm.IListener
{
    /// <summary>
    /// Each kind offered here has its own handler among the GameModeSelect.IListener methods below.
    /// A kind added here needs one too, or choosing it could not end the phase.
    /// </summary>
    private const EventTypes Offered =
        EventTypes.Freestyle | EventTypes.Drag | EventTypes.QuarterMile | EventTypes.MudBogging | EventTypes.Practice;

    protected readonly LevelSelect levelSelect;
    protected readonly GameModeSelect gameModeSelect;
    private readonly LevelInfo[] levels;
    /// <summary>
    /// Stays within the bounds of levels: the constructor clamps the saved value and GoTo loops
    /// each new one.
    /// </summary>
    private int levelIndex;
    /// <summary>
    /// Null unless a prompt is open. OnHide and OnShow rely on this to put an open prompt away and
    /// bring the same one back.
    /// </summary>
    private PurchaseLevelUnlockConfirm? unlockPrompt;
    /// <summary>
    /// Set by Unlock before the prompt is created, so it is not null by the time the prompt can
    /// report Buy.
    /// </summary>
    private LevelUnlockPassData? unlockPass;

    public EventSelectSingle(IEnumerable<LevelInfo> levels, IPhaseData data, IPhaseOwner owner)
        : base(data, owner)
    {
        this.levels = [.. levels];
        levelSelect = new LevelSelect(this.levels.Length, this);
        gameModeSelect = new GameModeSelect(Offered, this);
        // Done without animation, so the carousel already stands at the kind chosen last time when
        // it first appears.
        gameModeSelect.SetScrollPosition(profile.LastEventTypeIndex, immediate: true);
        // A saved index can be too high if there are fewer levels now: 9 with 8 levels becomes 7.
        // The list must not be empty, because the upper bound would then be -1 and Math.Clamp
        // throws.
        levelIndex = Math.Clamp(profile.LastLevelIndex, 0, this.levels.Length - 1);
        AddBelts();
        levelSelect.SetActive(true);
        // Fills the browser without GoTo, so a clamped index is not written to the profile until
        // the player moves.
        SelectLevel(Level);
    }

    private LevelInfo Level => levels[levelIndex];

    public override void OnShow()
    {
        // Coming back starts at the browser again, even if the carousel was open when the phase
        // was hidden.
        ShowCarousel(false);
        if (unlockPrompt != null)
            unlockPrompt.Show();
    }

    public override void OnHide()
    {
        levelSelect.SetActive(false);
        gameModeSelect.SetActive(false);
        if (unlockPrompt != null)
            unlockPrompt.Hide();
    }

    public override void OnDestroy()
    {
        // Read while the carousel still exists, as it is destroyed further down.
        if (gameModeSelect != null)
            profile.LastEventTypeIndex = gameModeSelect.SelectedIndex;
        base.OnDestroy();
        levelSelect.Destroy();
        gameModeSelect?.Destroy();
        unlockPrompt?.Destroy();
    }

    Task Browser.IListener.Back()
    {
        OnBack();
        End(new Back());
        return Task.CompletedTask;
    }

    void Browser.IListener.Left()
    {
        // The move comes before the hook, so an override of OnLeft finds the new level already
        // shown. OnBack is the other way round and runs before the phase ends.
        GoTo(levelIndex - 1);
        OnLeft();
    }

    void Browser.IListener.Right()
    {
        GoTo(levelIndex + 1);
        OnRight();
    }

    void Browser.IListener.Select()
    {
        ShowCarousel(true);
        OnSelect();
    }

    void LevelSelect.IListener.SelectLevel(int level) => GoTo(level);

    void LevelSelect.IListener.Unlock()
    {
        unlockPass = PassFor(Level);
        // Cash equal to the price is enough to get the prompt: with a price of 500, 499 goes
        // straight to the store and 500 asks first.
        if (profile.Cash < unlockPass.Price)
        {
            AsyncErrorHandling.WrapErrors(Buy(unlockPass)); // the store says what is missing
            return;
        }
        if (unlockPrompt == null)
            unlockPrompt = new PurchaseLevelUnlockConfirm(unlockPass.Price, this, profile.IsSubbed);
        unlockPrompt.Show();
    }

    void PurchaseLevelUnlockConfirm.IListener.Cancel() => ClosePrompt();

    void PurchaseLevelUnlockConfirm.IListener.Buy() => AsyncErrorHandling.WrapErrors(Buy(unlockPass!));

    Task GameModeSelect.IListener.Back()
    {
        // Leaves only the carousel. The phase goes on in the browser with the same level.
        ShowCarousel(false);
        return Task.CompletedTask;
    }

    void GameModeSelect.IListener.Left() => Scroll(gameModeSelect.ScrollLeft);

    void GameModeSelect.IListener.Right() => Scroll(gameModeSelect.ScrollRight);

    void GameModeSelect.IListener.QuarterMileSelected() => End(Level.ToSingleEventInfo<QuarterMileEventInfo>());

    void GameModeSelect.IListener.DragSelected() => End(Level.ToSingleEventInfo<DragEventInfo>());

    void GameModeSelect.IListener.FreestyleSelected() => End(Level.ToSingleEventInfo<FreestyleEventInfo>());

    void GameModeSelect.IListener.MudBoggingSelected() => End(Level.ToSingleEventInfo<MudBoggingEventInfo>());

    void GameModeSelect.IListener.PracticeSelected() => End(Level.ToSingleEventInfo<PracticeEventInfo>());

    // These tell the tutorial what the player does in the level browser.
    protected virtual void OnSelect() { }

    protected virtual void OnRight() { }

    protected virtual void OnLeft() { }

    protected virtual void OnBack() { }

    /// <summary>
    /// First throws if no pass info belongs to the level, so each level that can be locked needs
    /// one.
    /// </summary>
    private static LevelUnlockPassData PassFor(LevelInfo level) =>
        new(Info.ByType<LevelUnlockPassInfo>().First(pass => pass.GetLevelInfo().Equals(level)), UnlockMethod.Purchase);

    // A championship that was never finished has no sponsor, even while its reward equals the best one.
    private void AddBelts()
    {
        // A belt is active when its reward equals the highest and the championship has a score. If
        // two finished ones tie, both are marked and the later one ends up in the sponsor line,
        // since each active belt overwrites it. Call this once per browser: belts are only ever
        // added, so a second call would double them.
        int highest = profile.GetHighestSponsorReward();
        foreach (CareerInfo career in Info.ByType<CareerInfo>().Where(career => career.IsChampionship))
        {
            int reward = profile.GetSponsorRewardFor(career);
            levelSelect.AddCareerBelt(
                career,
                profile.HighScores.GetBestRank(career),
                reward,
                reward == highest && profile.HighScores.HasScore(career)
            );
        }
    }

    private void GoTo(int index)
    {
        // Left on the first level passes -1 and Right on the last passes the length, and Loop
        // brings both back into the array. Field and profile are set together, before the refresh
        // that reads the field.
        profile.LastLevelIndex = levelIndex = index.Loop(levels.Length);
        SelectLevel(Level);
    }

    /// <summary>
    /// Refills all that depends on the level. Set levelIndex first, because the neighbours and the
    /// selected dot are taken from the field and not from the parameter.
    /// </summary>
    private void SelectLevel(LevelInfo level)
    {
        bool isUnlocked = profile.IsLevelUnlocked(level);
        var freestyle = level.ToSingleEventInfo<FreestyleEventInfo>();
        levelSelect.SetSubscriptionPass(profile.GetLevelUnlocks(level).Contains(UnlockMethod.Subscription));
        // The reward for first place, doubled for subscribers: 1000 is shown as 2000.
        levelSelect.SetPlacePrize(freestyle.GetReward(0).Value * (profile.IsSubbed ? 2 : 1));
        // AddScore only appends rows, so those of the previous level have to go first.
        levelSelect.ClearScores();
        AddScore<DragBracketResult>(level.ToSingleEventInfo<DragEventInfo>(), "gamemode_obstaclecourse");
        AddScore<DragBracketResult>(level.ToSingleEventInfo<QuarterMileEventInfo>(), "gamemode_muddrag");
        AddScore<FreestyleScore>(freestyle, "gamemode_freestyle");
        AddScore<MudBoggingScore>(level.ToSingleEventInfo<MudBoggingEventInfo>(), "gamemode_mudbogging");
        levelSelect.SetWins(profile.HighScores.GetWins(level));
        levelSelect.SetLosses(profile.HighScores.GetLosses(level));
        levelSelect.Lock(!isUnlocked);
        levelSelect.SetEventImages(level);
        // Prepares the venues one step to either side, as those are what the arrows lead to. At
        // index 0 of 8 these are 1 and 7.
        foreach (int neighbour in (ReadOnlySpan<int>)[levelIndex + 1, levelIndex - 1])
            ReadAhead.Venue(levels[neighbour.Loop(levels.Length)]);
        levelSelect.SetSelectedIndex(levelIndex);
        levelSelect.EnableSelect(isUnlocked);
        // The pass is looked up only for a locked level, so an unlocked one works without any pass
        // info.
        levelSelect.EnableUnlock(!isUnlocked, isUnlocked ? 0 : PassFor(level).Price, interactable: true);
    }

    private void AddScore<TScore>(EventInfo info, string modeKey)
        where TScore : IEventScore, new() =>
        levelSelect.AddScore(
            profile.HighScores.GetBestScoreFormatted<TScore>(info),
            modeKey,
            profile.HighScores.GetBestRank(info)
        );

    private void ShowCarousel(bool isShown)
    {
        gameModeSelect.SetActive(isShown);
        levelSelect.SetActive(!isShown);
    }

    private void Scroll(Action step)
    {
        // The step must run first, as the index saved next is the one it leads to.
        step();
        profile.LastEventTypeIndex = gameModeSelect.SelectedIndex;
    }

    private void ClosePrompt()
    {
        // Does nothing without a prompt, as when Unlock buys directly. Clearing the field makes
        // the next Unlock build a new prompt with the price of its own level.
        unlockPrompt?.Destroy();
        unlockPrompt = null;
    }

    private async Task Buy(LevelUnlockPassData pass)
    {
        // Closed before the wait, so the prompt can't be answered again while the store is busy.
        ClosePrompt();
        if (await Store.Purchase(pass))
            OnTransactionSuccess(pass);
        else
            OnTransactionFailed(pass);
        // Runs after success and failure alike, and after the handler above, so that the lock
        // state read here takes in its changes. Level is read after the wait, so this shows the
        // level selected by then, which need not be the one bought.
        if (levelSelect != null)
            SelectLevel(Level);
        Achievements.CheckWellTravelled(profile);
    }

    public sealed class Back : PhaseData;
}
