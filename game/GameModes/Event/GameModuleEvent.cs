using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using FOZ.Phases;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Runs one event in a level that is loaded: it builds the trucks, and chooses each of the event's phases when the one
/// before has ended. It ends with the record of the whole event.
/// </summary>
public abstract partial class GameModuleEvent : BaseEventModule<GameGlobals>, IEventData
{
    protected readonly EventInfo info;
    protected readonly Level level;
    protected readonly bool skipIntro;
    protected readonly DifficultyCalculator difficultyScoringModifier;
    protected readonly CrowdController crowdController;
    protected readonly ICashDisplay cashListener;
    protected readonly GameSkidmarks skidmarks;
    protected readonly CameraLevelPanInfo cameraPan;
    protected readonly LevelSpawn[] spawns;
    protected VehicleTruck playerTruck = null!;

    private float playDuration;
    private float? playTimer; // when the present stretch began

    protected GameModuleEvent(
        EventInfo eventInfo,
        Level level,
        bool skipIntro,
        DifficultyCalculator difficulty,
        CrowdController crowdController,
        ICashDisplay cashListener,
        IPhaseOwner owner
    )
        : base(owner)
    {
        Analytics.Raise(new StartEvent(eventInfo.Key));
        playTimer = Clock.RealTime;
        info = eventInfo;
        this.level = level;
        this.skipIntro = skipIntro;
        this.crowdController = crowdController;
        this.cashListener = cashListener;
        difficultyScoringModifier = difficulty;
        sponsorRewards = SponsorRewardsOf(eventInfo, profile.GetHighestSponsorReward());
        cameraPan = Entity.First<CameraLevelPanInfo>()!;
        spawns = GetSpawns();
        skidmarks = new GameSkidmarks(Global.QualitySettings.SkidmarkCount);
    }

    /// <summary>The context for the runs that this module begins.</summary>
    protected RunContext RunContext =>
        new(level, skidmarks, crowdController, Global, Global.Achievements, profile.Statistics, this);

    protected LevelInfo LevelInfo => ((EventInfo.ILevel)info).GetLevelInfo();

    /// <summary>Builds the event behind the loading screen, and makes its first phase.</summary>
    public abstract Task Start(IProgressEvent progress);

    public virtual void StartPlay() => playTimer = Clock.RealTime;

    public virtual void PausePlay() => (playDuration, playTimer) = (GetPlayDuration(), null);

    public virtual float GetPlayDuration() => playDuration + (Clock.RealTime - playTimer ?? 0f);

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (data is Event.Retry or Event.MainMenu or Event.LoadBackup)
            End(data);
        else if (sender is UnlockScreen)
        {
            profile.MarkLevel(unlockedLevel!, isNews: false);
            database.SaveProfile();
            End(endResultData!);
        }
    }

    public override void OnData(IPhase sender, IData data) { }

    public override void OnUpdate() => skidmarks.Update();

    public override void OnDestroy()
    {
        if (playerTruck.Exists())
            playerTruck.Destroy();
        skidmarks.Destroy();
    }

    /// <summary>Stops the sounds that would follow the player out of the venue.</summary>
    public void Silence()
    {
        CrowdSounds.Silence(Global.Audio);
        if (HasVoiceOver)
            Global.Audio.MuteOneShot(LevelInfo.VoiceOver);
    }

    /// <summary>Finds the spawns of the event. The constructor calls it, so the module is not complete yet.</summary>
    protected abstract LevelSpawn[] GetSpawns();

    /// <summary>Whether <see cref="OnEnd"/> of this class has ended the module, which then must not go on.</summary>
    protected virtual bool HandledByBaseEvent(IPhase sender, IData data) =>
        data is Event.Retry or Event.MainMenu or Event.LoadBackup || sender is UnlockScreen;

    protected static async Task<VehicleTruck> CreateEventTruck(
        Truck truck,
        Placement? initialSpawn,
        IGlobalSettings settings,
        IProgressEvent? progressEvent
    )
    {
        var (position, heading) = initialSpawn.Exists()
            ? (initialSpawn.Position, initialSpawn.Forward)
            : (Vector3.Zero, Vector3.UnitZ);
        var vehicle = await VehicleTruck.Create(
            truck,
            settings.QualitySettings,
            settings.Audio,
            VehicleOptions.Event,
            position,
            heading,
            CancellationToken.None,
            Async.Priority.High,
            progressEvent
        );
        vehicle.AssignDriver(Info.ByKey<DriverInfo>("driver_default"));
        return vehicle;
    }

    /// <summary>Builds <see cref="playerTruck"/> at the first spawn.</summary>
    protected async Task CreatePlayerTruck(Truck truck, IProgressEvent progress)
    {
        var building = CreateEventTruck(truck, spawns[0].Spawn, Global, progress);
        await Watching(building);
        playerTruck = await building;
    }

    /// <summary>Keeps a camera on the venue for as long as some work takes.</summary>
    protected async Task Watching(Task work)
    {
        var view = new CameraStatic("Loading truck camera", level.GateCameraPos, 60f);
        // Trucks are built a step each frame, and frames are quick when they don't draw what the loading screen hides.
        if (GameModeMachine.IsLoading)
            view.CullingMask = 0;
        var cameras = new CameraDirector(Global.QualitySettings, view);
        try
        {
            await work;
        }
        finally
        {
            cameras.Destroy();
        }
    }

    /// <param name="rutSeparation">Metres between the two ruts of a pair, or null for the configured distance.</param>
    protected static Task GenerateRuts(
        IProgressEvent mudRutGenerationEvent,
        RacingLine[] racingLines,
        float? rutSeparation
    )
    {
        var seed = Seed.Random();
        EngineLog.Note("Generating Mud Ruts with seed: " + seed);
        return MultiMudRutGenerator.GenerateRuts(seed, racingLines, rutSeparation, mudRutGenerationEvent);
    }

    /// <summary>
    /// Makes ruts along the line that leads from the first spawn, as far apart as the wheels of the player's truck.
    /// </summary>
    protected Task GenerateRuts(IProgressEvent progress, Truck truck) =>
        GenerateRuts(progress, [((TrackSpawn)spawns[0]).Track], truck.FrontAxle?.Info.Width);

    /// <summary>Starts the flight over the venue, with the announcer's words for it.</summary>
    protected FlyBy StartFlyBy(VehicleTruck[] trucks, Placement[] places)
    {
        if (HasVoiceOver)
            Global.Audio.PlayOneShot(LevelInfo.VoiceOver);
        return new FlyByCompetitors(level, trucks, places, Global.QualitySettings, cameraPan, Global, this);
    }

    protected FlyBy StartFlyBy() => StartFlyBy([playerTruck], [spawns[0].Spawn]);

    private bool HasVoiceOver => SoundGroups.Has(LevelInfo.VoiceOver);
}
