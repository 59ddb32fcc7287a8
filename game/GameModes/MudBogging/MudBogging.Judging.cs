using System;
using EngineLayer;

namespace FOZ.Phases;

// What the gates, the referee and the splits report, and how it is shown.
public partial class MudBogging : TrackReferee.IListener, CheckpointManager.IListener, MudBoggingScorer.IListener
{
    private const float FADE_TIME = 0.5f,
        TRICK_ACTIVE_TIME = 2f; // seconds
    private const int GatesToCheer = 5; // in an unbroken row

    private float? newsFadesAt;
    private int shownPosition,
        cheeredScore;

    void TrackReferee.IListener.OnPenaltyApplied(float seconds) => Penalise("event_time_penalty", seconds);

    void TrackReferee.IListener.OnOffTrackPenaltyApplied(float seconds) => Penalise("event_off_track", seconds);

    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) =>
        TakeRunPhoto(Math.Clamp(checkpointIndex, 0, endRoundPhotoGraphs.Length - 1), isDriving: true);

    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck)
    {
        if (finishTime is not null)
            return;
        EngineLog.Note("Total Penalty: " + timePenalty);
        StopCoroutine(playRoutine!);
        StartCoroutine(Finish(hasTimedOut: false));
    }

    void MudBoggingScorer.IListener.OnPendingScoreUpdated(
        MudBoggingTrick trick,
        int score,
        float multiplier,
        bool forcePunch
    )
    {
        if (score != 0)
            modeHud.SetTrick(score, trick.Name ?? "", trick.GetDisplayStatus(), (int)multiplier, forcePunch);
        else
            modeHud.SetFailedTrick(score, trick.Name ?? "", trick.GetDisplayStatus(), (int)multiplier, forcePunch);
        KeepNews();
    }

    void MudBoggingScorer.IListener.OnScoreUpdated(int score)
    {
        modeHud.SetTotal(score);
        ShowPosition(); // the last gate may be paid behind the finish
        int row = (int)scorer.ScoreMultiplier;
        modeHud.RingTrick(row);
        if (row % GatesToCheer != 0)
            return;
        crowdController.ObserveBanked(score - cheeredScore);
        cheeredScore = score;
    }

    void MudBoggingScorer.IListener.OnPoleHit()
    {
        modeHud.SetFailedTrick(
            0,
            "mudbogging_gate_destroyed",
            PoleHitTrickSingle.Status,
            (int)scorer.ScoreMultiplier,
            true
        );
        audio.PlayOneShot("combo_lost");
        crowdController.ObserveFailure();
        KeepNews();
    }

    private void Penalise(string key, float seconds)
    {
        EngineLog.Note("Time Penalty: " + seconds);
        (scorer.ScoreMultiplier, timePenalty) = (1f, timePenalty + seconds);
        modeHud.SetPenaltyTime(key, seconds, referee.AlreadyPaid);
        KeepNews();
    }

    // Shows the place that a finish at this moment would give.
    private void ShowPosition()
    {
        int position = scores.PlaceFor((int)(scorer.TotalScore * TimeBonus));
        if (position != shownPosition)
            modeHud.SetPosition(position, scores.Count);
        shownPosition = position;
        modeHud.SetTimeBonus(TimeBonus);
    }

    private void KeepNews() => newsFadesAt = Clock.Time + TRICK_ACTIVE_TIME;

    private void FadeOldNews()
    {
        if (!(Clock.Time > newsFadesAt))
            return;
        newsFadesAt = null;
        modeHud.HideTrickStatus(FADE_TIME);
    }
}
