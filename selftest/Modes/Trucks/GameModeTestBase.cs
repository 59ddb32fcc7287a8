/*
 * Sets up a drivable truck for a test mode and lets a key step through its cameras. Load fixes the
 * order: the level comes first through LoadLevel, then the level and crowd controllers, then the
 * truck at the place GetSpawn returns. CreatePlayerEventTruck has CreateEventTruck build the truck
 * and then puts controls, HUD and cameras around it. Derived modes supply GetSpawn, may replace
 * the level or the controls, and share the truck and its helpers through the protected fields.
 */
using System;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Base of the test modes in which the test truck is driven as in an event. C goes to the next camera.
/// </summary>
public abstract class GameModeTestBase : GameModePhase<GameGlobals>
{
    /// <summary>
    /// Load fills these fields, and they hold null until it reaches them: the level and crowd
    /// controllers come before the truck, its controls and cameras after it.
    /// </summary>
    protected CompetitorData playerCompetitor = null!;
    protected VehicleTruck truck = null!;
    protected VehicleController controller = null!;
    protected GearboxController gearboxController = null!;
    protected InGameControls inGameControlsHUD = null!;
    protected LevelController levelManager = null!;
    protected CameraDirector cameras = null!;
    protected GameSkidmarks skidmarks = null!;
    protected CrowdController crowdController = null!;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        await LoadLevel(progress); // first, since it removes everything in the scenes
        GC.Collect();
        levelManager = new LevelController(Global.Audio); // also gives breakable objects their sound
        // Must exist before CreatePlayerEventTruck runs, which gives it the truck as its target.
        crowdController = new CrowdController(Global.Audio);
        playerCompetitor = new PlayerCompetitorData(TruckGenerator.CreateTestTruck(), "Test", 0);
        // GetSpawn is called only after LoadLevel has finished, so an override may search the
        // loaded level for its spawn point.
        await CreatePlayerEventTruck(playerCompetitor.Truck, GetSpawn(), progress);
    }

    public override void Update()
    {
        base.Update();
        if (Devices.WentDown(EngineLayer.Key.C))
            cameras.SelectNext();
    }

    public override void OnEnd(IPhase sender, IData data) { }

    public override void OnData(IPhase sender, IData data) { }

    /// <summary>
    /// The declared type is the touch controller, so the gamepad, wheel and keyboard versions must
    /// convert to it. A control type that is not listed gets the keyboard version.
    /// </summary>
    internal static GearboxTouchController MakeGearboxController(ControlType type, VehicleTruck truck) =>
        type switch
        {
            ControlType.Controller => new GearboxGamepadController(false, truck),
            ControlType.Touch or ControlType.Tilt => new GearboxTouchController(false, truck),
            ControlType.Wheel => new GearboxWheelController(false, truck),
            _ => new GearboxKeyboardController(false, truck),
        };

    /// <summary>
    /// Loads the level to drive in. By default, the truck drives in the scenes that are already loaded.
    /// </summary>
    protected virtual Task LoadLevel(IProgressEvent progress) => Task.CompletedTask;

    protected abstract Placement GetSpawn();

    /// <summary>
    /// Merges the bounds of the active scene's root objects; inactive objects do not count.
    /// </summary>
    protected virtual Bounds GetBounds() =>
        SceneList.Active.Roots.ForEachReturn(root => root.Placement).GetWorldBounds(includeInactive: false);

    protected virtual void SetupVehicleController(
        ControlsSettings controlSettings,
        VehicleTruck truck,
        out VehicleController controller,
        out GearboxController gearboxController,
        out InGameControls inGameControlsHud
    )
    {
        controller = controlSettings.ControlType switch
        {
            ControlType.Controller => new VehicleGamepadController(false, truck, controlSettings),
            ControlType.Touch => new VehicleTouchController(false, truck, controlSettings),
            ControlType.Tilt => new VehicleTiltController(false, truck, controlSettings),
            ControlType.Wheel => new VehicleWheelController(false, truck),
            _ => new VehicleKeyboardController(false, truck, controlSettings),
        };
        // This variable keeps the touch type for the HUD below, while the out parameter is typed
        // as a plain GearboxController.
        var gearbox = MakeGearboxController(controlSettings.ControlType, truck);
        gearboxController = gearbox;
        // The null stands where the touch controller of an event would go, as these modes have
        // none. The cast gives null as well when the chosen controller is not a
        // VehicleTouchController.
        inGameControlsHud = new InGameControls(
            new ControlsSettings(ControlsSettingsData.Factory.Default(0)),
            null,
            controller as VehicleTouchController,
            gearbox,
            truck
        );
    }

    protected async Task CreatePlayerEventTruck(Truck truckData, Placement initialSpawn, IProgressEvent progress)
    {
        await CreateEventTruck(truckData, initialSpawn, progress);
        crowdController.SetTarget(truck.Placement);
        SetupVehicleController(
            Global.ControlsSettings,
            truck,
            out controller,
            out gearboxController,
            out inGameControlsHUD
        );
        // Both controllers were created with false, so they have to be switched on here.
        controller.IsEnabled = true;
        gearboxController.IsEnabled = true;
        inGameControlsHUD.SetActive(true);
        cameras = GetEventCameras(truck);
        // Released last, so that the truck cannot move before its controls and cameras are in
        // place.
        truck.rigidbody.Frozen = FrozenAxes.None;
    }

    protected async Task CreateEventTruck(Truck truckData, Placement initialSpawn, IProgressEvent progress)
    {
        truck = await VehicleTruck.Create(
            truckData,
            Global.QualitySettings,
            Global.Audio,
            VehicleOptions.Event,
            initialSpawn.Position,
            initialSpawn.Forward,
            CancellationToken.None,
            Async.Priority.Background,
            progress
        );
        skidmarks = new GameSkidmarks(Global.QualitySettings.SkidmarkCount);
        truck.SetSkidmarks(skidmarks);
        // The driver is settled before the cameras are made, because TestCameras.Around looks for
        // a DriverEntity on the truck to find the head.
        truck.AssignDriver(Info.ByKey<DriverInfo>("driver_default"));
        truck.EnableDriver(true);
        // Homing compares heights only: with a spawn at height 1, the truck comes back once it is
        // below -39. It returns with the identity rotation, not facing initialSpawn.Forward.
        Homing.Keep(truck, initialSpawn.Position);
    }

    protected CameraDirector GetEventCameras(VehicleTruck playerTruck) =>
        TestCameras.Around(playerTruck, Global.QualitySettings);
}
