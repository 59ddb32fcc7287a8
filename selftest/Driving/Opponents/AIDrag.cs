/*
 * Runs a single AI truck down the first drag lane and appends its split times to a text file. The
 * constructor builds the lane and starts a coroutine that waits, hands over the controls, starts
 * the timer and then polls once a frame for the end. The lane reports splits and the finish back
 * through the listener methods, which update the display and set the flag that the coroutine
 * watches.
 */
using System;
using System.Collections;
using System.IO;
using EngineLayer;
using JUXFramework;

namespace FOZ.Phases;

/// <summary>
/// One opponent alone in the first lane, against the clock. Its splits are appended to a file, for tuning the target
/// times.
/// </summary>
public sealed class AIDrag : Event, CheckpointManager.IListener
{
    public const string ScoreFile = "drag-scores.txt";

    private const float StartDelay = 2f; // seconds

    private readonly DifficultyCalculator difficulty;
    private readonly DragLane lane;
    private readonly DragModeHUD dragHud = new(2);
    private bool isOver;

    public AIDrag(
        VehicleTruck opponentTruck,
        CompetitorData opponent,
        DragEventBaseInfo eventInfo,
        DifficultyCalculator difficulty,
        RunContext context,
        IPhaseOwner owner
    )
        : base(opponent, context, owner)
    {
        var spawn = Entity.First<DragLevelSpawn>()!;
        playerTruck = opponentTruck;
        this.difficulty = difficulty;
        SetupEventTruck(opponentTruck, spawn.Spawn, skidmarks);
        lane = new DragLane(
            new(opponent, opponentTruck, spawn, Lane: 0),
            eventInfo,
            new Timer(eventInfo.Duration),
            this,
            null
        );
        lane.DismissReferee();
        SetupPlayerEventTruck(spawn.Spawn);
        dragHud.SetActive(true);
        StartCoroutine(Drive());
    }

    public override void End()
    {
        var splits = lane.Splits;
        // Creates the file if it is absent, but not its folder. Times have up to seven significant
        // digits.
        File.AppendAllLines(
            Path.Combine(Folders.Data, ScoreFile),
            [
                $"[{DateTime.UtcNow:dd/MM/yyyy hh:mm}]",
                $"Split 1: {splits.GetSplit(0):G7}",
                $"Split 2: {splits.GetSplit(1):G7}",
                $"Split 3: {splits.GetSplit(2):G7}",
                $"Total: {splits.TotalRecordedTime:G7}",
                "",
            ]
        );
        base.End();
    }

    public override void OnShow() => dragHud.SetActive(true);

    public override void OnHide() => dragHud.SetActive(false);

    public override void OnDestroy()
    {
        base.OnDestroy();
        lane.Destroy();
        if (lane.Line.Exists())
            lane.Line.SceneObject.SetActive(true); // the next run looks for the first lane again
        dragHud.Destroy();
        if (playerTruck.Exists())
            playerTruck.Destroy();
    }

    /// <summary>
    /// With three splits, indices 0 and 1 show the split just made, while index 2 shows the total
    /// time.
    /// </summary>
    void CheckpointManager.IListener.OnPassSplit(VehicleTruck truck, int checkpointIndex) =>
        dragHud.SetTime(
            checkpointIndex < lane.Splits.SplitCount - 1 ? lane.Splits.GetMostRecentSplit() : lane.Splits.TotalTime
        );

    /// <summary>
    /// Only sets a flag. Ending the event here would write the file without the last split; the
    /// coroutine ends it when it next resumes.
    /// </summary>
    void CheckpointManager.IListener.OnFinishRace(VehicleTruck truck) => isOver = true; // the last split is still to come

    /// <summary>
    /// Reads the lane and the difficulty, so it can only run once the constructor has set both. The
    /// lane's own driver takes the place of a human's controller.
    /// </summary>
    protected override void SetupVehicleController(
        ControlsSettings controlSettings,
        VehicleTruck truck,
        out VehicleController controller,
        out EventController eventController,
        out InGameControls inGameControls
    ) =>
        (controller, eventController, inGameControls) = (
            lane.MakeDriver(difficulty),
            new EventController(false, this),
            new InGameControls(controlSettings, null, null)
        );

    protected override CompetitorData[] GetCompetitors() => [player];

    protected override IEventScore[] GetEndRunResults(out int playerRank)
    {
        // With a single competitor, the only rank is the first, counted from zero.
        playerRank = 0;
        return [lane.Result];
    }

    private IEnumerator Drive()
    {
        yield return Wait.Seconds(StartDelay);
        EnableTruckInput(true);
        lane.Timer.Start();
        // Three things stop the wait: the finish, the timeout or the space bar. Each leads to End,
        // so a run that was cut short is also written to the file.
        while (
            !isOver
            && lane.Timer.ElapsedTime <= GameModeDragBase<DragEventInfo>.DRAG_TIMEOUT
            && !Devices.WentDown(EngineLayer.Key.Space)
        )
            yield return null;
        // The total is logged only for a run that reached the finish.
        if (isOver)
            EngineLog.Error($"Total Time: {lane.Splits.TotalRecordedTime}"); // so that it stands out in the log
        End();
    }
}
