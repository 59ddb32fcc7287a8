/*
 * Holds what lasts through a whole drag tournament: the bracket, the field's results, the current
 * opponent with its truck and lane, and the totals that pass from race to race. The constructor
 * draws the first opponent and makes up the qualifying times; Start then draws lanes, creates both
 * trucks and opens the first phase. Between knockout races RespawnTrucks replaces the opponent
 * while a screen is shown, and OnKnockoutPhaseEnd waits for it before the next Drag is made. The
 * Drag destroys the opponent's truck; the player's is reused.
 */
using System;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>A qualifier and a knockout. The player races one opponent at a time; all other times are made up.</summary>
public abstract partial class GameModuleDragBase<T> : GameModuleEvent
    where T : DragEventBaseInfo
{
    public const int QUALIFIER_COMPETITOR_COUNT = 12,
        KNOCKOUT_COMPETITOR_COUNT = KnockoutTournament.Places;

    /// <summary>
    /// Scales the opponent's dirt: a round value of 1 gives 1 / 4 times 0.7 to 1, so 0.175 to 0.25.
    /// </summary>
    private const int RoundTypes = 4;

    protected readonly T eventInfo;
    protected readonly CompetitorData player;
    protected readonly GameSkidmarks opponentSkidmarks;
    protected CompetitorData opponent;
    protected VehicleTruck opponentTruck = null!;
    protected DragLevelSpawn playerInfo = null!,
        opponentInfo = null!;
    protected int playerSpawnIndex,
        opponentSpawnIndex;

    private readonly SeededRandom chance;
    private readonly KnockoutTournament knockoutTournament;

    /// <summary>The made-up qualifying times, then the opponent's and the player's.</summary>
    private readonly DragBracketResult[] preStandingsScores;
    /// <summary>
    /// The same object goes into each Drag, so a race can tell from it whether earlier rounds have
    /// a time.
    /// </summary>
    private readonly Drag.DragCompletion dragCompletion = new();
    private Task respawnTruckTask = Task.CompletedTask;
    private int respawnCount;
    private float opponentSeconds; // the time that the opponent is known for, and so should take

    /// <param name="competitors">Without the player.</param>
    /// <param name="chance">The random source for the rivals' results.</param>
    protected GameModuleDragBase(
        T eventInfo,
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
        this.chance = chance;
        // The opponent, its time and then the other times are drawn from chance in this order; a
        // draw added in between would change the results that follow for the same seed.
        opponent = competitors[chance.Next(competitors.Length)];
        opponentSeconds = Simulate([opponent])[0].Score;
        opponentSkidmarks = new GameSkidmarks(Global.QualitySettings.SkidmarkCount);
        knockoutTournament = new KnockoutTournament(competitors, player);
        var board = eventInfo.GetLeaderboardInfo();
        var others = Simulate([
            .. competitors.Where(competitor => !competitor.Equals(player) && !competitor.Equals(opponent)),
        ]);
        // The last two have no splits yet. Record replaces them by position, so the opponent must
        // stay second to last and the player last.
        preStandingsScores = [.. others.OrderBy(result => result.Score), new(opponent, board), new(player, board)];
    }

    public override async Task Start(IProgressEvent progress)
    {
        var own = progress.RegisterEvent("Create Player Truck", ProgressWeight.Huge);
        var other = progress.RegisterEvent("Create Opponent Truck", ProgressWeight.Large);
        var ruts = progress.RegisterEvent("Generate Mud Ruts", ProgressWeight.Medium);
        // Sets playerInfo and opponentInfo, which the trucks and the ruts below need.
        DrawLanes();
        await Watching(CreateTrucks());
        await GenerateRuts(ruts, [playerInfo.Track, opponentInfo.Track], player.Truck.FrontAxle?.Info.Width);
        phase = skipIntro ? CreateDragPhase() : ShowStandings(preStandingsScores, 1f);

        async Task CreateTrucks()
        {
            playerTruck = await CreateEventTruck(player.Truck, playerInfo.Spawn, Global, own);
            await CreateOpponentTruck(other, 0f);
        }
    }

    public override void OnDestroy()
    {
        base.OnDestroy();
        // A Drag destroys this truck when it is itself destroyed, so between races there may be
        // none left.
        if (opponentTruck.Exists())
            opponentTruck.Destroy();
        opponentSkidmarks.Destroy();
        DropEarlierPhotos();
    }

    protected override LevelSpawn[] GetSpawns() => SceneObject.FindAll<DragLevelSpawn>();

    /// <summary>Chooses the player's lane in the next race: 0 or 1.</summary>
    protected virtual int ChoosePlayerLane() => chance.Next(2);

    /// <summary>
    /// Built anew at each call, so it holds the current truck and lane; it is only usable after
    /// DrawLanes and once the truck exists.
    /// </summary>
    protected DragEntrant PlayerEntrant => new(player, playerTruck, playerInfo, playerSpawnIndex);
    protected DragEntrant OpponentEntrant => new(opponent, opponentTruck, opponentInfo, opponentSpawnIndex);

    protected virtual Drag CreateDragPhase() =>
        new(
            PlayerEntrant,
            OpponentEntrant,
            eventInfo,
            difficultyScoringModifier,
            opponentSkidmarks,
            RunContext,
            this,
            respawnCount,
            dragCompletion,
            opponentSeconds
        );

    private DragBracketResult[] Simulate(CompetitorData[] field) =>
        EventScoring.GetDragResults(eventInfo, field, difficultyScoringModifier.TimeModifier, chance);

    private void DrawLanes()
    {
        if (spawns.Length < 2)
            throw new InvalidOperationException($"A race needs two lanes, but {eventInfo.Scene} has {spawns.Length}.");
        playerSpawnIndex = ChoosePlayerLane();
        // 0 gives 1 and 1 gives 0, so spawns past the first two stay unused. An override that
        // chose lane 2 would make this -1, outside the array.
        opponentSpawnIndex = 1 - playerSpawnIndex;
        (playerInfo, opponentInfo) = (
            (DragLevelSpawn)spawns[playerSpawnIndex],
            (DragLevelSpawn)spawns[opponentSpawnIndex]
        );
    }

    private async Task CreateOpponentTruck(IProgressEvent? progress, float mud)
    {
        opponentTruck = await CreateEventTruck(opponent.Truck, opponentInfo.Spawn, Global, progress);
        if (mud <= 0f)
            return;
        opponentTruck.SetBodyCoverage(MathF.Min(mud, 1f), 0f);
        // The factor varies from wheel to wheel: mud of 0.5 gives 0.45 to 0.55. It can lift a
        // value above 1, hence the clamp.
        for (int wheel = 0; wheel < 4; wheel++)
            opponentTruck.SetWheelCoverage(Numbers.Clamp01(mud * Numbers.Random.Next(0.9f, 1.1f)), 0f, wheel);
    }

    // The next opponent comes with the dirt of the rounds that it has won.
    private async Task RespawnTrucks()
    {
        // Opponent and lanes are replaced before the new truck is created from them. The truck
        // field is simply overwritten later, so the last truck must already have been destroyed by
        // its Drag.
        opponent = knockoutTournament.GetOpponent();
        opponentSeconds = knockoutTournament.GetResultBefore(knockoutTournament.Round, opponent).Score;
        DrawLanes();
        await playerTruck.ResetAxleDamage(CancellationToken.None, Async.Priority.Normal);
        // First, since a player who never left the start stands where the new opponent may be put.
        var settled = playerTruck.RespawnWaitForRigidbodyRestingPositions(
            playerInfo.Spawn.Position,
            playerInfo.Spawn.Forward
        );
        // The player's truck settles while the new one loads; the task ends when both are done,
        // and fails if either fails.
        await Task.WhenAll(
            settled,
            CreateOpponentTruck(null, (float)knockoutTournament.RoundType / RoundTypes * Numbers.Random.Next(0.7f, 1f))
        );
    }

    private async Task OnKnockoutPhaseEnd()
    {
        try
        {
            // An error in RespawnTrucks stays in its task until this wait, and so ends up in the
            // catch below.
            await Watching(respawnTruckTask);
            phase = CreateDragPhase();
        }
        catch
        {
            End(
                new Event.MainMenu(
                    dragCompletion,
                    null,
                    1,
                    GetPlayDuration(),
                    AccruedWear,
                    respawnCount,
                    Global.CameraMode
                )
            ); // rather than an empty screen
            throw;
        }
    }
}
