using System;
using System.Collections;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ.Phases;

/// <summary>
/// One run through the gates of a mud course. The quicker it is, the more their points are multiplied.
/// </summary>
public partial class MudBogging : Event
{
    private const float LookAroundTime = 1f,
        COUNTDOWN_TIME = 4.25f,
        FinishTime = 5f; // seconds

    // The horn sounds at the end, in place of the countdown's last beep. On a slow machine that beep comes early, since
    // the clock falls behind the sound.
    private const float HornsRest = 0.4f;

    private const float BonusStep = 0.1f;

    private readonly EventScores<MudBoggingScore> scores;
    private readonly RacingLine line;
    private readonly MudBoggingModeHUD modeHud = new();
    private readonly FreestyleLights lights = new();
    private readonly FreestyleLightsHUD dragLightsHud;
    private readonly TrackProgressTracker playerTracker;
    private readonly TrackReferee referee;
    private readonly MudBoggingScorer scorer;
    private readonly GateWatch gateWatch;
    private readonly DragCheckpointManager checkpointManager;
    private readonly Routine? playRoutine;
    private WayGuide? guide;
    private float timePenalty;
    private float? finishTime; // the timer itself can't be stopped

    public MudBogging(
        VehicleTruck playerTruck,
        CompetitorData player,
        MudBoggingEventInfo eventInfo,
        MudBoggingLevelSpawn trackInfo,
        MudBoggingGate[] gates,
        EventScores<MudBoggingScore> scores,
        RunContext context,
        IPhaseOwner owner
    )
        : base(player, context, owner)
    {
        this.playerTruck = playerTruck;
        this.scores = scores;
        line = trackInfo.Track;
        line.SceneObject.SetActive(true);
        SetupPlayerEventTruck(trackInfo.Spawn);
        dragLightsHud = new FreestyleLightsHUD(lights);
        CanvasUtility.Batch(modeHud.canvas, inGameControls.canvas!, dragLightsHud.canvas!);
        timer = new Timer(eventInfo.Duration);
        modeHud.TimeLimit = eventInfo.Duration;
        EnableEventInput(true);

        playerTracker = new TrackProgressTracker(
            playerTruck.Placement,
            line,
            eventInfo.MaximumTrackSkip,
            ignoreY: true
        );
        referee = new TrackReferee(line, playerTruck, playerTracker, eventInfo, this);
        guide = new WayGuide(line, level, referee, playerTruck.Placement, loop: true);
        guide.Begin();
        gateWatch = new GateWatch(gates);
        scorer = new MudBoggingScorer(playerTruck, gates, referee, this);
        checkpointManager = new DragCheckpointManager(
            line,
            playerTruck,
            timer,
            new DragSplits(line.SplitCount),
            referee,
            null,
            1,
            this
        );
        playRoutine = StartCoroutine(Play());
    }

    private float TimeTaken => finishTime ?? timer!.ElapsedTime;
    private float TimeBonus => TimeBonusFor(TimeTaken + timePenalty, timer!.Duration);

    /// <summary>
    /// The bonus for the time taken: from 2 for no time at all down to 1 for the whole duration, in tenths.
    /// </summary>
    public static float TimeBonusFor(float seconds, float duration) =>
        BonusStep * MathF.Floor((1f - Numbers.Clamp01(seconds / duration) + 1f) / BonusStep);

    /// <summary>Ends the run. The pause menu's "end run" also leads here.</summary>
    public override void End() =>
        End(new Completed { result = ResultWith((int)(scorer.TotalScore * TimeBonus)), photos = endRoundPhotoGraphs });

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        End(data);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        guide?.Update();
        if (finishTime is null && gateWatch.IsDisappointed(playerTracker.MaxProgress))
            crowdController.ObserveFailure();
        FadeOldNews();
    }

    public override void OnShow()
    {
        base.OnShow();
        modeHud.SetActive(true);
    }

    public override void OnHide()
    {
        base.OnHide();
        modeHud.SetActive(false);
        dragLightsHud.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        guide?.Destroy();
        checkpointManager.Destroy();
        scorer.Destroy();
        referee.Destroy();
        playerTracker.Destroy();
        dragLightsHud.Destroy();
        modeHud.Destroy();
    }

    public override void OnQUI()
    {
        base.OnQUI();
        if (!DebugSession.IsAllowed || !QUI.Button("Win Event"))
            return;
        var result = new Result
        {
            gatesPassed = 1000,
            polesSmashed = 1000,
            totalScore = 999_999,
            scoreMultiplier = 1f,
        };
        End(new Completed { result = result, photos = endRoundPhotoGraphs });
    }

    protected override bool HasCourse => true;

    protected override void OnRespawn() => RespawnOnLine(line, playerTracker);

    protected override PhaseData GetCompletionData() => new Completed { result = ResultWith(scorer.TotalScore) };

    protected override CompetitorData[] GetCompetitors() => [player];

    protected override IEventScore[] GetEndRunResults(out int playerRank)
    {
        playerRank = scores.IndexOf(player);
        return scores;
    }

    private Result ResultWith(int total) =>
        new()
        {
            gatesPassed = scorer.GatesPassed,
            polesSmashed = scorer.PolesDestroyed,
            totalScore = total,
            scoreMultiplier = TimeBonus,
            timeTaken = TimeTaken,
            penaltyTime = timePenalty,
        };

    private IEnumerator Play()
    {
        modeHud.SetActive(true);
        InGameControlsVisible(true);
        ShowPosition();
        StartCoroutine(MoveToChosenCamera());
        yield return Wait.Seconds(LookAroundTime);
        yield return RunStartLights(lights, dragLightsHud);
        timer!.Start();
        eventModule?.StartPlay();
        EnableTruckInput(true);

        for (bool isCounting = false; timer.HasRemainingTime && playerTruck.CanDriveOn; )
        {
            modeHud.SetTime(timer.ElapsedTime);
            ShowPosition();
            if (!isCounting && timer.RemainingTime <= COUNTDOWN_TIME)
            {
                isCounting = true;
                eventAudio.PlayCountdown();
            }
            if (timer.RemainingTime < HornsRest)
                eventAudio.StopCountdown();
            yield return null;
        }
        modeHud.SetTime(timer.Duration);
        StartCoroutine(Finish(hasTimedOut: true));
    }

    private IEnumerator Finish(bool hasTimedOut)
    {
        finishTime = MathF.Min(timer!.ElapsedTime, timer.Duration);
        if (!hasTimedOut)
            modeHud.SetTime(TimeTaken); // it stays on the screen, and showed the frame before
        eventModule?.PausePlay();
        EnableTruckInput(false);
        EnableEventInput(false);
        if (hasTimedOut)
            scorer.Pause(true); // otherwise, the gate in which the truck crosses the finish line still counts
        referee.SetActive(false);
        SecureResult();
        guide?.Destroy();
        guide = null;
        ShowFinishOrbit();
        eventAudio.StopCountdown();
        if (hasTimedOut)
            eventAudio.PlayBogged();
        modeHud.Announce(
            !hasTimedOut ? "event_finish"
            : timer.HasRemainingTime ? "event_bogged"
            : "event_time_up"
        );
        if (!hasTimedOut || scorer.TotalScore > 0)
            crowdController.PlayApplause();
        yield return Wait.Seconds(FinishTime);
        Conclude();
    }

    public class Result
    {
        public int gatesPassed,
            polesSmashed,
            totalScore;

        /// <summary>The bonus for the time.</summary>
        public float scoreMultiplier;
        public float timeTaken,
            penaltyTime;
    }

    public class Completed : PhaseData
    {
        public Result result = null!;

        /// <summary>The photos of the run, which the receiver must free. A run that was given up has none.</summary>
        public RenderTexture?[]? photos;
    }
}
