using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Runs a freestyle event: standings, fly-by, the run, the leaderboard with its prize, photos, and perhaps a new venue.
/// </summary>
public class GameModuleFreestyle : GameModuleEvent
{
    private const float StandingsDelay = 1f;

    private readonly FreestyleEventInfo eventInfo;
    private readonly CompetitorData player;
    private readonly EventScores<FreestyleScore> scores;

    /// <param name="chance">The random source for the rivals' results.</param>
    public GameModuleFreestyle(
        FreestyleEventInfo eventInfo,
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
        scores = EventScoring.GenerateFreestyleScores(competitors, eventInfo, difficulty.ScoreModifier, chance);
        scores.Add(new FreestyleScore(player, 0, eventInfo.GetLeaderboardInfo()));
    }

    public override async Task Start(IProgressEvent progress)
    {
        await CreatePlayerTruck(player.Truck, progress);
        await GenerateRuts(progress.RegisterEvent("Mud Rut Generation", ProgressWeight.Large), player.Truck);
        phase = skipIntro
            ? StartRun()
            : new FreestyleStandings(scores, player, level.GateCameraPos, LevelInfo, Global, StandingsDelay, this);
    }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (HandledByBaseEvent(sender, data))
            return;
        switch (sender)
        {
            case FreestyleStandings:
                phase = StartFlyBy();
                break;
            case FlyByCompetitors:
                phase = StartRun();
                break;
            case Freestyle run when data is Freestyle.FreestyleCompleted completed:
                Score(run, completed);
                PresentTruck();
                phase = new FreestyleLeaderboard(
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
            case FreestyleLeaderboard:
                ShowPhotos(scores.IndexOf(player));
                break;
            case EndPhotoScreen:
                DropUploadedPhotos(data);
                TryShowUnlockScreen(scores.IndexOf(player));
                break;
            default:
                EngineLog.Error($"Unhandled GameModeFreestyle.OnEnd({sender?.GetType()}, {data?.GetType()})");
                break;
        }
    }

    protected override LevelSpawn[] GetSpawns() => [Entity.First<FreestyleLevelSpawn>()!];

    private Freestyle StartRun() => new(playerTruck, player, eventInfo, scores, RunContext, this);

    private void Score(Freestyle run, Freestyle.FreestyleCompleted completed)
    {
        capturedScreenshots = completed.photos;
        AccruedWear = run.TruckWear;
        var score = new FreestyleScore(player, completed.score, eventInfo.GetLeaderboardInfo());
        scores.Add(score);
        ReportScore(eventInfo, scores, player, score, run.respawnCount, completed);
    }
}
