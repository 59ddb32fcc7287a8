/*
 * Drives a randomly generated truck over a jump without a player and logs whether the landing is
 * scored as a slap wheelie. Open starts LoadEvent, which creates the truck, registers this mode as
 * listener of a TricksMultiplier and starts the AutoRace routine. That routine accelerates, waits
 * for the nose to touch down, pushes it up, and then hands the truck to the player's controls.
 * Meanwhile the listener methods report the trick; they share its name through currentTrickName.
 */
using System;
using System.Collections;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// A truck that takes a jump by itself and has its nose pushed up when it lands on it. The log tells whether that
/// counts as a slap wheelie, as it does for about three trucks in four.
/// </summary>
[TestPlayer.Plays]
public class GameModeTestSlapWheelie()
    : GameModeEvent<FreestyleEventInfo>(Arena, new DifficultyCalculator(Arena, 0), skipIntro: false),
        TricksMultiplier.IListener,
        EventController.IEventTarget
{
    private const string SlapWheelie = "Slap Wheelie";
    /// <summary>
    /// The flight time is an upper limit, while the other two run their full length.
    /// </summary>
    private const float RunUpSeconds = 5.1f,
        LongestFlightSeconds = 4f,
        LiftSeconds = 0.2f;
    private const float Lift = 20f; // metres per second squared; with twice that, most trucks turn over

    /// <summary>
    /// The truck, the tricks and the cameras are set by LoadEvent. The controllers and the HUD stay
    /// null until AutoRace has finished the jump.
    /// </summary>
    protected VehicleTruck playerTruck = null!;
    protected TricksMultiplier tricks = null!;
    protected Cameras cameras = null!;
    protected VehicleController controller = null!;
    protected EventController eventController = null!;
    protected InGameControls inGameControls = null!;
    private string currentTrickName = "";

    /// <summary>
    /// Static because the constructor passes it to the base class, where instance members cannot be
    /// used yet.
    /// </summary>
    private static FreestyleEventInfo Arena => Info.ByKey<FreestyleEventInfo>("event_rizizavivod_freestyle_single");

    public override void Open()
    {
        base.Open();
        // Open does not wait for the truck: it returns while LoadEvent is still running, and
        // failures in there go to the wrapper.
        AsyncErrorHandling.WrapErrors(LoadEvent());
    }

    void TricksMultiplier.IListener.Started(int score, Trick trick, int multiplier)
    {
        // Kept for Updated, which compares this name and not that of the trick it is given. A
        // trick without a name is stored as an empty string, so the comparison simply fails.
        currentTrickName = trick.Name ?? "";
        // Logged as an error, although it reports the result the mode is waiting for.
        if (currentTrickName == SlapWheelie)
            EngineLog.Error("Started Slap wheelie");
    }

    void TricksMultiplier.IListener.Updated(int score, Trick trick)
    {
        if (currentTrickName == SlapWheelie)
            EngineLog.Error("Slap Wheelie Updated");
    }

    void TricksMultiplier.IListener.BeginSucceeded(float fadeTime) { }

    void TricksMultiplier.IListener.Succeeded(int total) { }

    void TricksMultiplier.IListener.Failed() { }

    // The event controller that would call these is never enabled.
    void EventController.IEventTarget.Pause() => throw new NotImplementedException();

    void EventController.IEventTarget.SwitchCameras() => throw new NotImplementedException();

    void EventController.IEventTarget.TakeScreenshot() => throw new NotImplementedException();

    protected override TipInfo? GetTipInfo() => TipInfo.GetRandomTip(TipCriteria.General);

    protected override void Restart() { }

    protected override void OnCompletedEvent(Event.EventData data) { }

    protected override void SendEndAnalytics(Event.EventData data) { }

    protected virtual void SetupVehicleController(
        ControlsSettings controlSettings,
        VehicleTruck truck,
        out VehicleController controller,
        out EventController eventController,
        out InGameControls UI
    )
    {
        // A gamepad player gets the touch controller, which also reacts to gamepads. The replaced
        // type goes to MakeGearboxController too, so that pedals and gearbox match.
        ControlType type =
            controlSettings.ControlType == ControlType.Controller ? ControlType.Touch : controlSettings.ControlType;
        controller = type switch
        {
            ControlType.Touch => new VehicleTouchController(false, truck, controlSettings),
            ControlType.Tilt => new VehicleTiltController(false, truck, controlSettings),
            _ => new VehicleKeyboardController(false, truck, controlSettings),
        };
        // Follows the controller that was really created, so the touch version of the event
        // controller appears only beside a touch vehicle controller; otherwise the casts below
        // give null.
        eventController =
            controller is VehicleTouchController
                ? new EventTouchController(false, this)
                : new EventController(false, this);
        UI = new InGameControls(
            new ControlsSettings(ControlsSettingsData.Factory.Default(0)),
            eventController as EventTouchController,
            controller as VehicleTouchController,
            FOZ.GameModeTestBase.MakeGearboxController(type, truck),
            truck
        );
    }

    private async Task LoadEvent()
    {
        // The seed is random, so each run may drive a different truck and end differently.
        await CreateEventTruck(TestPlayer.Generate(Seed.Random()), Entity.First<LevelSpawn>()!.Spawn);
        tricks = new TricksMultiplier(playerTruck, this);
        cameras = GetEventCameras(playerTruck, level.TVCameras);
        // Started last, because the routine uses playerTruck and the listener should be in place
        // before the truck moves.
        _ = StartCoroutine(AutoRace());
    }

    private async Task CreateEventTruck(Truck truckTemplate, Placement initialSpawn)
    {
        playerTruck = await VehicleTruck.Create(
            truckTemplate,
            QualitySettings.CreateTemp(),
            Global.Audio,
            VehicleOptions.Event,
            initialSpawn.Position,
            initialSpawn.Forward,
            CancellationToken.None,
            Async.Priority.Background
        );
        playerTruck.rigidbody.Frozen = FrozenAxes.None;
    }

    private Cameras GetEventCameras(VehicleTruck truck, Placement[] tvCameraPositions) =>
        TestCameras.Around(truck, Global.QualitySettings, tvCameraPositions);

    /// <summary>
    /// True only when both front wheels touch the ground and both rear wheels are in the air. A
    /// landing on one front wheel or on all four does not count.
    /// </summary>
    private bool IsOnItsNose()
    {
        Tricks.IVehicleTarget wheels = playerTruck; // the front ones come first
        return wheels.GetOnGround(0) && wheels.GetOnGround(1) && !wheels.GetOnGround(2) && !wheels.GetOnGround(3);
    }

    private IEnumerator AutoRace()
    {
        // The throttle stays down through run-up, flight and lift, until the Hold call without
        // arguments below.
        playerTruck.Hold(throttle: 1f);
        yield return Wait.Seconds(RunUpSeconds);
        // Ends at the nose landing or after four seconds. The lift follows in both cases, so a
        // truck that never lands on its nose is pushed too.
        for (float left = LongestFlightSeconds; left > 0f && !IsOnItsNose(); left -= Clock.Delta)
            yield return null;
        // Spreads the push over several frames. At 50 frames per second each adds 20 * 0.02 = 0.4
        // metres per second, which makes about 4 in 0.2 seconds; scaling by Clock.Delta keeps that
        // sum roughly the same at other frame rates.
        for (float left = LiftSeconds; left > 0f; left -= Clock.Delta)
        {
            yield return null;
            // Applied at the front axle and not at the centre, so that it turns the nose up as
            // well as lifting the truck. A velocity change does not depend on mass, so heavy and
            // light trucks get the same push.
            playerTruck.rigidbody.AddForceAt(
                Vector3.UnitY * Lift * Clock.Delta,
                playerTruck.axles.frontAxle!.Placement.Position,
                ForceKind.VelocityChange
            );
        }
        playerTruck.Hold();

        // Created only now, since the controller sets the pedals in every step, and pulls the handbrake while it is
        // disabled.
        SetupVehicleController(
            Global.ControlsSettings,
            playerTruck,
            out controller,
            out eventController,
            out inGameControls
        );
        inGameControls.SetActive(true);
        controller.IsEnabled = true;
    }
}
