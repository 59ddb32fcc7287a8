/*
 * Checks ParticleEmitter by running it for known times and comparing the number of living
 * particles with arithmetic. The constructor gives each test the same emitter, with 50 particles a
 * second that live for 1 s and don't move; tests change what they need before they run the loop.
 * Further tests cover bursts, pausing, child emitters, impacts and garbage.
 */
using System;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class ParticleTests : HeadlessTest
{
    private readonly ParticleEmitter emitter = new SceneObject("Dust").AddComponent<ParticleEmitter>();

    public ParticleTests() => (emitter.Rate, emitter.Lifetime, emitter.Speed) = (50f, 1f, 0f);

    [Fact]
    public void ParticleCountIsRateTimesLifetime()
    {
        EngineLoop.Advance(3f);
        Assert.InRange(emitter.Count, 47, 53);
        emitter.Stop();
        // Stop ends only the emission. After 0.5 s the youngest particles are still alive; after
        // 1.1 s they have outlived their 1 s.
        EngineLoop.Advance(0.5f);
        Assert.False(emitter.IsStopped); // the living go on to their end
        EngineLoop.Advance(0.6f);
        Assert.True(emitter.IsStopped);
    }

    [Fact]
    public void ABurstIsEmittedOncePerCycle()
    {
        emitter.Rate = 0f;
        emitter.Duration = 1f;
        emitter.Lifetime = 10f;
        emitter.Bursts = [new ParticleBurst(0.2f, 7)];
        // The burst comes 0.2 s into each cycle of 1 s, so there is one by 0.9 s and a second at
        // 1.2 s. A lifetime of 10 s keeps the first seven in the count.
        EngineLoop.Advance(0.9f);
        Assert.Equal(7, emitter.Count);
        EngineLoop.Advance(1f);
        Assert.Equal(14, emitter.Count);
    }

    [Fact]
    public void ParticlesStandStillWhileTheGameIsPaused()
    {
        // Stops at about 25 particles, half of the steady 50, so that time leaking into the pause
        // would show as growth.
        EngineLoop.Advance(0.5f);
        int count = emitter.Count;
        Clock.TimeScale = 0f;
        EngineLoop.Advance(2f);
        Clock.TimeScale = 1f;
        Assert.Equal(count, emitter.Count);
    }

    [Fact]
    public void CommandsApplyToChildEmittersUnlessToldNotTo()
    {
        var child = new SceneObject("Drops").AddComponent<ParticleEmitter>();
        child.Placement.Parent = emitter.Placement;
        emitter.Pause(withChildren: false);
        Assert.True(emitter.IsPaused && child.IsPlaying);
        emitter.Pause();
        Assert.True(child.IsPaused);
        emitter.Tint = Color.Red;
        Assert.Equal(Color.Red, child.Tint);
    }

    [Theory]
    [InlineData(true, LayerTable.Vehicle, true)]
    [InlineData(false, LayerTable.Vehicle, true)] // they move with their emitter, but walls stand in the world
    [InlineData(true, LayerTable.Axle, false)] // a layer that they don't hit
    public void ParticlesDieOnImpactAndReportTheHit(bool inWorldSpace, int layer, bool ends)
    {
        var wall = new SceneObject("Wall") { Layer = layer }.AddComponent<BoxCollider>();
        wall.Size = new Vector3(4f, 4f, 0.02f);
        wall.Placement.Position = new Vector3(30f, 0f, 2f);
        var further = new SceneObject("Further") { Layer = layer }.AddComponent<BoxCollider>();
        further.Size = new Vector3(4f, 4f, 0.02f);
        // Only 0.1 m behind the first wall. At 20 m/s a particle covers 0.4 m in 0.02 s and could
        // cross both walls at once, so the nearer hit has to be chosen.
        further.Placement.Position = new Vector3(30f, 0f, 2.1f);
        emitter.Placement.Position = new Vector3(30f, 0f, 0f);
        emitter.IsWorldSpace = inWorldSpace;
        emitter.Shape = ParticleShape.Box;
        emitter.Speed = 20f;
        emitter.HitMask = 1 << LayerTable.Vehicle;
        int hits = 0;
        emitter.ParticleHit += hit =>
        {
            hits++;
            Assert.Same(wall, hit.Collider);
            // The near face of the wall: 2 - 0.01 = 1.99.
            Assert.Equal(1.99f, hit.Point.Z, 3);
        };
        EngineLoop.Advance(2f);
        // 100 particles leave in 2 s and need 0.1 s to the wall, so about 95 hit it and 5 are in
        // flight. On the other layer there are no hits, and about 50 stay alive.
        Assert.Equal(ends, hits > 90);
        Assert.Equal(ends, emitter.Count < 10);
    }

    [Fact]
    public void LiveParticlesMakeNoGarbage()
    {
        emitter.Rate = 500f;
        emitter.SizeOverLife = KeyCurve.Straight((0f, 0f), (1f, 1f));
        emitter.Drift = Vector3.UnitX;
        // Three lifetimes bring the count to its steady 500, so storage has stopped growing before
        // the measurement.
        EngineLoop.Advance(3f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(1f);
        Assert.Equal(before, GC.GetAllocatedBytesForCurrentThread());
    }
}
