/*
 * Loads the arena, places a truck at its freestyle spawn and runs a coroutine that shows the
 * fly-by before the truck sets off. Control passes from Open through the scene-loaded event to
 * Begin, PlaceTruck and Show.
 */
using System;
using System.Collections;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>The first arena as an event shows it: the fly-by, then a truck that drives the line by itself before the television cameras.</summary>
public sealed class GameModeTestArena : GameModeBase
{
    public override void Open()
    {
        base.Open();
        // Subscribed before the load is requested, so that the event cannot be missed.
        SceneList.SceneLoaded += Begin;
        if (SceneList.Load("Homestead") is null) throw new InvalidOperationException("The scene \"Homestead\" is not registered.");
    }

    private static void Begin(Scene scene, SceneLoadMode mode)
    {
        // The handler removes itself first, so later scene loads don't place another truck.
        SceneList.SceneLoaded -= Begin;
        AsyncErrorHandling.WrapErrors(PlaceTruck(Entity.First<FreestyleLevelSpawn>()!));
    }

    private static async Task PlaceTruck(FreestyleLevelSpawn start)
    {
        var truck = await TestTrucks.Create(TestTrucks.Middling(), start.Spawn.Position, start.Spawn.EulerAngles.Y);
        truck.SceneObject.AddComponent<TyreTracks>();
        _ = truck.StartRoutine(Show(truck, start.Track));
    }

    private static IEnumerator Show(VehicleTruck truck, RacingLine line)
    {
        var flyBy = new CameraPan("FlyBy", Entity.First<CameraLevelPanInfo>()!.ToMotions());
        var television = new CameraLookAtGroup("Television", truck.Placement, 4f, Entity.First<Level>()!.TVCameras);
        var cameras = new Cameras(flyBy, television);
        cameras.AddComponent<PostLayer>();
        while (!flyBy.IsDone) yield return null;
        cameras.Select(television);
        // Added only once the fly-by is done and the television camera selected, so the drive
        // begins in view of that camera.
        truck.SceneObject.AddComponent<RouteDriver>().Line = line;
    }
}
