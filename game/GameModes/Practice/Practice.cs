/*
 * Runs a trick session without a clock and reports its score and trick statistics when it ends.
 * The constructor starts the run through Begin, and TrickRun asks the overrides for the questions,
 * results and closing sequence. GameModulePractice receives the completion data.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>An arena to oneself: tricks are scored, but nothing is won or lost.</summary>
public class Practice : TrickRun<PracticeEventHUDUI>
{
    private readonly PracticeEventHUD modeHUD = new();

    public Practice(
        VehicleTruck playerTruck,
        CompetitorData player,
        PracticeEventInfo eventInfo,
        RunContext context,
        IPhaseOwner owner
    )
        : base(player, context, owner) => Begin(playerTruck, modeHUD, eventInfo.Duration);

    protected override bool HasClock => false;
    protected override LanguageKey EndRunQuestion => "event_end_practice_confirmation";
    protected override LanguageKey LeaveQuestion => EndRunQuestion;

    protected override IEventScore[] GetEndRunResults(out int playerRank)
    {
        // Nobody is ranked here, so the rank is 0 and the player's own score is the single result.
        playerRank = 0;
        return [new FreestyleScore(player, tricks.Total, null!)];
    }

    protected override PhaseData GetCompletionData() =>
        new PracticeCompleted(cameras, tricks.Total, tricks.GetTrickStats());

    /// <summary>
    /// Clears the trick display first, then lets the camera orbit for five seconds before the run
    /// is over.
    /// </summary>
    protected override IEnumerator Finish()
    {
        modeHUD.HideTrickStatus(0f);
        ShowFinishOrbit();
        yield return Wait.Seconds(5f);
    }

    public class PracticeCompleted(CameraDirector cameras, int score, Dictionary<Type, TrickStat> trickCounts)
        : PhaseData
    {
        /// <summary>
        /// Position and rotation are read when the data is made, so later camera moves don't change
        /// them.
        /// </summary>
        public Vector3 cameraPosition = cameras.position;
        public Quaternion cameraRotation = cameras.rotation;
        public Dictionary<Type, TrickStat> trickCounts = trickCounts;
        public int score = score;
    }
}
