using System.Numerics;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Tests;
using FOZ.UnitTests.Engine;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Content;

public sealed class HomesteadTests : HeadlessTest
{
    /// <summary>Over the big jump, along the cut hillside, through mud and water: a careful driver comes home on four wheels.</summary>
    [Fact]
    public void ATruckGetsRoundTheWholeFarm()
    {
        var ground = new SceneObject("Ground") { Layer = LayerTable.T4m };
        ground.AddComponent<MeshCollider>().Mesh = GroundMesher.Solid(HomesteadGround.Make().Heights());
        ground.AddComponent<Surface>().drag = 0.5f;
        var truck = TestTruck.Make(new Vector3(HomesteadGround.Spawn.X, 0.1f, HomesteadGround.Spawn.Y));
        var driver = truck.SceneObject.AddComponent<RouteDriver>();
        driver.Route = RouteDriver.Homestead;

        float highest = 0f;
        for (float time = 0f; time < 70f && !driver.IsDone; time += 0.1f)
        {
            EngineLoop.Advance(0.1f);
            highest = System.MathF.Max(highest, truck.Placement.Position.Y);
            Assert.True(truck.Placement.Up.Y > 0.3f, $"It rolled over at {truck.Placement.Position}.");
        }
        Assert.True(driver.IsDone, $"It got stuck at {truck.Placement.Position}, on its way to place {driver.Next}.");
        Assert.True(highest > 5f, $"The big jump rises to {highest} m only.");
    }
}
