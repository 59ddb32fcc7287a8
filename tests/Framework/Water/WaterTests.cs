using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Tests;
using FOZ.UnitTests.Physics;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Levels;

public sealed class WaterTests : PhysicsTest
{
    /// <summary>20 m square at height 0, over ground that falls by a tenth along x from the middle on.</summary>
    private static Water MakeWater()
    {
        Make<MeshCollider>(Vector3.Zero, ground => ground.Mesh = MakeGrid(60, (x, _) => -Numbers.Clamp(x * 0.1f, -0.1f, 0.8f)), LayerTable.T4m);
        var pond = new SceneObject("Pond", active: false);
        var surface = MakeGrid(20, (_, _) => 0f);
        surface.Colors = Array.ConvertAll(surface.Positions, _ => new Color32(255, 0, 0));
        pond.AddComponent<MeshHolder>().SharedMesh = surface;
        pond.AddComponent<MeshRenderer>().SharedMaterial = new Material("Game/Water/Surface");
        var box = pond.AddComponent<BoxCollider>();
        (box.IsTrigger, box.Size) = (true, new Vector3(20f));
        var water = pond.AddComponent<Water>();
        water.splash = water.spray = new SceneObject("Splash", active: false).AddComponent<ParticleEmitter>();
        pond.SetActive(true);
        Steps(2);
        return water;
    }

    [Theory]
    [InlineData(-3f, 0, 0)] // under the bank
    [InlineData(1f, 0, 102)]
    [InlineData(3f, 85, 255)]
    [InlineData(9f, 255, 255)]
    public void ItMeasuresItsDepthIntoItsMesh(float x, int red, int alpha)
    {
        Mesh mesh = MakeWater().GetComponent<MeshHolder>()!.SharedMesh!;
        Color32 color = mesh.Colors[Array.IndexOf(mesh.Positions, new Vector3(x, 0f, 0f))];
        Assert.InRange(color.r, red - 1, red + 1);
        Assert.InRange(color.a, alpha - 1, alpha + 1);
    }

    [Fact]
    public void WavesRunUntilAWhileAfterTheLastHasLeft()
    {
        var water = MakeWater();
        foreach (var (change, seconds, isActive) in ((int, float, bool)[])
            [(1, 1f, true), (1, 1f, true), (-1, 6f, true), (-1, 4f, true), (1, 6f, true), (-1, 5f, false), (1, 0.1f, true)])
        {
            if (change > 0) water.OnTriggerEnter(water.Collider);
            else water.OnTriggerExit(water.Collider);
            EngineLoop.Advance(seconds);
            Assert.Equal(isActive, water.IsActive);
        }
    }

    [Fact]
    public void ATruckSplashesEachTimeItDrivesInEvenAfterBeingPutBack()
    {
        var water = MakeWater();
        var truck = TestTruck.Make(new Vector3(20f, -0.7f, 20f));
        var colliders = truck.GetComponent<TruckWaterColliders>()!;
        for (int i = 0; i < 4; i++) colliders.Colliders[i].Setup(0.84f, 1.1f, truck.Wheels[i].Placement.Position);
        var particles = new TruckWaterParticles(colliders, new NoAudio());
        for (int round = 0; round < 2; round++)
        {
            PutAt(5f, 0f);
            Assert.True(particles.GetAnyInWater() && water.IsActive);
            particles.Splash(new Vector3(0f, 0f, 7.5f));
            var bow = water.GetComponentsInChildren<ParticleEmitter>().Single(emitter => emitter.Name == "SplashFrontParticle");
            Assert.True(bow.IsPlaying);
            Assert.Equal(0.5f, bow.SizeFactor, 0.001f);
            Assert.True(Vector3.Distance(new Vector3(5f, 0f, 2.5f), bow.Placement.Position) < 0.2f, $"It splashes at {bow.Placement.Position}.");

            colliders.OnRespawn();
            PutAt(20f, 20f);
            particles.Splash(new Vector3(0f, 0f, 7.5f));
            Assert.False(particles.GetAnyInWater() || bow.IsPlaying);
        }
        particles.Destroy();
        Steps(1);
        Assert.Empty(water.GetComponentsInChildren<ParticleEmitter>());

        void PutAt(float x, float z)
        {
            truck.Placement.Position = new Vector3(x, -0.45f, z);
            Steps(5);
        }
    }
}
