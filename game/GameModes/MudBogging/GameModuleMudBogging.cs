using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Runs a mud-bogging event: sets out the gates to suit the player's truck; then standings, fly-by, the run, its
/// breakdown, the leaderboard and photos.
/// </summary>
public class GameModuleMudBogging : GameModuleEvent
{
    /// <summary>Metres behind a landing in which no gate stands.</summary>
    public const float ClearOfJumps = 6f;

    private const float StandingsDelay = 1f;
    private const float HalfATyre = 0.5f,
        PolesFaceBack = 10f,
        ShownClose = 25f; // metres

    private readonly MudBoggingEventInfo eventInfo;
    private readonly CompetitorData player;
    private readonly EventScores<MudBoggingScore> scores;
    private MudBoggingGate[] gates = [];

    /// <param name="chance">The random source for the rivals' results.</param>
    public GameModuleMudBogging(
        MudBoggingEventInfo eventInfo,
        Level level,
        bool skipIntro,
        CompetitorData player,
        CompetitorData[] competitors,
        DifficultyCalculator difficulty,
        SeededRandom chance,
        CrowdController crowdController,
        ICashDisplay cashListener,
        IPhaseOwner owner
    )
        : base(eventInfo, level, skipIntro, difficulty, crowdController, cashListener, owner)
    {
        this.eventInfo = eventInfo;
        this.player = player;
        scores = EventScoring.GenerateMudBoggingScores(competitors, eventInfo, difficulty.ScoreModifier, chance);
        scores.Add(new MudBoggingScore(player, eventInfo.GetLeaderboardInfo()));
    }

    private MudBoggingLevelSpawn TrackSpawn => (MudBoggingLevelSpawn)spawns[0];

    public override async Task Start(IProgressEvent progress)
    {
        var truck = progress.RegisterEvent("Create Truck", ProgressWeight.Huge);
        var ruts = progress.RegisterEvent("Mud Rut Generation", ProgressWeight.Large);
        var poles = progress.RegisterEvent("Pole Placement Event", ProgressWeight.Small);
        await CreatePlayerTruck(player.Truck, truck);
        await GenerateRuts(ruts, player.Truck);

        var config = Config.Get<MudBoggingConfig>();
        var generator = new TrackPoleGenerator(
            config.GatePrefab,
            TrackSpawn.Track,
            config.DistributionDistance,
            WidthOf(playerTruck) * eventInfo.PoleDistanceModifier,
            PolesFaceBack,
            canPlaceInJump: false,
            ClearOfJumps,
            poles
        );
        await generator.PlacePoles();
        gates = generator.GetGates();
        phase = skipIntro
            ? StartRun()
            : new MudBoggingStandings(scores, player, level.GateCameraPos, LevelInfo, Global, StandingsDelay, this);
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (HandledByBaseEvent(sender, data))
            return;
        switch (sender)
        {
            case MudBoggingStandings:
                phase = StartFlyBy();
                break;
            case FlyByCompetitors:
                phase = StartRun();
                break;
            case MudBogging run when data is MudBogging.Completed completed:
                Score(run, completed);
                ClearViewOfTruck();
                PresentTruck();
                phase = new MudBoggingBreakdown(completed.result, LevelInfo, Global, level.GateCameraPos, this);
                break;
            case MudBoggingBreakdown:
                phase = new MudBoggingLeaderboard(
                    scores,
                    player,
                    eventInfo.GetRewards(),
                    sponsorRewards,
                    level.GateCameraPos,
                    LevelInfo,
                    cashListener,
                    Global,
                    this
                );
                break;
            case MudBoggingLeaderboard:
                ShowPhotos(scores.IndexOf(player));
                break;
            case EndPhotoScreen:
                DropUploadedPhotos(data);
                TryShowUnlockScreen(scores.IndexOf(player));
                break;
            default:
                throw new InvalidOperationException(
                    $"No phase follows {sender?.GetType()} when it ends with {data?.GetType()}."
                );
        }
    }

    protected override LevelSpawn[] GetSpawns() => [Entity.First<MudBoggingLevelSpawn>()!];

    // Measured over the wheels in the truck's own axes, whichever way the start points.
    private static float WidthOf(VehicleTruck truck) =>
        2f
        * (
            HalfATyre
            + truck.axles.allWheels.Max(wheel => MathF.Abs(truck.Placement.InversePoint(wheel.Placement.Position).X))
        );

    private MudBogging StartRun() => new(playerTruck, player, eventInfo, TrackSpawn, gates, scores, RunContext, this);

    // The run is over, and the truck is about to be parked where poles would stand in front of it.
    private void ClearViewOfTruck()
    {
        foreach (var gate in gates)
            if (Vector3.Distance(gate.Position, level.GateCameraPos.Position) < ShownClose)
                gate.SceneObject.SetActive(false);
    }

    private void Score(MudBogging run, MudBogging.Completed completed)
    {
        capturedScreenshots = completed.photos;
        AccruedWear = run.TruckWear;
        var score = new MudBoggingScore(player, completed.result.totalScore, eventInfo.GetLeaderboardInfo());
        scores.Add(score);
        ReportScore(eventInfo, scores, player, score, run.respawnCount, completed);
    }
}
