using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Content.Sounds;
using FOZ.Tests;
using FOZ.UnitTests.Engine;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Content;

public sealed class HomesteadTests : GameTest
{
    public HomesteadTests()
    {
        var load = SceneList.Load(Homestead.Number)!;
        while (load.keepWaiting) EngineLoop.Frame(0.01);
        Assert.Null(load.Error);
    }

    /// <summary>
    /// Over the big jump, along the cut hillside, over the scrap cars, through mud and water: a careful driver comes home on four wheels.
    /// </summary>
    [Fact]
    public void ATruckGetsRoundAndTheFarmKeepsToItsBudget()
    {
        var renderers = SceneObject.FindAll<MeshRenderer>().Where(renderer => renderer.SceneObject.Layer != LayerTable.Vegetation && renderer.SceneObject.Name != "Coarse").ToArray();
        Assert.InRange(renderers.Length, 20, 260); // what is far off is left out, but a wide view shows most of it
        Assert.InRange(renderers.Sum(renderer => renderer.GetComponent<MeshHolder>()!.SharedMesh!.Triangles.Length / 3), 100_000, 450_000);
        CheckCoarseGround();

        var start = Entity.First<FreestyleLevelSpawn>()!;
        CheckMarkers(start.Track);
        var truck = TestTrucks.Make(TestTrucks.Middling(), start.Spawn.Position, start.Spawn.EulerAngles.Y);
        var driver = truck.SceneObject.AddComponent<RouteDriver>();
        driver.Line = start.Track;

        float highest = 0f;
        for (float time = 0f; time < 70f && !driver.IsDone; time += 0.1f)
        {
            EngineLoop.Advance(0.1f);
            highest = MathF.Max(highest, truck.Placement.Position.Y);
            Assert.True(truck.Placement.Up.Y > 0f, $"It rolled over at {truck.Placement.Position}.");
        }
        Assert.True(driver.IsDone, $"It got stuck at {truck.Placement.Position}, on its way to sample {driver.Next}.");
        Assert.True(highest > 6.5f, $"The big jump rises to {highest} m only.");
    }

    /// <summary>Nothing falls over or apart by itself, and from anywhere in the mud a truck gets out again, leaving ruts.</summary>
    [Fact]
    public void ThePropsStandStillAndTheMudLetsGo()
    {
        var bodies = SceneObject.FindAll<PhysicsBody>();
        EngineLoop.Advance(3f);
        Assert.All(bodies, body => Assert.True(body.IsAsleep && body.Placement.Up.Y > 0.95f || body.Name == "Round bale", $"{body.Name} moves."));
        Assert.Empty(SceneObject.FindAll<Destructable.Debris>());

        Vector3[] mud = SceneObject.FindFirst<Mud>()!.GetComponent<MeshHolder>()!.Mesh!.Positions, before = [.. mud];
        for (int heading = 0; heading < 360; heading += 60)
        {
            var truck = TestTrucks.Make(TestTrucks.Middling(), HomesteadGround.MudHole.MapXZ(), heading);
            (truck.Controls.Handbrake, truck.Controls.Accelerator) = (0f, 1f);
            float end = Clock.Time + 6f;
            while (Clock.Time < end && IsInMud(truck)) EngineLoop.Advance(0.1f);
            Assert.False(IsInMud(truck), $"Heading {heading}, it is stuck at {truck.Placement.Position}.");
            EngineObject.DestroyNow(truck.SceneObject);
        }
        Assert.InRange(mud.Zip(before).Count(point => point.Second.Y - point.First.Y > 0.2f), 100, mud.Length / 2);

        static bool IsInMud(VehicleTruck truck) => ((truck.Placement.Position.XZ() - HomesteadGround.MudHole) / HomesteadGround.MudRadius).Length() < 0.9f;
    }

    /// <summary>The height map fits the ground, the fly-by runs into nothing, and the nearest television camera sees the truck.</summary>
    private static void CheckMarkers(RacingLine line)
    {
        var level = Entity.First<Level>()!;
        int solid = LayerTable.Mask("T4m", "Default"), hidden = 0;
        foreach (var point in line.InterpolatedPoints)
        {
            if (point.Respawnable) Assert.InRange(level.HeightMap.GetHeightAt(point.Position.XZ()) - point.WorldHeight, -0.15f, 0.15f);
            var camera = level.TVCameras.MinBy(place => Vector3.Distance(place.Position.RemoveY(), point.Position))!;
            if (!point.InsideJump && PhysicsWorld.Linecast(camera.Position, point.Position.SetY(point.WorldHeight + 2f), out _, solid)) hidden++;
        }
        Assert.InRange(hidden, 0, line.InterpolatedPoints.Length / 30);
        foreach (var shot in Entity.First<CameraLevelPanInfo>()!.ToMotions())
            Assert.False(PhysicsWorld.Linecast(shot.start.Position, shot.end.Position, out _, solid), $"{shot.start.Name} hits something.");
    }

    /// <summary>Wheels roll on the true ground, so what weak machines see of it near a truck must lie there too.</summary>
    private static void CheckCoarseGround()
    {
        var ground = HomesteadGround.Make();
        for (int tile = 0; tile < 16; tile++)
        {
            var mesh = AssetStore.Load<Mesh>($"{Homestead.Path}/Yard {tile} coarse 1")!;
            for (int i = 0; i < mesh.Triangles.Length; i += 3)
            {
                Vector3 a = mesh.Positions[mesh.Triangles[i]], b = mesh.Positions[mesh.Triangles[i + 1]], c = mesh.Positions[mesh.Triangles[i + 2]], middle = (a + b + c) / 3f;
                if (Vector3.Cross(b - a, c - a).Y < 0.001f) continue; // hangs down at the border
                Assert.InRange(ground.At(new Vector2(middle.X, middle.Z)).Height - middle.Y, -0.07f, 0.07f);
            }
        }
    }
}
