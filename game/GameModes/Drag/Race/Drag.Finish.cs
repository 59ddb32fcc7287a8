using System;
using System.Collections;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

// Splits, penalties and the end of the race.
public partial class Drag : CheckpointManager.IListener, TrackReferee.IListener
{
    public const float DRAG_END_MIN_TIMEOUT = 2f,
        DRAG_END_MAX_TIMEOUT = 6f; // seconds

    private const float SplitShownFor = 3f,
        PenaltyShownFor = 0.5f;

    private bool opponentFinished,
        hasTimedOut,
        isFinishing;
    private float clockStandsUntil; // in game time; the clock stands still while a split is shown
    private bool? shownVerdict;
    private Routine? clockMark;

    /// <summary>Ends the race. The pause menu's "end run" also leads here.</summary>
    public override void End()
    {
        EnableTruckInput(false);
        // Even if the player's truck is a wreck: it would otherwise tie with an opponent who is still driving, and so
        // win.
        if (opponentLane.Splits.DidNotFinish)
            opponentLane.EstimateRemainingSplits();
        EngineLog.Note(
            $"Player did not finish: {playerLane.Splits.DidNotFinish}, opponent did not finish: {opponentLane.Splits.DidNotFinish}"
        );
        achievements.CheckPhotoFinish(playerLane.Result, opponentLane.Result);
        End(new DragResults(playerLane.Result, opponentLane.Result, endRoundPhotoGraphs));
    }

    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex)
    {
        var splits = playerLane.Splits;
        bool isFinish = checkpointIndex == splits.SplitCount - 1;
        if (truck == playerTruck)
        {
            clockStandsUntil = Clock.Time + SplitShownFor;
            dragHud.SetTime(isFinish ? splits.TotalTime : splits.GetMostRecentSplit());
            if (!isFinish)
                MarkClock(splits.WasFirst(opponentLane.Splits), SplitShownFor);
            OnPlayerSplit(checkpointIndex);
        }
        if (isFinish && !splits.DidNotFinish)
            ShowVerdict();
    }

    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck)
    {
        crowdController.PlayApplause();
        if (truck == playerTruck)
        {
            dragHud.HidePenalty();
            Finish();
            return;
        }
        opponentLane.DismissReferee();
        opponentFinished = true;
        opponentController.OnCompleteRace();
        if (!isFinishing)
            dragHud.SetTimerPanic(true);
    }

    void TrackReferee.IListener.OnPenaltyApplied(float timePenalty) => Penalise("event_time_penalty", timePenalty);

    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float timePenalty) => Penalise("event_off_track", timePenalty);

    protected virtual void OnPlayerSplit(int index) => TakeRunPhoto(index, isDriving: true);

    /// <summary>Lets the race run out, after the player has finished or run out of time.</summary>
    protected virtual IEnumerator WaitForEnd()
    {
        SecureResult();
        controller.EndRun(); // or the truck would drive on into the fence
        yield return Wait.EndOfFrame; // until then, the truck is ahead of the camera that follows it
        LeaveTruck();
        var both = new FinishCamera(CameraFocus.Of(playerTruck), CameraFocus.Of(opponentLane.Truck), cameras.position);
        cameras.Add(both);
        cameras.SelectCopyFromCurrent(both);

        yield return Wait.Seconds(DRAG_END_MIN_TIMEOUT);
        for (float began = Clock.Time; !opponentFinished && Clock.Time - began < DRAG_END_MAX_TIMEOUT; )
            yield return null;
        if (opponentFinished || IsOvertakenByEstimate())
            yield return Wait.Seconds(DRAG_END_MIN_TIMEOUT);
        Conclude();
    }

    protected override PhaseData? GetCompletionData() => dragCompletion;

    protected override CompetitorData[] GetCompetitors() => [player, opponentLane.Result.Competitor];

    /// <summary>A race that is given up is lost, with no time for either.</summary>
    protected override IEventScore[] GetEndRunResults(out int playerRank)
    {
        playerRank = 1;
        return [Untimed(opponentLane.Result), Untimed(playerLane.Result)];

        static DragBracketResult Untimed(DragBracketResult result) =>
            new(result.Competitor, new DragSplits([0f, 0f, 0f]), result.LeaderboardInfo);
    }

    private void Finish()
    {
        if (isFinishing)
            return;
        isFinishing = true;
        eventModule?.PausePlay();
        EnableEventInput(false);
        if (!hasTimedOut && eventTime is not null)
            StopCoroutine(eventTime);
        dragHud.SetTimerPanic(false);
        RemoveGuide();
        playerLane.DismissReferee();
        StartCoroutine(WaitForEnd());
    }

    // Also called when the opponent finishes after the player, whose penalties may only then cost the race.
    private void ShowVerdict()
    {
        bool isWon = KnockoutTournament.IsWonByPlayer(playerLane.Result, opponentLane.Result);
        if (isWon == shownVerdict)
            return;
        shownVerdict = isWon;
        float lead = playerLane.LeadOver(opponentLane);
        dragHud.SetPosition(isWon ? 1 : Lanes, Lanes);
        dragHud.SetDistance(isWon ? MathF.Max(lead, 0f) : MathF.Min(lead, 0f));
        MarkClock(isWon, float.MaxValue);
    }

    // Nobody waits for an opponent who is far behind. Against that opponent's likely time, penalties may still cost the
    // player the race.
    private bool IsOvertakenByEstimate()
    {
        if (playerLane.Splits.DidNotFinish)
            return false;
        opponentLane.EstimateRemainingSplits();
        if (KnockoutTournament.IsWonByPlayer(playerLane.Result, opponentLane.Result))
            return false;
        ShowVerdict();
        return true;
    }

    private void Penalise(string key, float seconds)
    {
        NotePenalty(seconds);
        dragHud.SetPenalty(key, seconds, playerLane.Referee.AlreadyPaid);
    }

    private void NotePenalty(float seconds)
    {
        EngineLog.Note("Time Penalty: " + seconds);
        MarkClock(isAhead: false, PenaltyShownFor);
    }

    private void MarkClock(bool isAhead, float seconds)
    {
        if (clockMark is not null)
            StopCoroutine(clockMark);
        clockMark = StartCoroutine(Mark());

        IEnumerator Mark()
        {
            dragHud.SetSplitAnimationStatus(true, isAhead);
            yield return Wait.Seconds(seconds);
            dragHud.SetSplitAnimationStatus(false, isAhead);
            clockStandsUntil = 0f;
        }
    }
}
