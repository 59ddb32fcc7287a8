using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.UnitTests;

/// <summary>Base of tests that need the engine, but no window.</summary>
public abstract class HeadlessTest() : EngineTest(StartKind.Headless)
{
    private static readonly TimeSpan Patience = TimeSpan.FromMinutes(3);

    /// <summary>
    /// Replaces the test runner's synchronisation context by the engine's, which a first frame does. Tests that begin
    /// with asynchronous work need this, or that work would go on elsewhere.
    /// </summary>
    protected static void EnterMainThread() => EngineLoop.Frame(0);

    /// <summary>Runs frames until the task has ended, and returns its result.</summary>
    protected static T RunUntilDone<T>(Task<T> task)
    {
        RunUntilDone((Task)task);
        return task.GetAwaiter().GetResult();
    }

    protected static void RunUntilDone(Task task)
    {
        RunUntil(() => task.IsCompleted);
        task.GetAwaiter().GetResult();
    }

    /// <summary>Runs frames until a condition is met.</summary>
    protected static void RunUntil(Func<bool> condition)
    {
        // The limit is in real time, not in frames: these pass in no time while a worker thread does the real work.
        // Each frame is one physics step long, so that driving afterwards doesn't depend on how many there were.
        var waited = new PatientWatch();
        while (!condition())
        {
            if (waited.Elapsed > Patience)
                throw new TimeoutException(
                    $"What the test waits for did not happen in {Clock.Time:0} seconds of game time."
                );
            EngineLoop.Frame(Clock.StepLength);
        }
    }
}
