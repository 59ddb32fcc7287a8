/*
 * Tests routines, waits, posted work and delays by moving the engine's clock by hand. A routine is
 * started on a Host component, Frame or Advance carries it on, and the entries in the log show
 * what ran and in which order. Nothing happens between those calls, so each test decides exactly
 * how much time has passed.
 */
using System;
using System.Collections;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class RoutineTests : HeadlessTest
{
    /// <summary>
    /// xUnit creates a new instance for each test, so the log starts empty every time.
    /// </summary>
    private readonly List<string> log = [];

    // A backup, for example, is still being written while the game ends.
    [Fact]
    public void WorkPostedWhileTheEngineIsStoppedNeverRuns()
    {
        EngineLoop.Stop();
        bool isTakenUp = false;
        MainThread.Post(() => isTakenUp = true);
        StartEngine();
        // The first frame after the restart is where posted work would run if it had outlived the
        // stop.
        EngineLoop.Frame(0);
        Assert.False(isTakenUp);
    }

    [Fact]
    public void RoutinesStepOncePerFrameAndStartNestedOnesAtOnce()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartRoutine(Outer());
        // No frame has run yet: StartRoutine itself runs the body up to its first real wait,
        // through the nested routine as well.
        Assert.Equal(["outer", "inner"], log);
        EngineLoop.Frame(0.01);
        // A single frame ends the inner routine and carries on with the outer one, without a frame
        // lost in between.
        Assert.Equal(["outer", "inner", "inner end", "outer end"], log);

        IEnumerator Outer()
        {
            log.Add("outer");
            yield return Inner();
            log.Add("outer end");
        }

        IEnumerator Inner()
        {
            log.Add("inner");
            yield return null;
            log.Add("inner end");
        }
    }

    [Fact]
    public void ARoutineThatDestroysItsOwnerNeverRunsAgain()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartRoutine(Body());
        EngineLoop.Advance(0.1f);
        // The owner is destroyed from inside its own routine, which still runs on to the next
        // yield. There it is disposed of, so the finally block runs but the line after the yield
        // does not.
        Assert.Equal(["finally"], log);

        IEnumerator Body()
        {
            try
            {
                yield return null;
                EngineObject.Destroy(host.SceneObject);
                yield return null;
                log.Add("must not be reached");
            }
            finally
            {
                log.Add("finally");
            }
        }
    }

    [Fact]
    public void ScaledWaitsStandStillInAPauseAndRealOnesGoOn()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartRoutine(After(Wait.Seconds(0.5f), "scaled"));
        host.StartRoutine(After(Wait.RealSeconds(0.5f), "real"));
        // Both waits began before the pause. One second of real time ends the real wait, while the
        // scaled one still needs its full 0.5 and gets 0.6 after the pause.
        Clock.TimeScale = 0f;
        EngineLoop.Advance(1f);
        Assert.Equal(["real"], log);
        Clock.TimeScale = 1f;
        EngineLoop.Advance(0.6f);
        Assert.Equal(["real", "scaled"], log);
    }

    [Fact]
    public void WaitingForZeroSecondsTakesOneFrame()
    {
        int steps = 0;
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartRoutine(Loop());
        for (int i = 0; i < 3; i++)
            EngineLoop.Frame(0.01);
        Assert.Equal(3, steps);

        IEnumerator Loop()
        {
            // StartRoutine reaches the first yield with steps at 0, and each frame adds one. The
            // limit ends the loop if a wait of zero ever stops yielding, so the test fails instead
            // of hanging.
            for (; steps < 1000; steps++)
                yield return Wait.Seconds(0f);
        }
    }

    [Fact]
    public void AWaitingRoutineResumesInTheFrameTheOtherEnds()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        host.StartRoutine(Follow());
        for (int i = 0; i < 2; i++)
            EngineLoop.Frame(0.01);
        // First waits for two frames and ends in the second. Both entries must carry that frame's
        // number, so the follower may not resume a frame late.
        Assert.Equal([$"first {Clock.FrameCount}", $"follower {Clock.FrameCount}"], log);

        IEnumerator Follow()
        {
            yield return host.StartRoutine(First());
            log.Add($"follower {Clock.FrameCount}");
        }

        IEnumerator First()
        {
            yield return null;
            yield return null;
            log.Add($"first {Clock.FrameCount}");
        }
    }

    [Fact]
    public async Task AwaitingARoutineWhoseHostDiesIsCancelled()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        var waiting = AwaitIt(host.StartRoutine(Endless()));
        EngineLoop.Frame(0.01);
        // Destroys just the component, not its scene object. Whoever awaits the routine must be
        // told, or the task would never complete.
        EngineObject.Destroy(host);
        for (int i = 0; i < 3; i++)
            EngineLoop.Frame(0.01);
        Assert.True(waiting.IsCanceled);
        await Assert.ThrowsAnyAsync<OperationCanceledException>(() => waiting);

        static async Task AwaitIt(Routine routine) => await routine;

        static IEnumerator Endless()
        {
            while (true)
                yield return null;
        }
    }

    [Fact]
    public async Task AThrowingWaitConditionEndsOnlyItsOwnWait()
    {
        bool fails = false;
        // Harmless until fails is set, so both waits on it are well under way when it starts to
        // throw.
        bool Check() => fails ? throw new InvalidOperationException("the truck is gone") : false;

        var host = new SceneObject("host").AddComponent<Host>();
        var routine = host.StartRoutine(After(Wait.Until(Check), "must not be reached"));
        _ = host.StartRoutine(After(Wait.Seconds(0.1f), "routine"));
        EngineLoop.Frame(0.01);
        var waiting = Await(Wait.Until(Check), "must not be reached");
        var other = Await(Wait.Seconds(0.1f), "task");
        fails = true;
        EngineLoop.Advance(0.2f);

        // The routine ends without reaching its log line, and the awaiting task receives the
        // exception. The two timed waits beside them finish as usual.
        Assert.True(routine.Done);
        Assert.True(other.IsCompletedSuccessfully);
        Assert.Equal(["routine", "task"], log);
        await Assert.ThrowsAsync<InvalidOperationException>(() => waiting);

        async Task Await(WaitObject wait, string text)
        {
            await wait;
            log.Add(text);
        }
    }

    [Fact]
    public void PostedWorkThatPostsItselfNeverBlocksAFrame()
    {
        int runs = 0;
        void Again()
        {
            runs++;
            MainThread.Post(Again);
        }
        MainThread.Post(Again);
        for (int i = 0; i < 3; i++)
            EngineLoop.Frame(0.01);
        // Work posted during a frame is left for the next one, so three frames make three runs.
        Assert.Equal(3, runs);
    }

    [Fact]
    public void DelaysFollowTheGamesClockAndEndInOrder()
    {
        // The longer delay starts first, so the order of the log follows the times and not the
        // order of the calls.
        _ = Log(200, "b");
        _ = Log(100, "a");
        EngineLoop.Advance(0.15f);
        Assert.Equal(["a"], log);
        EngineLoop.Advance(0.1f);
        Assert.Equal(["a", "b"], log);

        async Task Log(int milliseconds, string text)
        {
            await MainThread.Delay(milliseconds);
            // The task is discarded, so a failure here would show up as a missing log entry.
            Assert.True(MainThread.IsCurrent);
            log.Add(text);
        }
    }

    [Fact]
    public void WaitingRoutinesMakeNoGarbage()
    {
        var host = new SceneObject("host").AddComponent<Host>();
        for (int i = 0; i < 300; i++)
            host.StartRoutine(After(Wait.Seconds(1000f), "never"));
        // Lets the routines settle and the code warm up before the counting starts.
        EngineLoop.Advance(0.5f);
        long before = GC.GetAllocatedBytesForCurrentThread();
        // Covers one second in all, so none of the 300 waits of 1000 seconds ends while memory is
        // being counted.
        for (int i = 0; i < 100; i++)
            EngineLoop.Frame(0.01);
        Assert.Equal(0, GC.GetAllocatedBytesForCurrentThread() - before);
    }

    private IEnumerator After(WaitObject wait, string text)
    {
        yield return wait;
        log.Add(text);
    }

    private sealed class Host : Component;
}
