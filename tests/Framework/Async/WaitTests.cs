/*
 * Tests the waits and delayed calls that routines use, on a simulated clock. A Host component runs
 * the routines, and EngineLoop.Frame or Advance moves time on, so the order of starting work,
 * changing Clock.TimeScale and running frames decides each result. Callbacks write to local lists
 * and counters that are compared afterwards. Two tests step a YieldEnumerator by hand instead of
 * leaving the routine to the host.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Linq;
using System.Net.Http;
using System.Numerics;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class WaitTests : HeadlessTest
{
    private readonly Host host = new SceneObject("host").AddComponent<Host>();

    [Theory]
    [InlineData(false, false, false, WaitFor.ResultCode.None)]
    [InlineData(true, true, true, WaitFor.ResultCode.Completed)] // the condition counts first
    [InlineData(false, true, false, WaitFor.ResultCode.Timeout)]
    [InlineData(false, true, true, WaitFor.ResultCode.Timeout | WaitFor.ResultCode.Cancelled)]
    public void AWaitReportsHowItEnded(bool isTrue, bool isLate, bool isCancelled, WaitFor.ResultCode result)
    {
        using var source = new CancellationTokenSource();
        // Result combines flags: when the limit and the token have both struck, both are reported,
        // but a condition that is true hides them.
        var wait = new WaitFor(() => isTrue)
            .CancelWith(TimeSpan.FromSeconds(2), useUnscaledTime: true)
            .CancelWith(source.Token);
        if (isCancelled)
            source.Cancel();
        // 2.1 seconds is just over the limit of two.
        if (isLate)
            EngineLoop.Frame(2.1);
        Assert.Equal(result == WaitFor.ResultCode.None, wait.keepWaiting);
        Assert.Equal(result, wait.Result);
    }

    [Fact]
    public void APauseStopsOnlyWaitsInGameTime()
    {
        var done = new List<string>();
        // The condition is never true, so only the time limit can trigger the callback.
        host.DelayUntilOrTimeout(TimeSpan.FromSeconds(1), () => done.Add("game"), () => false, useUnscaledTime: false);
        host.DelayUntilOrTimeout(TimeSpan.FromSeconds(1), () => done.Add("real"), () => false, useUnscaledTime: true);
        host.RunWithDelay(0.5f, () => done.Add("game delay"));
        host.RunWithUnscaledDelay(0.5f, () => done.Add("real delay"));
        Clock.TimeScale = 0f;
        // Two seconds pass in real time but none in game time, so the unscaled callbacks fire, the
        // half-second one first.
        EngineLoop.Advance(2f);
        Assert.Equal(["real delay", "real"], done);
        Clock.TimeScale = 1f;
        // Game time starts counting only now: 1.1 seconds cover both the delay of 0.5 and the
        // limit of 1.
        EngineLoop.Advance(1.1f);
        Assert.Equal(["real delay", "real", "game delay", "game"], done);
    }

    [Theory]
    [InlineData(0, 0)]
    [InlineData(1, 1)]
    [InlineData(2, 2)]
    public void FrameDelaysLastTheGivenNumberOfFrames(int delay, int frames)
    {
        // The callbacks store the frame number they ran in, and -1 would mean they never ran. A
        // delay of 0 must store 0, so it has to run within the starting call, before the loop
        // begins.
        int called = -1,
            frame = 0,
            waited = -1;
        host.RunWithFrameDelay(delay, () => called = frame);
        host.StartRoutine(Count());
        for (frame = 1; frame < 5; frame++)
            EngineLoop.Frame(0.01);
        Assert.Equal((frames, frames), (called, waited));

        IEnumerator Count()
        {
            yield return new WaitForFrames(delay);
            waited = frame;
        }
    }

    [Fact]
    public void ARoutineRestartsOnlyAfterThePreviousOneHasEnded()
    {
        int started = 0;
        WaitForCoroutine? wait = null;
        IEnumerator Make()
        {
            started++;
            yield return null;
        }

        host.StartNewCoroutineIfDone(ref wait, Make);
        // The first routine is still at its yield, so this call must leave it alone and not start
        // another.
        host.StartNewCoroutineIfDone(ref wait, Make);
        Assert.Equal(1, started);
        EngineLoop.Frame(0.01);
        Assert.True(wait!.IsDone && !wait.WasCancelled);
        host.StartNewCoroutineIfDone(ref wait, Make);
        host.SceneObject.SetActive(false); // ends it for good, and nobody may wait for it any longer
        host.SceneObject.SetActive(true);
        // The second routine was ended by the deactivation, not by running out. The stored wait
        // must count as done all the same, or this call would start nothing.
        host.StartNewCoroutineIfDone(ref wait, Make);
        Assert.Equal(3, started);
        wait!.StopCoroutine();
        Assert.True(wait.IsDone && wait.WasCancelled);
    }

    [Fact]
    public void AMoveWaitMovesItsObjectOnlyOncePerFrame()
    {
        // The vector is the step for one frame, not a speed: three frames give 3 units and 30
        // degrees whatever their length.
        WaitForTransformMove move = new(host.Placement, Vector3.UnitX, 0.25f);
        WaitForTransformRotate turn = new(host.Placement, new Vector3(0f, 10f, 0f), 0.25f);
        for (int frame = 0; frame < 3; frame++)
        {
            EngineLoop.Frame(0.1);
            // Reads keepWaiting twice in a frame: if the second read moved the object again, it
            // would end at 6 instead of 3. The waits last through 0.1 and 0.2 seconds and end at
            // 0.3, past 0.25, and that last frame still moves the object.
            for (int i = 0; i < 2; i++)
                Assert.Equal((frame < 2, frame < 2), (move.keepWaiting, turn.keepWaiting));
        }
        Assert.Equal(new Vector3(3f, 0f, 0f), host.Placement.Position);
        Assert.Equal(30f, Rotations.ToEuler(host.Placement.Rotation).Y, 0.01f);
    }

    [Fact]
    public void RunWhileChecksItsConditionBeforeEachCall()
    {
        int calls = 0,
            never = 0;
        host.RunWhile(() => calls++, () => calls < 3);
        host.RunWhile(() => never++, () => false);
        // Fires only if calls is seen at exactly 3, so RunWhile must stop there and not make a
        // fourth call.
        host.DelayUntil(() => calls = 10, () => calls == 3);
        EngineLoop.Advance(0.2f);
        Assert.Equal((10, 0), (calls, never));
    }

    [Fact]
    public void YieldEnumeratorRunsNestedRoutinesAndWaits()
    {
        var log = new List<string>();
        var stepper = new YieldEnumerator(Outer());
        Assert.True(stepper.MoveNext());
        Assert.Equal(["inner"], log);
        // The end of the nested routine takes a step of its own; the outer one resumes in the
        // next.
        Assert.True(stepper.MoveNext());
        Assert.Equal(["inner"], log);
        Assert.True(stepper.MoveNext()); // now it waits for half a second
        Assert.Equal(["inner", "outer"], log);
        for (int frame = 0; frame < 2; frame++)
        {
            // Two frames make 0.4 seconds, short of the half second; the third, below, makes 0.6.
            EngineLoop.Frame(0.2);
            Assert.True(stepper.MoveNext());
        }
        Assert.Equal(2, log.Count);
        EngineLoop.Frame(0.2);
        Assert.True(stepper.MoveNext());
        // The routine has now yielded EndOfFrame, which can't be stepped by hand and is refused
        // with an error instead of being skipped.
        var error = Assert.Throws<NotSupportedException>(() => stepper.MoveNext());
        Assert.Contains("please use the equivalent CustomYieldInstruction or IEnumerator versions", error.Message);
        Assert.Equal(["inner", "outer", "end"], log);
        Assert.False(new YieldEnumerator(null).MoveNext());

        IEnumerator Outer()
        {
            yield return Inner();
            log.Add("outer");
            yield return Wait.RealSeconds(0.5f);
            log.Add("end");
            yield return Wait.EndOfFrame;
        }

        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
        }
    }

    [Fact]
    public void YieldEnumeratorWaitsForLoadsRequestsAndGameTime()
    {
        SceneList.Register("stepped", -1, () => new EmptyScene());
        var request = new TaskCompletionSource<HttpResponseMessage>();
        int passed = 0;
        var stepper = new YieldEnumerator(Waits());

        Clock.TimeScale = 0f;
        Assert.Equal(0, StepFor(frames: 0));
        // The load finishes although game time stands still, then the routine stops at the
        // request.
        Assert.Equal(1, StepFor(frames: 20));
        // A cancelled request ends its wait like a finished one. The next wait is in game time, so
        // twenty frames don't move it until the scale is 1 again.
        request.SetCanceled();
        Assert.Equal(2, StepFor(frames: 20));
        Clock.TimeScale = 1f;
        Assert.Equal(3, StepFor(frames: 20));
        Assert.False(stepper.WillMoveNext);

        int StepFor(int frames)
        {
            for (int step = 0; step < 3; step++)
                stepper.MoveNext(); // steps alone end no wait
            // MoveNext comes before each frame, so the loop stops without another frame once the
            // routine has ended.
            for (int frame = 0; frame < frames && stepper.MoveNext(); frame++)
                EngineLoop.Frame(0.1);
            return passed;
        }

        IEnumerator Waits()
        {
            foreach (
                object? wait in (object?[])
                    [SceneList.Load("stepped", SceneLoadMode.Additive), request.Task, Wait.Seconds(1f)]
            )
            {
                yield return wait;
                passed++;
            }
        }
    }

    [Fact]
    public void AFrameFullOfRelaysAndWaitsMakesNoGarbage()
    {
        var owner = new Owner();
        for (int i = 0; i < 10; i++)
        {
            var relay = new ZorvBehaviour("relay");
            relay.AddEventUpdate();
            relay.AddEventFixedUpdate();
            relay.AddEventLateUpdate();
        }
        _ = new JUXFramework.Phases.None(owner);
        for (int i = 0; i < 50; i++)
        {
            // The hour-long waits here can't run out in the 0.8 seconds simulated, so the measured
            // frames only keep them going.
            host.DelayUntilOrTimeout(TimeSpan.FromHours(1), () => { }, () => false, useUnscaledTime: false);
            host.RunWithDelay(3600f, () => { });
            host.RunWithUnscaledDelay(3600f, () => { });
            host.RunLooped(() => { });
        }
        // Lets first-time work allocate its memory before the measurement starts.
        for (int i = 0; i < 20; i++)
            EngineLoop.Frame(0.02);
        // Counts this thread's allocations only, so other threads can't disturb the result.
        long before = GC.GetAllocatedBytesForCurrentThread();
        for (int i = 0; i < 20; i++)
            EngineLoop.Frame(0.02);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    [Fact]
    public void ToArrayStringListsTheItemsOfAnEnumerator()
    {
        Assert.Equal(
            "[ 1, null, 3 ]",
            new ArrayList { 1, null, 3 }
                .GetEnumerator()
                .ToArrayString()
        );
        // With no items, the inner spaces of both brackets remain.
        Assert.Equal("[  ]", Array.Empty<int>().AsEnumerable().GetEnumerator().ToArrayString());
    }

    private sealed class Host : Component;

    private sealed class Owner : IPhaseOwner
    {
        public void OnEnd(IPhase sender, IData data) { }

        public void OnData(IPhase sender, IData data) { }
    }
}
