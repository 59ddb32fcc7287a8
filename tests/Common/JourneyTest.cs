using System;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.App;
using FOZ.SelfTest;
using JUXFramework.IoC;
using Directory = System.IO.Directory;

namespace FOZ.UnitTests;

/// <summary>
/// Base of tests that play the real program, without a window and as fast as it goes; <see cref="Journey"/> tells the steps. Between
/// two scripts a test may look at the game, or help it on. Any logged error fails the test.
/// <code>
/// Start();
/// Play("start", "choose Buy", "wait phase GarageEntry");
/// Restart();
/// Assert.Single(Player.Trucks);
/// </code>
/// </summary>
public abstract class JourneyTest : IDisposable
{
    // A backup may still be on its way to the disk when the game has ended, so each test clears away after the one
    // before it.
    private static string? earlierData;

    private Playthrough? game;

    protected static IDatabase Saves => Context.Current.Get<IDatabase>();
    protected static Profile Player => Saves.Profile;

    protected JourneyTest() => SameChance.Begin();

    static JourneyTest() => AppDomain.CurrentDomain.ProcessExit += static (_, _) => DeleteEarlierData();

    /// <summary>Whether frames are drawn. Drawing takes time, so there are fewer of them.</summary>
    protected virtual bool IsDrawn => false;

    // Whole physics steps: how long a load took must not decide how a truck drives.
    private double FrameSeconds => IsDrawn ? 0.06 : Clock.StepLength;

    protected string DataFolder { get; } =
        IOPath.Combine(IOPath.GetTempPath(), "foz-test-" + Guid.NewGuid().ToString("N"));

    public virtual void Dispose()
    {
        try
        {
            Quit();
        }
        finally
        {
            DeleteEarlierData();
            earlierData = DataFolder;
            GC.SuppressFinalize(this);
        }
    }

    /// <summary>Starts the program, and returns when the first mode begins to load.</summary>
    /// <param name="switches">Switches of the command line, such as "--mode" and a name.</param>
    protected void Start(params string[] switches)
    {
        // Failed tasks that earlier tests left behind are logged when they are collected, and must not count against
        // this one.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        TestContent.Make(); // the game itself would go on without what can't be made, and the test fail for some later reason
        Deliveries.PutOff(DataFolder);
        Environment.SetEnvironmentVariable("XDG_PICTURES_DIR", IOPath.Combine(DataFolder, "pictures")); // shared photos don't go among the tester's own
        string[] display = IsDrawn ? ["--size", "320x180", "--quality", "low"] : ["--headless"];
        Switches all = Switches.Parse([.. display, "--data", DataFolder, .. switches]);
        all.Hidden = IsDrawn;
        game = new Playthrough(all, FrameSeconds);
        game.Start();
    }

    /// <param name="script">Steps, one to an element or several lines in one.</param>
    protected void Play(params string[] script) => game!.Play(script);

    protected void WaitUntil(Func<bool> condition) => game!.WaitUntil(condition);

    /// <summary>Runs frames until some work of the game has ended.</summary>
    protected void Run(Func<Task> work) => game!.Run(work);

    /// <summary>Runs an action on the game's own thread, between two frames.</summary>
    protected void Do(Action action) =>
        Run(() =>
        {
            action();
            return Task.CompletedTask;
        });

    /// <summary>Ends the game as closing the window does.</summary>
    protected void Quit()
    {
        using var leaving = game;
        game = null;
    }

    /// <summary>Ends the game and starts it again with the same saves, up to the first mode that stays open.</summary>
    protected void Restart(params string[] switches)
    {
        Quit();
        Start(switches);
        Play("start");
    }

    private static void DeleteEarlierData()
    {
        if (Directory.Exists(earlierData))
            Directory.Delete(earlierData, recursive: true);
    }
}
