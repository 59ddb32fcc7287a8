using System;
using System.Collections;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ.Phases;

/// <summary>
/// Base of all phases in which a truck is driven: controls, cameras, pause, respawning and statistics. Derived classes
/// bring the lights, the rules and the record that the run ends with. Their constructors set <see cref="playerTruck"/>,
/// call <see cref="SetupPlayerEventTruck"/>, and make the <see cref="RaceStart"/> last of all, since that takes the
/// focus.
/// </summary>
public abstract partial class Event : GameGlobalsPhase, VehicleController.IRespawnTarget, EventController.IEventTarget
{
    /// <summary>Seconds that the start lights are seen before they begin, and after they have turned green.</summary>
    protected const float LIGHTS_WAIT_TIME = 1.3f,
        LIGHTS_ADDTIONAL_TIME = 1.3f;

    private const float WayOfNewcomers = 2500f; // metres that the player has driven in all: about five runs

    protected readonly CompetitorData player;
    protected readonly Level level;
    protected readonly GameSkidmarks skidmarks;
    protected readonly CrowdController crowdController;
    protected readonly IPhaseData settings;
    protected readonly IAudio audio;
    protected readonly EventAudio eventAudio;

    /// <summary>Null in runs whose time nobody counts.</summary>
    protected readonly IEventData? eventModule;
    protected VehicleTruck playerTruck = null!;
    protected VehicleController controller = null!;
    protected EventController eventController = null!;
    protected InGameControls inGameControls = null!;
    protected Timer? timer;

    private bool hasEnded,
        isDecided;

    protected Event(CompetitorData player, RunContext context, IPhaseOwner owner)
        : base(owner)
    {
        this.player = player;
        level = context.Level;
        skidmarks = context.Skidmarks;
        crowdController = context.Crowd;
        settings = context.Settings;
        achievements = context.Achievements;
        statistics = context.Statistics;
        eventModule = context.Module;
        audio = settings.Audio;
        levelManager = new LevelController(audio);
        eventModule?.StartPlay();
        eventAudio = EventAudio.Create(audio);
        audio.IsMusicHeldBack = true;
        pause = new Pause(settings, this, this);
        devices = new DeviceManager(this);
    }

    /// <summary>The wear of the player's truck in this run, set when it ends.</summary>
    public WearResults TruckWear { get; private set; }

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (sender is RaceStart)
            EnableEventInput(true);
    }

    public override void OnUpdate()
    {
        skidmarks.Update();
        WatchLoading();
        WatchForAbsence();
        HelpWhereStranded();
    }

    public override void OnShow() => InGameControlsVisible(true);

    public override void OnHide() => InGameControlsVisible(false);

    // Comes before the mode stores the photos, which it only has once the run has ended.
    public override void OnApplicationQuit()
    {
        if (isDecided)
            Conclude();
    }

    public override void OnDestroy()
    {
        if (playerTruck.Exists())
            TruckWear = playerTruck.GetAccruedWear();
        devices.Destroy();
        pause.Destroy();
        CloseGallery();
        loadingScreen.SafeDestroy();
        DestroyControls();
        cameras?.Destroy();
        trackedStatistics?.Destroy();
        levelManager.Destroy();
        truckPhotographer?.Destroy();
        FreePhotosNotHandedOver();
        if (eventAudio.Exists())
            eventAudio.Destroy();
        audio.IsMusicHeldBack = false;
        database.SaveStatistics(); // what was driven counts, however the run has ended
    }

    /// <summary>The scores of all who take part, the best first.</summary>
    protected abstract IEventScore[] GetEndRunResults(out int playerRank);
    protected abstract CompetitorData[] GetCompetitors();

    /// <summary>The record that the run would end with now.</summary>
    protected virtual PhaseData? GetCompletionData() => null;

    protected virtual void OnEventEnd() { }

    protected void SetupPlayerEventTruck(Placement spawn)
    {
        if (playerTruck == null)
            throw new InvalidOperationException("PlayerTruck must be set before calling SetupPlayerEventTruck");
        start = spawn;
        stuck = new StuckWatch(playerTruck, HasCourse);
        SetupEventTruck(playerTruck, spawn, skidmarks);
        playerDriver = playerTruck.GetComponentInChildren<DriverEntity>();
        playerTruck.SetVibration(settings.Vibration);
        crowdController.SetTarget(playerTruck.Placement);
        SetupVehicleController(
            settings.ControlsSettings,
            playerTruck,
            out controller,
            out eventController,
            out inGameControls
        );
        cameras = GetEventCameras(playerTruck, level.TVCameras);
        // Television cameras are for watching: a race can't be started from one, beside a rival who is nearer to it.
        // They also stand in for the view of a driver who isn't there.
        if (Available(settings.CameraMode) == VehicleCameraMode.TV)
            settings.CameraMode = VehicleCameraMode.FollowSimple;
        SelectCamera(VehicleCameraMode.FollowSimple, false);
        StatisticsSetup();
        settings.Shadows.SetTarget(playerTruck.Placement);
        settings.Shadows.OverrideDistance = null;
        truckPhotographer = new Photographer();
    }

    protected static void SetupEventTruck(VehicleTruck truck, Placement spawn, GameSkidmarks skidmarks)
    {
        truck.SetSkidmarks(skidmarks);
        truck.RespawnIf(spawn.Position, spawn.Forward, 3f, 0.8f);
    }

    /// <summary>Creates the controls. Both controllers begin switched off.</summary>
    protected virtual void SetupVehicleController(
        ControlsSettings controlSettings,
        VehicleTruck truck,
        out VehicleController controller,
        out EventController eventController,
        out InGameControls inGameControls
    )
    {
        controller = controlSettings.ControlType switch
        {
            ControlType.Tilt => new VehicleTiltController(false, truck, this, controlSettings),
            ControlType.Touch => new VehicleTouchController(false, truck, this, controlSettings),
            _ => new VehicleWheelController(false, truck, this, controlSettings),
        };
        var buttons = new EventTouchController(false, this);
        eventController = buttons;
        inGameControls = new InGameControls(controlSettings, buttons, controller as VehicleTouchController);
        TranslateHelp();
    }

    protected void EnableTruckInput(bool enabled) => controller.IsEnabled = enabled;

    /// <summary>Switches the controls for pause, camera and screenshot.</summary>
    protected void EnableEventInput(bool enabled) => eventController.IsEnabled = enabled;

    protected void InGameControlsVisible(bool visible)
    {
        if (inGameControls != null)
            inGameControls.SetActive(visible);
    }

    /// <summary>Runs until the lights are green. They disappear from the screen by themselves.</summary>
    protected IEnumerator RunStartLights(RaceLights lights, RacingLightsHUD display)
    {
        display.SetActive(true);
        RemindOfKeys();
        yield return Wait.Seconds(LIGHTS_WAIT_TIME);
        eventAudio.PlayStartHorn();
        lights.StartSequence();
        yield return Wait.Seconds(lights.PreRaceTime);
        StartCoroutine(HideLater(display, LIGHTS_ADDTIONAL_TIME));
    }

    protected void RemindOfKeys()
    {
        if (controller is not AIVehicleController && statistics.TotalDistanceTravelled < WayOfNewcomers)
            inGameControls.ShowDrivingHints();
    }

    protected static IEnumerator HideLater(IMenu screen, float seconds)
    {
        yield return Wait.Seconds(seconds);
        screen.SetActive(false);
    }

    /// <summary>
    /// Saves truck and statistics after a run that was driven to its end, or ended by the player, but not after one
    /// that was abandoned.
    /// </summary>
    protected void EventEnd()
    {
        if (hasEnded)
            return;
        hasEnded = true;
        database.SaveTruck(player.Truck);
        OnStatisticsEndEvent();
        OnEventEnd();
    }

    /// <summary>
    /// To be called when the run is over and its result certain. If the player closes the game before
    /// <see cref="Conclude"/> is called, the result still counts.
    /// </summary>
    protected void SecureResult()
    {
        isDecided = true;
        pause.Forgo(); // its menu offers to retry or leave, which would drop the result
    }

    /// <summary>Ends a run that was driven to its end.</summary>
    protected void Conclude()
    {
        EventEnd();
        End();
    }

    private void DestroyControls()
    {
        inGameControls.SafeDestroy();
        controller?.Destroy();
        eventController?.Destroy();
    }
}
