/*
 * Checks TweenRun on a lamp: which clock it follows, how runs on the same member replace or follow
 * one another, and what happens when the target dies. A run is built with its goals, begins with
 * Start and is then moved on by EngineLoop.
 */
using System;
using System.Numerics;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class TweenTests : HeadlessTest
{
    private sealed class Lamp : Component
    {
        public float alpha = 1f;
        public Color Tint { get; set; } = Color.White;
    }

    private readonly Lamp lamp = new SceneObject("Lamp").AddComponent<Lamp>();

    [Fact]
    public void TweensGoOnInAPauseUnlessTheyUseGameTime()
    {
        Clock.TimeScale = 0f;
        lamp.Placement.Position = Vector3.UnitX;
        var move = new TweenRun(lamp.Placement, 0.5f).Position(Vector3.UnitX, isRelative: true).Scale(new(3f)).Start();
        var still = new TweenRun(lamp, 0.5f) { UsesGameTime = true }
            .Value("alpha", 0f)
            .Start();
        // Half of the 0.5 s: X is on its way from 1 to the relative goal 1 + 1 = 2, and the scale
        // from 1 to 3.
        EngineLoop.Advance(0.25f);
        Assert.Equal((1.5f, 2f), (lamp.Placement.Position.X, lamp.Placement.LocalScale.Y));
        EngineLoop.Advance(0.3f);
        Assert.Equal((new Vector3(2f, 0f, 0f), true), (lamp.Placement.Position, move.Done));
        Assert.Equal((1f, false), (lamp.alpha, still.Done));
    }

    [Fact]
    public void ANewTweenTakesOverAndAChainFollows()
    {
        var old = new TweenRun(lamp, 1f).Value("Alpha", 0f).Value("tint", Color.Black).Start();
        EngineLoop.Advance(0.5f);
        // Takes only alpha away from the running tween, which still brings the tint to black. Done
        // stays false until the follower has ended too.
        var pulse = new TweenRun(lamp, 0.5f)
            .Value("alpha", 0f)
            .Then(new TweenRun(lamp, 0.5f).Value("alpha", 0.8f))
            .Start();
        EngineLoop.Advance(0.5f);
        Assert.Equal((0f, 0f, true), (lamp.alpha, lamp.Tint.r, old.Done)); // the old one kept the colour
        Assert.False(pulse.Done);
        EngineLoop.Advance(0.55f);
        Assert.Equal((0.8f, true), (lamp.alpha, pulse.Done));

        // In reverse the run goes from 0 to the current 0.8, and Start already sets the 0. At
        // double speed it lasts 0.5 s.
        new TweenRun(lamp, 1f) { IsReverse = true, TimeScale = 2f }
            .Value("alpha", 0f)
            .Start();
        Assert.Equal(0f, lamp.alpha); // no flash of the end value
        EngineLoop.Advance(0.55f);
        Assert.Equal(0.8f, lamp.alpha);
        Assert.Throws<ArgumentException>(() => new TweenRun(lamp, 1f).Value("nothing", 0f));
    }

    [Fact]
    public void DeadTargetsAreDroppedAndRunningMakesNoGarbage()
    {
        var other = new SceneObject("Other");
        var lost = new TweenRun(other.Placement, 5f).Scale(Vector3.Zero).Start();
        new TweenRun(lamp, 5f, Ease.ElasticOut).Value("alpha", 0f).Value("Tint", Color.Red).Start();
        EngineLoop.Advance(0.1f);
        // The run of a destroyed target counts as done on a later frame, long before its 5 s are
        // over.
        EngineObject.Destroy(other);
        EngineLoop.Advance(0.1f);
        Assert.True(lost.Done);
        long before = GC.GetAllocatedBytesForCurrentThread();
        EngineLoop.Advance(0.5f);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }
}
