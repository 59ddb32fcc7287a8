/*
 * Carries one run of the program from the engine's start to its exit code. Start brings up the
 * engine and returns the task of Open, which makes the content, runs the start-up steps and adds
 * the GameModeMachine. Run supplies the frames that this task needs, while the script and the
 * timekeeping wait for it as duties of their own. A duty that fails quits the loop, and Run throws
 * its exception afterwards. Playthrough runs its own frames and so calls Start without Run.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;
using FOZ.Tests;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ.App;

/// <summary>One run of the program: start, content, first mode, frames, end.</summary>
internal sealed class Session(Switches switches) : IDisposable
{
    private const int UsualWidth = 1280,
        UsualHeight = 720;

    /// <summary>
    /// Mode and script are checked while the object is constructed, so a wrong one throws before
    /// the engine has started.
    /// </summary>
    private readonly string mode = StartModes.Check(switches.Mode);
    private readonly Journey? script = ReadScript(switches.Script);
    /// <summary>
    /// The first failed switch of modes, which KeepTime throws if no mode opens.
    /// </summary>
    private Exception? switchFailure;
    private double loadSeconds;

    private bool HasTestPlayer => TestPlayer.Plays(mode);

    /// <summary>
    /// Starts the engine. The task ends, in one of the frames that the caller runs, when the first mode begins to load.
    /// </summary>
    public Task Start()
    {
        // The test player gets a subfolder of the data folder, apart from the player's own files.
        EngineLoop.Start(
            new EngineOptions
            {
                Kind = switches.Headless ? StartKind.Headless : StartKind.Window,
                Hidden = switches.Hidden,
                Width = switches.Size?.Width ?? UsualWidth,
                Height = switches.Size?.Height ?? UsualHeight,
                DataFolder = HasTestPlayer
                    ? Path.Combine(switches.Data ?? Folders.Data, TestPlayer.Folder)
                    : switches.Data,
                StartUp = GameStartUp.BeforeContent,
            }
        );
        GameIcon.Show();
        Quality.Use(Quality.Suggested); // until the player's settings are loaded, and for the modes that need none
        EngineQuality.StartPreset = switches.Quality;
        EngineQuality.SetsWindowAtStart = switches.Size is null && !switches.Headless;
        return Open();
    }

    /// <returns>The exit code.</returns>
    public int Run()
    {
        var opening = Start();
        // A failed opening also faults the duties that await it. It stands first, so the search
        // after the loop finds it first.
        Task[] duties = [QuitOnFailure(opening), QuitOnFailure(PlayScript(opening)), QuitOnFailure(KeepTime(opening))];
        int exitCode = EngineLoop.Run();
        // The picture is taken after the last frame but before Dispose stops the engine.
        if (switches.Picture is { } file)
            Drawing.SaveScreen(file);
        // GetResult throws the duty's own exception, not an AggregateException, so Failure can
        // choose the exit code by its type. Duties still unfinished are left alone.
        Array.Find(duties, duty => duty.IsFaulted)?.GetAwaiter().GetResult();
        if (switches.Stats)
            Console.WriteLine(Figures());
        if (switches.Frames is { } table)
            FrameMeter.Write(table);
        return ContentCare.HasFailed ? 1 : exitCode;
    }

    public void Dispose() => EngineLoop.Stop();

    private static async Task QuitOnFailure(Task duty)
    {
        try
        {
            await duty;
        }
        catch
        {
            // Without this the loop would run on after the failure. Throwing again keeps the task
            // faulted, which is how Run finds it.
            EngineLoop.Quit(1);
            throw;
        }
    }

    private static Journey? ReadScript(string? file)
    {
        if (file is null)
            return null;
        try
        {
            return Journey.Parse(File.ReadAllText(file));
        }
        catch (FormatException exception)
        {
            // As a SwitchException, a mistake in the script ends with exit code 2 instead of 1.
            throw new SwitchException(exception.Message);
        }
    }

    private async Task Open()
    {
        // An open package would go on showing what lay in it before.
        EngineLog.Assert(!AssetStore.IsOpen(AssetStore.Resources), "Content was loaded before it had been generated.");
        // Only a player at a window can cancel, which fails the opening and thereby ends the run.
        if (!EngineLoop.HasWindow)
            ContentCare.Make();
        else if (!switches.HasPlayer)
            await ContentCare.MakeOnScreen();
        else if (!await ContentCare.TryMakeOnScreen())
            throw new OperationCanceledException("The player cancelled the generation of content.");
        foreach (var step in GameStartUp.WithContent)
            step();
        GameInputModule.Provide();
        if (HasTestPlayer)
            await TestPlayer.Prepare();
        // Subscribed before the machine exists, so that a failure of the very first switch is
        // caught too.
        GameModeMachine.SwitchFailed += (_, failure) => switchFailure ??= failure;
        new SceneObject("GameModeMachine").AddComponent<GameModeMachine>().startGameMode = mode;
        // Gives the machine a frame to begin loading; KeepTime would otherwise find nothing
        // loading or open and could take that for a failure.
        await MainThread.NextFrame();
    }

    private async Task PlayScript(Task opening)
    {
        if (script is null)
            return;
        await opening;
        using var traveller = new Traveller();
        await script.Play(traveller);
    }

    // Measuring and the time limit begin when the player could begin.
    private async Task KeepTime(Task opening)
    {
        await opening;
        while (!Traveller.IsGameReady)
        {
            // With a window and no --mode, the wait goes on even if nothing opens; in other cases
            // it ends with an exception.
            bool isToldOnScreen = EngineLoop.HasWindow && switches.Mode is null;
            if (!GameModeMachine.IsLoading && !GameModeMachine.IsOpen && !isToldOnScreen)
                throw switchFailure ?? new InvalidOperationException($"\"{mode}\" did not open. The log says why.");
            await MainThread.NextFrame();
        }
        // Counted from the start of the process, so the making of content is included.
        loadSeconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        if (EngineLoop.HasWindow && !switches.Hidden)
            CompiledAhead.Continue();
        if (switches.Stats || switches.Frames is not null)
            FrameMeter.Start();
        FrameMeter.Topic = static () =>
            GameModeMachine.IsLoading ? "Loading" : Phase.GetActivePhase()?.GetType().Name ?? "";
        if (switches.QuitAfter is not { } seconds)
            return;
        await Wait.RealSeconds(seconds);
        EngineLoop.Quit();
    }

    private string Figures()
    {
        var figures = FrameMeter.Read();
        // The shift by 20 divides bytes by 1,048,576: 536,870,912 bytes become 512.
        return JsonConvert.SerializeObject(
            new
            {
                frames = FrameMeter.Frames,
                frameMsMedian = MathF.Round(figures.MsMedian, 2),
                frameMsP99 = MathF.Round(figures.MsP99, 2),
                gameMsMedian = MathF.Round(figures.GameMsMedian, 3),
                processorMsMedian = MathF.Round(figures.ProcessorMsMedian, 1),
                stepsPerSecond = MathF.Round(figures.StepsPerSecond),
                bytesPerFrame = MathF.Round(figures.BytesPerFrame),
                bytesPerStep = MathF.Round(figures.BytesPerStep),
                drawCalls = figures.DrawCalls,
                loadSeconds = Math.Round(loadSeconds, 2),
                peakMegabytes = Process.GetCurrentProcess().PeakWorkingSet64 >> 20,
            }
        );
    }
}
