/*
 * Keeps one AI-driven truck repeating the scene's racing line. Load makes sure there is a line,
 * builds the truck and its cameras and starts the first run; Update watches the tracker's progress
 * and starts the next run near the end of the line. The truck, vehicle and cameras last as long as
 * the mode, while Run replaces the tracker and controller each time. Run awaits the damage reset,
 * so isStarting keeps Update from starting a second run meanwhile.
 */
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.TestModes;

/// <summary>
/// An opponent drives the line of the scene over and over, in a truck of random wear and set-up. If no scene is loaded,
/// that of the first arena is used.
/// </summary>
public sealed class GameModeAIFreestyle : GameModeBase<GameGlobals>
{
    private const float NearTheEnd = 5f,
        Tolerance = 10f; // metres

    /// <summary>
    /// Searched for when the mode is constructed; null here makes Load bring in a level and search
    /// again.
    /// </summary>
    private RacingLine? racingLine = SceneObject.FindFirst<RacingLine>();
    private Truck truck = null!;
    private VehicleTruck? vehicle;
    private TrackProgressTracker? tracker;
    private AIVehicleController? controller;
    private CameraDirector? cameras;
    private bool isStarting;

    public override async Task Load(IProgressEvent progress)
    {
        await base.Load(progress);
        if (racingLine == null)
        {
            await LoadLevelAsync(progress, [Info.ByType<FreestyleEventInfo>().First().Scene]);
            racingLine = SceneObject.FindFirst<RacingLine>();
        }
        truck = MakeTruck(new SeededRandom());
        vehicle = await VehicleTruck.Create(
            truck,
            QualitySettings.CreateTemp(),
            Global.Audio,
            VehicleOptions.Event,
            CancellationToken.None,
            Async.Priority.Background
        );
        cameras = GetEventCameras(vehicle);
        // Without a line even after loading, the truck stays undriven and Update returns early on
        // each call.
        if (racingLine != null)
            await Run(vehicle, racingLine);
    }

    public override void Update()
    {
        base.Update();
        if (vehicle == null || racingLine == null || tracker is null || isStarting)
            return;
        var end = racingLine.Path.GetPointOnSpline(racingLine.Path.Length);
        // On a closed line of 400 m the truck starts 0 m from the end, so the distance below
        // counts only once progress exceeds 200 m.
        bool isHalfWayRound = tracker.CurrentProgress > racingLine.Path.Length / 2f; // a loop ends where it begins
        // Height is ignored, so a truck in the air over the end also counts. Run sets isStarting
        // before its first await, so the next Update already sees it.
        if (isHalfWayRound && (vehicle.Placement.Position - end).XZ().Length() < NearTheEnd)
            AsyncErrorHandling.WrapErrors(Run(vehicle, racingLine));
    }

    public override void Close()
    {
        base.Close();
        StopDriver();
        cameras?.Destroy();
    }

    private static Truck MakeTruck(SeededRandom random)
    {
        Truck truck = TruckGenerator.CreateTestTruck();
        truck.FrontWheels!.Wear = truck.RearWheels!.Wear = random.Next(0f, 1f);
        truck.FrontAxle!.Wear = truck.RearAxle!.Wear = random.Next(0f, 1f);
        truck.FrontSuspension!.Wear = truck.RearSuspension!.Wear = random.Next(0f, 1f);
        // One fraction serves front and rear, scaled to each tyre's own limits: 0.25 between 10
        // and 30 gives 15.
        float pressure = random.Next(0f, 1f);
        foreach (TyreData tyre in (TyreData[])[truck.FrontTyres!, truck.RearTyres!])
            tyre.PressureAdjustable.SetValue(Numbers.Lerp(tyre.Info.MinPressure, tyre.Info.MaxPressure, pressure));
        ChassisData chassis = truck.Chassis!;
        float height = random.Next(chassis.Info.MinSuspensionDistance, chassis.Info.MaxSuspensionDistance);
        chassis.SetupAdjustables(ChassisType.Front, height, height);
        return truck;
    }

    private static CameraDirector GetEventCameras(VehicleTruck truck) =>
        new(
            QualitySettings.CreateTemp(),
            new CameraFollowSimple(
                "Follow Simple Camera",
                CameraFocus.Of(truck),
                height: 1.6f,
                heightDamping: 3f,
                rotationDamping: 4f,
                distance: 6f
            ),
            new CameraFollow(
                "Follow Camera",
                CameraFocus.Of(truck),
                distance: 5f,
                height: 2f,
                followDamping: 4f,
                heightDamping: 3f,
                rotationSnapTime: 1.3f,
                freeRotation: false
            )
        );

    private async Task Run(VehicleTruck driven, RacingLine line)
    {
        isStarting = true;
        try
        {
            // The old driver goes before the await, so it cannot steer the truck during the reset.
            // If the reset throws, tracker stays null and Update starts no further run.
            StopDriver();
            var start = line.Path.GetPointOnSpline(0);
            await driven.ResetAxleDamage(CancellationToken.None, Async.Priority.Normal);
            // The truck is moved first, so that the new tracker and controller are made with it
            // already at the start.
            driven.RespawnFlat(start, start.direction);
            tracker = new TrackProgressTracker(driven.Placement, line, Tolerance, ignoreY: true);
            controller = new AIVehicleController(driven, truck, line, tracker, Info.ByType<DriverTraitInfo>().First())
            {
                IsEnabled = true,
            };
        }
        finally
        {
            isStarting = false;
        }
    }

    /// <summary>
    /// Can be called repeatedly, or before the first run, because the fields are null whenever
    /// there is nothing to destroy.
    /// </summary>
    private void StopDriver()
    {
        tracker?.Destroy();
        controller?.Destroy();
        tracker = null;
        controller = null;
    }
}
