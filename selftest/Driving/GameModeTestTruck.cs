using System;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;

namespace FOZ.Tests;

/// <summary>
/// A truck to drive in the first arena, for everyone who wants to feel what they have changed. Arrows or W A S D, shift for the
/// handbrake, R to stand up again; or a pad.
/// </summary>
public sealed class GameModeTestTruck : GameModeBase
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
        var spawn = Entity.First<FreestyleLevelSpawn>()!.Spawn;
        AsyncErrorHandling.WrapErrors(TestDrive.Begin(spawn.Position, spawn.EulerAngles.Y));
    }
}
