/*
 * Stages one drag run after another in a single loaded level. Load brings in the scene of the
 * event, then makes the skidmarks and the crowd that the runs share. StartRun takes the next
 * opponent from the field, creates its truck at the spawn and passes both to a new AIDrag phase;
 * OnEnd calls StartRun again.
 */
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>Sends one opponent after another round the first drag course.</summary>
public sealed class GameModeTestDragAITest : GameGlobalsGameModePhase
{
    private readonly DragEventInfo race = Info.ByKey<DragEventInfo>("event_drag_venue8_single");
    private readonly Competitors field = new(DifficultyCalculator.TestDifficulty);
    private GameSkidmarks skidmarks = null!;
    private CrowdController crowd = null!;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        await LoadLevelAsync(progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge), [race.Scene]);
        foreach (var mud in SceneObject.FindAll<Mud>())
            mud.Enabled = false; // it still slows trucks down, but shows no more ruts
        // StartRun puts these two into the context of each run, so they have to exist before its
        // first call.
        skidmarks = new GameSkidmarks(1024);
        crowd = new CrowdController(Global.Audio);
        await StartRun();
    }

    /// <summary>
    /// OnEnd returns void and can't await the new run, so the wrapper gets its task.
    /// </summary>
    public override void OnEnd(IPhase sender, IData data) => AsyncErrorHandling.WrapErrors(StartRun());

    public override void OnData(IPhase sender, IData data) { }

    public override void OnQUI()
    {
        float scale = Clock.TimeScale;
        if (QUI.Slider("Time scale", ref scale, 0f, 10f))
            Clock.TimeScale = scale;
    }

    private async Task StartRun()
    {
        var opponent = field.Next();
        // The spawn is looked up again for each run; a level without one makes this throw.
        var start = Entity.First<DragLevelSpawn>()!.Spawn;
        var truck = await VehicleTruck.Create(
            opponent.Truck,
            Global.QualitySettings,
            Global.Audio,
            VehicleOptions.Event,
            start.Position,
            start.Forward,
            CancellationToken.None,
            Async.Priority.Background,
            null
        );
        var context = new RunContext(
            SceneObject.FindFirst<Level>()!,
            skidmarks,
            crowd,
            Global,
            Global.Achievements,
            new Statistics(new StatisticsData()),
            null
        );
        phase = new AIDrag(truck, opponent, race, DifficultyCalculator.TestDifficulty, context, this);
    }
}
