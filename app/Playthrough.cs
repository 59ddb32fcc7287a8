using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>
/// A run of the program whose frames are run by other code, as fast as they go: a test, a benchmark, or a tour that
/// takes pictures.
/// </summary>
/// <param name="frameSeconds">How much time passes in the game with each frame.</param>
internal sealed class Playthrough(Switches switches, double frameSeconds) : IDisposable
{
    private const double LongestPlay = 3 * 3600; // seconds

    private readonly Session session = new(switches);
    private readonly Traveller traveller = new();
    private double secondsPlayed;

    /// <summary>Runs a frame of the given length. A benchmark that measures each frame sets its own.</summary>
    public Action<double> RunFrame { get; init; } = EngineLoop.Frame;

    /// <summary>Starts the program, and returns when the first mode begins to load.</summary>
    public void Start() => Finish(session.Start());

    /// <param name="script">Steps of a <see cref="Journey"/>, one to an element or several lines in one.</param>
    public void Play(params string[] script)
    {
        var journey = Journey.Parse(string.Join('\n', script));
        Run(() => journey.Play(traveller));
    }

    public void WaitUntil(Func<bool> condition) => Run(() => traveller.WaitUntil(condition));

    /// <summary>Runs frames until some work of the game has ended.</summary>
    public void Run(Func<Task> work)
    {
        RunFrame(0); // the caller's runner may have taken the thread's context back
        var task = work();
        Finish(task);
        traveller.CheckLog();
    }

    /// <summary>Ends the game as closing the window does.</summary>
    /// <exception cref="JourneyException">An error has been logged.</exception>
    public void Dispose()
    {
        using var leaving = traveller;
        EngineLoop.Quit();
        session.Dispose();
        leaving.CheckLog();
    }

    private void Finish(Task task)
    {
        while (!task.IsCompleted)
        {
            RunFrame(frameSeconds);
            secondsPlayed += frameSeconds;
            if (secondsPlayed > LongestPlay)
                throw new TimeoutException(
                    "The game is played on and on: something that is repeated until it succeeds never does."
                );
        }
        task.GetAwaiter().GetResult();
    }
}
