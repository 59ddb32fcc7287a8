/*
 * Loads a scene and drops a truck into it from above, ready to be driven. Load brings in the scene
 * named by SceneName; Open then finds the level's markers and starts SpawnTruck without waiting
 * for it. Derived modes choose another scene or starting point by overriding the two properties.
 */
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ.Tests;

/// <summary>Drops the player's first truck on the test ground, or the test truck if they have none.</summary>
public class GameModeTestTruck : GameModeBase<GameGlobals>
{
    private const float DropHeight = 15f; // metres

    /// <summary>
    /// Turns true at the end of SpawnTruck. Until then truck and cameras may be null, even after
    /// Open has returned.
    /// </summary>
    protected bool initialized;
    protected TestLevel? level;
    protected VehicleTruck truck = null!;
    protected Cameras cameras = null!;

    protected virtual string SceneName => TestScenes.Ground;
    protected virtual Vector3 Start => TestScenes.Start;

    private static IDatabase database => Context.Current.Get<IDatabase>();
    private static Profile profile => database.Profile;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        TestScenes.Register();
        await LoadLevelAsync(progress.RegisterEvent("Load Level(s)", ProgressWeight.Huge), [SceneName]);
    }

    public override void Open()
    {
        // Stays null if the scene has no TestLevel.
        level = SceneObject.FindFirst<TestLevel>();
        AsyncErrorHandling.WrapErrors(SpawnTruck());
    }

    protected Cameras GetEventCameras(VehicleTruck playerTruck) =>
        TestCameras.Around(
            playerTruck,
            Global.QualitySettings,
            firstPerson: new CameraFixed("First Person Camera", playerTruck.ChassisEntity.FirstPersonView, 60f)
        );

    private async Task SpawnTruck()
    {
        // An empty first slot, held as null, leads to the generated test truck.
        Truck template = profile.Trucks[0]?.Duplicate(shallow: false) ?? TruckGenerator.CreateTestTruck(); // so that the original gets no dents
        truck = await VehicleTruck.Create(
            template,
            QualitySettings.CreateTemp(),
            Global.Audio,
            VehicleOptions.Event,
            Start,
            Vector3.UnitZ,
            CancellationToken.None,
            Async.Priority.Background
        );
        truck.rigidbody.Frozen = FrozenAxes.None;
        // The height is absolute and replaces that of Start: (-44, 1, -16) becomes (-44, 15, -16).
        // Homing below still measures falls from Start itself.
        truck.Place(Start.SetY(DropHeight), Quaternion.Identity);
        Homing.Keep(truck, Start);
        _ = new VehicleTouchController(true, truck, Global.ControlsSettings); // it also reacts to keys and gamepads
        cameras = GetEventCameras(truck);
        initialized = true;
    }
}
