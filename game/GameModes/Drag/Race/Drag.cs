/*
 * Runs a race from the camera's approach through the lights and the drive to the result. The
 * constructor places both trucks, builds a lane for each and opens a RaceStart; when that ends,
 * Play starts StartForPlayer, which sounds the horn, starts the lights and judges the launch,
 * while StartTimer waits for green, then starts the shared timer and the opponent. The player's
 * finish, the end of the time or a truck that cannot drive on leads to Finish, which lets the race
 * run out.
 */
using System;
using System.Collections;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;
using Timer = JUXFramework.Timer;

namespace FOZ.Phases;

/// <summary>
/// One race of the player against one opponent, each in a lane. It destroys the opponent's truck and leaves the
/// player's.
/// </summary>
public partial class Drag : Event
{
    // Seconds.
    public const float DRAG_PRE_RACE_DELAY = 2.2f,
        DRAG_HORN_DELAY = 1f,
        BASE_AI_REACTION_TIME = 0.7f,
        LIGHT_PENALTY_TIME = 0.7f,
        FALSE_START_PENALTY = 2.5f;

    private const float PressedPedal = 0.05f;
    private const int Lanes = 2;

    protected readonly DifficultyCalculator difficulty;
    protected internal readonly DragLane playerLane,
        opponentLane;
    protected readonly DragModeHUD dragHud = new(Lanes);

    private readonly DragEventBaseInfo eventInfo;
    private readonly AIVehicleController opponentController;
    private readonly GameSkidmarks opponentSkidmarks;
    private readonly DragLights dragLights = new();
    private readonly DragLightsHUD dragLightsHud;
    private readonly DragCompletion? dragCompletion;
    private WayGuide? guide;
    private Routine? eventTime;
    /// <summary>
    /// Kept so that IsFinishedLoading can wait for it; null until the truck detail has changed.
    /// </summary>
    private Task? opponentTruckRebuildTask;

    /// <param name="initialRespawnCount">The respawns in the earlier rounds.</param>
    /// <param name="opponentSeconds">
    /// The time that the opponent should take, or null to be as quick as possible.
    /// </param>
    public Drag(
        DragEntrant player,
        DragEntrant opponent,
        DragEventBaseInfo eventInfo,
        DifficultyCalculator difficulty,
        GameSkidmarks opponentSkidmarks,
        RunContext context,
        IPhaseOwner owner,
        int initialRespawnCount = 0,
        DragCompletion? dragCompletion = null,
        float? opponentSeconds = null
    )
        : base(player.Competitor, context, owner)
    {
        playerTruck = player.Truck;
        this.eventInfo = eventInfo;
        this.difficulty = difficulty;
        this.opponentSkidmarks = opponentSkidmarks;
        this.dragCompletion = dragCompletion;
        // Starts from the earlier rounds, because the module takes this count back after the race
        // as the new total.
        respawnCount = initialRespawnCount;
        dragLightsHud = new DragLightsHUD(dragLights);

        // The marks belong to the module and are used again in each race, so those of the last
        // race are cleared first, and OnDestroy leaves the object alone.
        opponentSkidmarks.Reset();
        SetupEventTruck(opponent.Truck, opponent.Start.Spawn, opponentSkidmarks);
        SetupEventTruck(playerTruck, player.Start.Spawn, skidmarks); // before its lane begins to follow it
        // Both lanes take this timer, so it must exist before them; StartTimer starts it at green.
        timer = new Timer(eventInfo.Duration);
        opponentLane = new DragLane(opponent, eventInfo, timer, this, null);
        playerLane = new DragLane(player, eventInfo, timer, this, this);
        opponentController = opponentLane.MakeDriver(difficulty, opponentSeconds);

        guide = new WayGuide(playerLane.Line, level, playerLane.Referee, playerTruck.Placement, loop: false);
        SetupPlayerEventTruck(player.Start.Spawn);
        CanvasUtility.Batch(dragHud.canvas, inGameControls.canvas!, dragLightsHud.canvas!);
        _ = new RaceStart(
            playerTruck,
            player.Start.FoVStart,
            player.Start.InitialFoV,
            DrivingLens,
            cameras,
            settings,
            this
        );
    }

    public int roundRespawnCount { get; set; }

    /// <summary>Seconds from the green light until an opponent sets off. Now and then one misses it.</summary>
    public static float ReactionOf(DifficultyCalculator difficulty) =>
        Numbers.Random.Chance(difficulty.DragFalseStartChance)
            ? LIGHT_PENALTY_TIME
            : BASE_AI_REACTION_TIME / difficulty.DragReactionTimeModifier * Numbers.Random.Next(0.6f, 1f);

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        // Only the end of the approach starts the race; another phase that ends here closes the
        // race with its data.
        if (sender is RaceStart)
            Play(eventInfo.Duration);
        else
            End(data);
    }

    public override void OnUpdate()
    {
        base.OnUpdate();
        opponentSkidmarks.Update();
        guide?.Update();
    }

    public override void OnShow() => dragHud.SetActive(true);

    public override void OnHide()
    {
        base.OnHide();
        dragHud.SetActive(false);
        dragLightsHud.SetActive(false);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        RemoveGuide();
        dragLightsHud.Destroy();
        dragHud.Destroy();
        // The driver and the lanes go before the truck that they use. The player's truck is left,
        // since the module uses it in the next race.
        opponentController.Destroy();
        playerLane.Destroy();
        opponentLane.Destroy();
        if (opponentLane.Truck.Exists())
            opponentLane.Truck.Destroy();
    }

    /// <summary>Called when the camera has arrived. Starts the lights.</summary>
    protected virtual void Play(float time)
    {
        StartCoroutine(MoveToChosenCamera());
        StartCoroutine(StartForPlayer());
    }

    protected override bool HasCourse => true;

    protected override LanguageKey EndRunQuestion => "event_give_up_race_confirmation";
    protected override LanguageKey LeaveQuestion =>
        HasQualified ? "event_leave_tournament_confirmation" : base.LeaveQuestion;

    // A retry is one of the whole tournament.
    protected override LanguageKey? RetryQuestion => HasQualified ? "event_retry_tournament_confirmation" : null;

    /// <summary>
    /// False in the qualifier, as the module adds a round only after its race, and also when no
    /// dragCompletion was given.
    /// </summary>
    private bool HasQualified => dragCompletion?.QuickestRun is not null;

    protected override void OnRespawn()
    {
        if (isFinishing)
        {
            base.OnRespawn(); // the course would put the truck back before the finish line
            return;
        }
        // Counts this race only; respawns after the finish are left out by the return above.
        roundRespawnCount++;
        RespawnOnLine(playerLane.Line, playerLane.Tracker);
    }

    protected override void OnEventPause(bool paused)
    {
        opponentLane.Truck.MuteAudio(paused);
        base.OnEventPause(paused);
    }

    /// <summary>
    /// A rebuild that failed counts as completed too, so it cannot hold up loading forever.
    /// </summary>
    protected override bool IsFinishedLoading() =>
        base.IsFinishedLoading() && opponentTruckRebuildTask is null or { IsCompleted: true };

    protected override async Task OnQualityOptionsChanged(QualitySettings oldQuality, QualitySettings newQuality)
    {
        var own = base.OnQualityOptionsChanged(oldQuality, newQuality);
        if (oldQuality.TruckLOD != newQuality.TruckLOD)
        {
            opponentTruckRebuildTask = opponentLane.Truck.Rebuild(
                newQuality.TruckLOD,
                CancellationToken.None,
                Async.Priority.Background,
                null
            );
            await opponentTruckRebuildTask;
        }
        await own;
        // The race may have been destroyed during the waits, and the opponent's truck with it.
        if (!opponentLane.Truck.Exists())
            return;
        opponentLane.Truck.OnQualityOptionsChanged(oldQuality, newQuality, false);
        opponentSkidmarks.OnQualityOptionsChanged(oldQuality, newQuality, false);
    }

    private IEnumerator StartForPlayer()
    {
        dragLightsHud.SetActive(true);
        InGameControlsVisible(true);
        RemindOfKeys();
        dragHud.AskToWait();
        yield return Wait.Seconds(DRAG_HORN_DELAY);
        eventAudio.PlayStartHorn();
        // 1 s before the horn and 1.2 s after it make up the full delay of 2.2 s.
        yield return Wait.Seconds(DRAG_PRE_RACE_DELAY - DRAG_HORN_DELAY);

        dragLights.StartSequence();
        // Input opens with the lights and not at green; otherwise an early start could neither
        // happen nor be judged.
        EnableTruckInput(true);
        eventTime = StartCoroutine(StartTimer());
        bool hasLaunched = false;
        for (float began = Clock.Time; Clock.Time - began < dragLights.RaceTime; )
        {
            // Only the first press is judged. One that comes after RaceTime has passed counts as
            // late and brings no penalty.
            if (!hasLaunched && playerTruck.Controls.Accelerator > PressedPedal)
            {
                hasLaunched = true;
                JudgeStart();
            }
            yield return null;
        }

        StartCoroutine(HideLater(dragLightsHud, DRAG_PRE_RACE_DELAY));
        eventModule?.StartPlay();
        if (!hasLaunched)
            dragHud.SetReactionTime(ReactionTime.Late, 0f);
    }

    private void JudgeStart()
    {
        var reaction = dragLights.RegisterStart(out float seconds);
        if (reaction == ReactionTime.Early)
        {
            // Replaces the reaction time, so that the HUD shows the penalty. AddPenalty puts it in
            // the player's splits; NotePenalty only logs it and marks the clock.
            seconds = FALSE_START_PENALTY;
            playerLane.Splits.AddPenalty(seconds);
            NotePenalty(seconds);
            dragHud.SetFalseStart(seconds);
        }
        dragHud.SetReactionTime(reaction, seconds);
    }

    private IEnumerator StartForOpponent()
    {
        // With a reaction modifier of 1 this waits 0.7 * 0.6 = 0.42 up to 0.7 s, with 2 half of
        // that; a missed start takes 0.7 s whatever the modifier.
        yield return Wait.Seconds(ReactionOf(difficulty));
        opponentController.IsEnabled = true;
    }

    // Green starts one clock for both: a late driver loses time, and one who was too early has a penalty.
    private IEnumerator StartTimer()
    {
        while (dragLights.SecondsSinceGreen < 0f)
            yield return null;
        timer!.Start();
        StartCoroutine(StartForOpponent());
        guide?.Begin();
        // For a player who finishes, Finish stops this coroutine, so what follows the loop is for
        // one who ran out of time or cannot drive on.
        while (timer.HasRemainingTime && playerTruck.CanDriveOn)
        {
            float gap = playerLane.LeadOver(opponentLane);
            // A split stays on the clock for up to SplitShownFor, 3 s, while the timer itself runs
            // on.
            if (Clock.Time >= clockStandsUntil)
                dragHud.SetTime(timer.ElapsedTime);
            dragHud.SetDistance(gap);
            dragHud.SetPosition(gap >= 0f && !opponentFinished ? 1 : 2, Lanes);
            yield return null;
        }
        // Set before Finish, which would otherwise stop this very coroutine while it is still
        // running.
        hasTimedOut = true;
        playerLane.StopTiming();
        dragHud.SetTime(0f);
        dragHud.SetPosition(Lanes, Lanes);
        dragHud.SetDistance(MathF.Min(playerLane.LeadOver(opponentLane), 0f)); // a lead no longer counts
        dragHud.ShowOutOfTheRace();
        Finish();
    }

    private void RemoveGuide()
    {
        guide?.Destroy();
        // Finish and OnDestroy both call this; the null makes the second call do nothing.
        guide = null;
    }
}
