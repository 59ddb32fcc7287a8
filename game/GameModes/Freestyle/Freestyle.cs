/*
 * Runs a freestyle round: tricks raise the score, the place on the display and the bonus meter.
 * Trick callbacks feed the meter, and OnRunning compares it with its threshold, adds or removes
 * the extra seconds, starts the countdown sound and drains the meter. bonusTimeSince tells whether
 * the extra seconds are on the clock, so each crossing of the threshold acts once. Finish takes
 * the closing photos, and Completed packs score, statistics, photos and damage for the next phase.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// A timed run of tricks against the scores of the other competitors. A driver who keeps the crowd going earns more
/// time.
/// </summary>
public class Freestyle : TrickRun<FreestyleModeHUDUI>
{
    /// <summary>
    /// The countdown starts when less than this remains on the run's clock.
    /// </summary>
    private const float CountdownLength = 4.25f; // seconds
    private const int PodiumPlaces = 3,
        DeveloperScore = 10_000_000;

    private readonly EventScores<FreestyleScore> scores;
    /// <summary>
    /// The threshold goes in as a share of the meter: 75 of 100 points is 0.75.
    /// </summary>
    private readonly FreestyleModeHUD freestyleHud = new(BonusMeter.BONUSTIME_THRESHOLD / BonusMeter.Full);
    private readonly BonusMeter bonus = new();
    /// <summary>
    /// A set, so a structure that reports several breaks counts once.
    /// </summary>
    private readonly HashSet<Destructable> destructablesDestroyed = new(64);
    private readonly int startingDestructables;
    /// <summary>
    /// Null means that no extra time is running; BeginBonusTime sets it and CountBonusTime clears
    /// it.
    /// </summary>
    private float? bonusTimeSince; // in real time, while the extra seconds are on the clock
    private float timeInBonusTime;
    private bool isCountdownArmed = true;
    /// <summary>
    /// No real place equals this, so the first ShowPosition call always updates the display.
    /// </summary>
    private int previousPosition = int.MaxValue;

    public Freestyle(
        VehicleTruck playerTruck,
        CompetitorData player,
        FreestyleEventInfo eventInfo,
        EventScores<FreestyleScore> scores,
        RunContext context,
        IPhaseOwner owner
    )
        : base(player, context, owner)
    {
        this.scores = scores;
        // Counted before the run starts, as the total against which the destroyed ones are
        // reported.
        startingDestructables =
            SceneObject.FindAll<DestructableCaravan>().Length + SceneObject.FindAll<JointDestructible>().Length;
        // These events are static and outlive the phase, so OnDestroy has to remove both
        // listeners.
        DestructableCaravan.OnCaravanBreak.AddListener(OnCaravanBreak);
        JointDestructible.OnJointBreak.AddListener(OnJointBreak);
        ShowPosition(0);
        Begin(playerTruck, freestyleHud, eventInfo.Duration);
    }

    public override void OnDestroy()
    {
        DestructableCaravan.OnCaravanBreak.RemoveListener(null, OnCaravanBreak);
        JointDestructible.OnJointBreak.RemoveListener(null, OnJointBreak);
        base.OnDestroy();
    }

    public override void End()
    {
        // Tricks are ended before their total is read for the place.
        tricks.End();
        if (scores.PlaceFor(tricks.Total) <= PodiumPlaces)
            achievements.CheckCompleteFreestyleWithoutMud(playerTruck);
        base.End();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (!DebugSession.IsAllowed || !QUI.Button("Win Event"))
            return;
        achievements.CheckCompleteFreestyleWithoutMud(playerTruck);
        // Fills each photo slot now, since this way out does not wait for Finish to take them.
        for (int slot = 0; slot < endRoundPhotoGraphs.Length; slot++)
            TakeRunPhoto(slot, isDriving: false);
        End(Completed(DeveloperScore));
    }

    public override void Started(int score, Trick trick, int multiplier)
    {
        bonus.StartTrick(multiplier);
        base.Started(score, trick, multiplier);
    }

    public override void Succeeded(int total)
    {
        base.Succeeded(total);
        bonus.EndCombo(RunTimer.ElapsedTime);
        freestyleHud.SetTotal(total);
        ShowPosition(total);
    }

    public override void Failed()
    {
        base.Failed();
        // A failed trick costs the whole meter, so any extra time is taken back the next time
        // OnRunning runs.
        bonus.Empty();
        bonus.EndCombo(RunTimer.ElapsedTime);
    }

    protected override void OnRespawn()
    {
        base.OnRespawn();
        bonus.Empty();
    }

    protected override IEventScore[] GetEndRunResults(out int playerRank)
    {
        playerRank = scores.IndexOf(player);
        return scores;
    }

    protected override PhaseData GetCompletionData() => Completed(tricks.Total);

    /// <summary>
    /// Three tricks' worth of multiplier add 15 points, so a meter at 65 rises to 80 and brings 30
    /// s. Two drains of 3 points then leave 74, below 75, and the 30 s go again. The drain comes
    /// after the test, so its effect on the clock shows on the next call.
    /// </summary>
    protected override void OnRunning()
    {
        if (bonus.GivesTime && bonusTimeSince is null)
            BeginBonusTime();
        else if (!bonus.GivesTime && bonusTimeSince is not null)
        {
            // Can drop the clock straight into the countdown: with 33 s left, 3 s remain.
            RunTimer.Remove(BonusMeter.BONUSTIME_AMOUNT);
            isCountdownArmed = true; // one that has begun goes on from where the run is now
            CountBonusTime();
            freestyleHud.SetBonusTime(false);
        }
        if (isCountdownArmed && RunTimer.RemainingTime < CountdownLength)
        {
            isCountdownArmed = false;
            // Starts the sound part of the way in, so that it ends with the run. With 3 s left it
            // skips the first 1.25 s.
            eventAudio.PlayCountdown(CountdownLength - RunTimer.RemainingTime);
        }
        bonus.Drain(RunTimer.ElapsedTime);
        freestyleHud.SetBonusProgress(bonus.Share);
    }

    protected override IEnumerator Finish()
    {
        // Closes the bonus interval first; otherwise the waits below would count as bonus time,
        // since it is measured in real time.
        CountBonusTime();
        freestyleHud.HideHints();
        freestyleHud.HideTrickStatus(1f);
        yield return Wait.Seconds(3f);
        for (int slot = 0; slot < endRoundPhotoGraphs.Length; slot++)
        {
            TakeRunPhoto(slot, isDriving: false);
            yield return Wait.Seconds(0.3f);
        }
        ShowFinishOrbit();
        yield return Wait.Seconds(2f);
    }

    private void BeginBonusTime()
    {
        // The added seconds move the end of the run away, so a countdown under way is stopped and
        // armed to play again later.
        eventAudio.StopCountdown();
        isCountdownArmed = true;
        RunTimer.Add(BonusMeter.BONUSTIME_AMOUNT);
        bonusTimeSince = Clock.RealTime;
        freestyleHud.SetBonusTime(true);
        audio.PlayOneShot(GameAudio.Clips.BonusTimeStarted);
    }

    /// <summary>
    /// The subtraction binds before the ??, so a null start adds 0 and a repeated call changes
    /// nothing. With 12 s counted, a start at 100 and the time now 108, the sum becomes 20.
    /// </summary>
    private void CountBonusTime() =>
        (timeInBonusTime, bonusTimeSince) = (timeInBonusTime + (Clock.RealTime - bonusTimeSince ?? 0f), null);

    /// <summary>
    /// Places count from 1 and indices from 0, so the rival just ahead is at position - 2: in 4th
    /// place, that is index 2. The leader has nobody to beat and gets null. Relies on scores being
    /// in order of rank.
    /// </summary>
    private void ShowPosition(int total)
    {
        int position = scores.PlaceFor(total);
        if (position == previousPosition)
            return;
        previousPosition = position;
        freestyleHud.SetPosition(position, scores.Count);
        freestyleHud.SetScoreToBeat(position == 1 ? null : (int)scores[position - 2].Score);
    }

    private void OnCaravanBreak(Destructable caravan, int parts) => destructablesDestroyed.Add(caravan);

    private void OnJointBreak(Destructable structure, Vector3 place) => destructablesDestroyed.Add(structure);

    /// <summary>
    /// Adds a bonus interval that is still open without closing it, so the figure is right whether
    /// or not CountBonusTime has run.
    /// </summary>
    private FreestyleCompleted Completed(int score) =>
        new()
        {
            cameraPosition = cameras.position,
            cameraRotation = cameras.rotation,
            trickCounts = tricks.GetTrickStats(),
            comboStats = tricks.GetComboStats(),
            score = score,
            photos = endRoundPhotoGraphs,
            itemsDestroyed = destructablesDestroyed.Count,
            totalDestructables = startingDestructables,
            bonusTime = timeInBonusTime + (Clock.RealTime - bonusTimeSince ?? 0f),
        };

    public class FreestyleCompleted : PhaseData
    {
        public Vector3 cameraPosition;
        public Quaternion cameraRotation;
        public Dictionary<Type, TrickStat> trickCounts = [];
        public ComboStats comboStats = new([]);

        /// <summary>The photos of the run, which the receiver must free. A run that was ended early has none.</summary>
        public RenderTexture?[] photos = [];
        public int score,
            itemsDestroyed,
            totalDestructables;

        /// <summary>Real seconds with extra time on the clock.</summary>
        public float bonusTime;
    }
}
