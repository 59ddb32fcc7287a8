using System;
using System.Collections;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using JUXFramework.Lights;

namespace FOZ.Phases;

/// <summary>
/// Base of all phases in which a truck is driven: controls, cameras, pause, respawning and statistics. The class below it brings the
/// lights, the rules and the record that the run ends with. Its constructor sets <see cref="playerTruck"/>, calls
/// <see cref="SetupPlayerEventTruck"/>, and makes the <see cref="RaceStart"/> last of all, since that takes the focus.
/// </summary>
public abstract partial class Event : GameGlobalsPhase, VehicleController.IRespawnTarget, EventController.IEventTarget
{
    /// <summary>Seconds that the start lights are seen before they begin, and after they have turned green.</summary>
    protected const float LIGHTS_WAIT_TIME = 1.3f, LIGHTS_ADDTIONAL_TIME = 1.3f;

    private const float OffTrackSetback = 10f; // metres
    private const float PushingPedal = 0.5f;
    private const float StandstillTime = 0.5f, StandstillRoom = 1f, StandstillTurn = 0.97f; // seconds, metres, and the cosine of an angle
    private const float RoomToSetOff = 10f, LongestLook = 40f, TailToMiddle = 3f; // metres; the first two from the tail
    private const float SteepestRamp = 0.5f; // the height of its normal

    private static readonly LanguageKey backOnWheels = new("controls_respawn"), backOnCourse = new("controls_back_on_course"),
        turnRound = new("controls_turn_round");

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

    private (Vector3 Place, Vector3 Heading, float Since) standstill;
    private bool hasEnded;

    protected Event(CompetitorData player, Level level, GameSkidmarks skidmarks, CrowdController crowdController, IPhaseData settings,
        Achievements achievements, Statistics statistics, IPhaseOwner owner, IEventData? module) : base(owner)
    {
        this.player = player;
        this.level = level;
        this.skidmarks = skidmarks;
        this.crowdController = crowdController;
        this.settings = settings;
        this.achievements = achievements;
        this.statistics = statistics;
        audio = settings.Audio;
        eventModule = module;
        levelManager = new LevelController(audio);
        module?.StartPlay();
        eventAudio = EventAudio.Create(audio);
        pause = new Pause(settings, this, this);
        devices = new DeviceManager(this);
    }

    public int respawnCount { get; protected set; }

    /// <summary>What the player's truck has suffered, as of the end of the run.</summary>
    public WearResults TruckWear { get; private set; }

    public float RespawnTimeout => 1f;

    /// <summary>The ground below or above a place; the place itself where there is none.</summary>
    public static Vector3 FindClosestTerrainLocation(Vector3 position) =>
        PhysicsWorld.Raycast(new Ray(position + Vector3.UnitY * 200f, -Vector3.UnitY), 600f, out var hit, GameLayers.Masks.GroundingLayers)
            ? hit.Point : position;

    /// <summary>Where along a track a truck is put back: one that has left the track loses some way.</summary>
    public static float GetRespawnProgress(float progress, RacingLine line, VehicleTruck vehicle)
    {
        var point = line.Path.GetPointOnSpline(progress);
        TrackNode before = line.Nodes[point.previousControlNode], after = line.Nodes[point.nextControlNode];
        float left = Numbers.Lerp(before.leftDist, after.leftDist, point.controlNodeInterpolation);
        float right = Numbers.Lerp(before.rightDist, after.rightDist, point.controlNodeInterpolation);
        Vector3 centre = point.closestPoint + Vector3.Cross(point.direction, -Vector3.UnitY) * ((right - left) * 0.5f);
        bool isOffTrack = (vehicle.Placement.Position - centre).RemoveY().Length() > (left + right) * 0.5f;
        return isOffTrack ? MathF.Max(0f, progress - OffTrackSetback) : progress;
    }

    public void Respawn() => StartCoroutine(RespawnRoutine());

    public override void OnEnd(IPhase sender, IData data)
    {
        base.OnEnd(sender, data);
        if (sender is RaceStart) EnableEventInput(true);
    }

    public override void OnUpdate()
    {
        skidmarks.Update();
        WatchLoading();
        WatchForLostDevice();
        bool isStranded = controller.IsEnabled && StandsStill();
        inGameControls.SuggestRespawn(isStranded && playerTruck.CanDriveOn ? FindHelp() : null);
        inGameControls.SuggestEnd(isStranded && eventController.IsEnabled && !playerTruck.CanDriveOn); // no respawn puts wheels back on
    }

    public override void OnShow() => InGameControlsVisible(true);
    public override void OnHide() => InGameControlsVisible(false);

    public override void OnDestroy()
    {
        if (playerTruck.Exists()) TruckWear = playerTruck.GetAccruedWear();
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
        if (eventAudio.Exists()) eventAudio.Destroy();
    }

    /// <summary>The scores of all who take part, the best first.</summary>
    protected abstract IEventScore[] GetEndRunResults(out int playerRank);
    protected abstract CompetitorData[] GetCompetitors();

    /// <summary>Whether <see cref="OnRespawn"/> takes the truck back to a course.</summary>
    protected virtual bool HasCourse => false;

    /// <summary>The record that the run would end with now.</summary>
    protected virtual PhaseData? GetCompletionData() => null;

    protected virtual void OnEventEnd() { }

    /// <summary>Puts the truck back on its wheels where it is, with open ground ahead.</summary>
    protected virtual void OnRespawn()
    {
        respawnCount++;
        playerTruck.Respawn(playerTruck.Placement.Position, FindWayOut());
    }

    /// <summary>Puts the truck back on its course, never ahead of where it was.</summary>
    protected void RespawnOnLine(RacingLine line, TrackProgressTracker tracker)
    {
        respawnCount++;
        var point = line.GetClosestRespawnNode(GetRespawnProgress(tracker.CurrentProgress, line, playerTruck), lookBehind: true);
        playerTruck.Respawn(FindClosestTerrainLocation(point.Position), point.Forward);
        tracker.MoveTo(line.Path.GetDistanceToInterpolatedNode(line.GetInterpolatedPointIndex(point)));
    }

    protected void SetupPlayerEventTruck(Placement spawn)
    {
        if (playerTruck == null) throw new InvalidOperationException("PlayerTruck must be set before calling SetupPlayerEventTruck");
        SetupEventTruck(playerTruck, spawn, skidmarks);
        playerDriver = playerTruck.GetComponentInChildren<DriverEntity>();
        playerTruck.SetVibration(settings.Vibration);
        crowdController.SetTarget(playerTruck.Placement);
        SetupVehicleController(settings.ControlsSettings, playerTruck, out controller, out eventController, out inGameControls);
        cameras = GetEventCameras(playerTruck, level.TVCameras);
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

    /// <summary>Both controllers begin switched off.</summary>
    protected virtual void SetupVehicleController(ControlsSettings controlSettings, VehicleTruck truck, out VehicleController controller,
        out EventController eventController, out InGameControls inGameControls)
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
        // Translated now, not in the middle of the run.
        foreach (var help in (ReadOnlySpan<LanguageKey>)[backOnWheels, backOnCourse, turnRound]) inGameControls.SuggestRespawn(help);
    }

    protected void EnableTruckInput(bool enabled) => controller.IsEnabled = enabled;

    /// <summary>Pause, camera and screenshot.</summary>
    protected void EnableEventInput(bool enabled) => eventController.IsEnabled = enabled;

    protected void InGameControlsVisible(bool visible)
    {
        if (inGameControls != null) inGameControls.SetActive(visible);
    }

    /// <summary>Runs until the lights are green. They go from the screen by themselves.</summary>
    protected IEnumerator RunStartLights(RaceLights lights, RacingLightsHUD display)
    {
        display.SetActive(true);
        inGameControls.ShowDrivingHints();
        yield return Wait.Seconds(LIGHTS_WAIT_TIME);
        eventAudio.PlayStartHorn();
        lights.StartSequence();
        yield return Wait.Seconds(lights.PreRaceTime);
        StartCoroutine(HideLater(display, LIGHTS_ADDTIONAL_TIME));
    }

    protected static IEnumerator HideLater(IMenu screen, float seconds)
    {
        yield return Wait.Seconds(seconds);
        screen.SetActive(false);
    }

    /// <summary>The book-keeping of a run that was driven to its end, or ended by the player; not of one that was given up.</summary>
    protected void EventEnd()
    {
        if (hasEnded) return;
        hasEnded = true;
        database.SaveTruck(player.Truck);
        OnStatisticsEndEvent();
        OnEventEnd();
    }

    // It may well shake where it is stuck, so it is not its speed that tells.
    private bool StandsStill()
    {
        var (place, heading) = (playerTruck.Placement.Position, playerTruck.Placement.Forward);
        if (Vector3.Distance(place, standstill.Place) > StandstillRoom || Vector3.Dot(heading, standstill.Heading) < StandstillTurn)
            standstill = (place, heading, Clock.Time);
        return Clock.Time - standstill.Since >= StandstillTime;
    }

    // For a truck that goes nowhere: on its side, on its roof, with all wheels off the ground, or with its nose against a wall.
    private LanguageKey? FindHelp()
    {
        if (playerTruck.Placement.Up.Y < 0.5f || !playerTruck.GetOnGround()) return backOnWheels;
        return playerTruck.Controls.Accelerator <= PushingPedal ? null : HasCourse ? backOnCourse : turnRound;
    }

    // Straight on, unless a fence is in the way: then to where there is most room.
    private Vector3 FindWayOut()
    {
        // From the ground behind the truck, which may have climbed up the fence.
        Vector3 ahead = playerTruck.Placement.Forward.FlattenAndNormalize(), best = ahead;
        Vector3 from = FindClosestTerrainLocation(playerTruck.Placement.Position - ahead * TailToMiddle) + Vector3.UnitY;
        float most = RoomTowards(ahead);
        if (most >= RoomToSetOff || ahead == Vector3.Zero) return playerTruck.Placement.Forward;
        foreach (float turn in (ReadOnlySpan<float>)[180f, 135f, 225f, 90f, 270f, 45f, 315f]) // among equals, straight away from it
        {
            Vector3 way = Rotations.Euler(0f, turn, 0f).Rotate(ahead);
            if (RoomTowards(way) is var room && room > most) (best, most) = (way, room);
        }
        return best;

        float RoomTowards(Vector3 way) =>
            PhysicsWorld.SphereCast(new Ray(from, way), 0.5f, LongestLook, out var hit, FinishCamera.SolidLayers) && hit.Normal.Y < SteepestRamp
                ? hit.Distance : LongestLook;
    }

    private IEnumerator RespawnRoutine()
    {
        inGameControls.EnableRespawnButton(false);
        OnRespawn();
        do yield return null;
        while (!controller.CanRespawn);
        inGameControls.EnableRespawnButton(true);
    }

    private void DestroyControls()
    {
        inGameControls.SafeDestroy();
        controller?.Destroy();
        eventController?.Destroy();
    }
}
