using System;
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
        var truck = TruckEffects.MakeTruck(spawn.Position, spawn.EulerAngles.Y);
        truck.SceneObject.AddComponent<RouteDriver>().Route = RouteDriver.Homestead;
        new Cameras(new ChaseCamera(truck)).AddComponent<PostLayer>();
    }
}
