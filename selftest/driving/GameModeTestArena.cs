using System;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>The first arena with a truck in it, which drives once round by itself and shows the ways and ramps.</summary>
public sealed class GameModeTestArena : GameModeBase
{
    public override void Open()
    {
        base.Open();
        SceneList.SceneLoaded += Begin;
        if (SceneList.Load("Homestead") is null) throw new InvalidOperationException("The scene \"Homestead\" is not registered.");
    }

    private static void Begin(Scene scene, SceneLoadMode mode)
    {
        SceneList.SceneLoaded -= Begin;
        var spawn = SceneObject.FindByName("FreestyleLevelSpawn")!.Placement;
        var truck = TestTruck.Make(spawn.Position + Vector3.UnitY * 0.1f, spawn.EulerAngles.Y);
        truck.SceneObject.AddComponent<RunningGear>().Dress(truck, "Trucks/Pickup");
        truck.SceneObject.AddComponent<RouteDriver>().Route = RouteDriver.Homestead;
        var camera = new SceneObject("Camera").AddComponent<SceneCamera>();
        camera.FieldOfView = 50f;
        camera.SceneObject.AddComponent<FollowingCamera>().Target = truck.Placement;
        camera.SceneObject.AddComponent<PostLayer>();
    }
}
