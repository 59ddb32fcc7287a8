/*
 * Runs the benchmark race and then its results screen as two phases of one module. OnEnd moves
 * from the first to the second when Results arrive, and passes the data of the second on to the
 * game mode, which decides whether to run again.
 */
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>One race in fixed lanes, and what it has measured.</summary>
public class GameModuleBenchmark(
    QualitySettings newSettings,
    QualitySettings prevSettings,
    DragEventInfo info,
    Level venue,
    bool skipIntro,
    CompetitorData first,
    CompetitorData[] competitors,
    DifficultyCalculator difficulty,
    SeededRandom chance,
    CrowdController crowd,
    ICashDisplay cashListener,
    IPhaseOwner owner
) : GameModuleDrag(info, venue, skipIntro, first, competitors, difficulty, chance, crowd, cashListener, owner)
{
    /// <summary>
    /// A copy, so the results phase does not share the object that the game mode holds for a
    /// restart.
    /// </summary>
    private readonly QualitySettings currentSettings = newSettings.Clone();
    private CameraDirector? camera;

    public override void OnEnd(IPhase sender, IData data)
    {
        // Runs before the phase is set below, so that the results phase is the one that remains.
        base.OnEnd(sender, data);
        if (data is DragBenchmark.Results results)
        {
            camera = new CameraDirector(
                Global.QualitySettings,
                new CameraStatic("Results Screen Camera", level.GateCameraPos, 60f)
            );
            phase = new BenchmarkResults(results, currentSettings, prevSettings, Global, this);
        }
        else if (sender is BenchmarkResults)
            End(data);
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // The camera exists only once results have arrived, so a module left during the race has
        // none to destroy.
        camera?.Destroy();
    }

    protected override int ChoosePlayerLane() => 0;

    /// <summary>
    /// The context is copied with a fresh Statistics object, so what the race records there does
    /// not reach the player's own.
    /// </summary>
    protected override Drag CreateDragPhase() =>
        new DragBenchmark(
            PlayerEntrant,
            OpponentEntrant,
            eventInfo,
            difficultyScoringModifier,
            opponentSkidmarks,
            RunContext with
            {
                Achievements = Achievements.None,
                Statistics = new Statistics(new StatisticsData()),
                Module = null,
            },
            this
        );
}
