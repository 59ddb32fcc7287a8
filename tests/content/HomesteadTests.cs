using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Tests;
using FOZ.UnitTests.Engine;
using Xunit;

namespace FOZ.UnitTests.Content;

public sealed class HomesteadTests : HeadlessTest
{
    protected override string PackagesFolder => System.IO.Path.Combine(DataFolder, "packages");

    public HomesteadTests()
    {
        new Workshop(PackagesFolder, [.. new HomesteadContent().Tasks, .. new LevelPictureContent().Tasks]).Make();
        SceneList.Register(Homestead.Name, Homestead.Number, () => new Homestead());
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
        var renderers = SceneObject.FindAll<MeshRenderer>().Where(renderer => renderer.SceneObject.Layer != LayerTable.Vegetation).ToArray();
        Assert.InRange(renderers.Length, 20, 160); // what is far off is left out, but a wide view shows most of it
        Assert.InRange(renderers.Sum(renderer => renderer.GetComponent<MeshHolder>()!.SharedMesh!.Triangles.Length / 3), 100_000, 400_000);

        var spawn = SceneObject.FindByName("FreestyleLevelSpawn")!.Placement;
        var truck = TestTruck.Make(spawn.Position + Vector3.UnitY * 0.1f, spawn.EulerAngles.Y);
        var driver = truck.SceneObject.AddComponent<RouteDriver>();
        driver.Route = RouteDriver.Homestead;

        float highest = 0f;
        for (float time = 0f; time < 70f && !driver.IsDone; time += 0.1f)
        {
            EngineLoop.Advance(0.1f);
            highest = MathF.Max(highest, truck.Placement.Position.Y);
            Assert.True(truck.Placement.Up.Y > 0f, $"It rolled over at {truck.Placement.Position}.");
        }
        Assert.True(driver.IsDone, $"It got stuck at {truck.Placement.Position}, on its way to place {driver.Next}.");
        Assert.True(highest > 6.5f, $"The big jump rises to {highest} m only.");
    }
}
