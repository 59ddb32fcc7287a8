using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;
using JUXFramework;
using Newtonsoft.Json;

namespace FOZ.App;

/// <summary>One run of the program: start, content, first mode, frames, end.</summary>
internal sealed class Session(Switches switches)
{
    private readonly string mode = StartModes.Check(switches.Mode);
    private readonly DeviceScript? script = ReadScript(switches.Script);
    private volatile WorkshopProgress? progress; // set by the workshop's threads
    private readonly CancellationTokenSource ending = new();
    private Task makingContent = Task.CompletedTask;
    private bool isContentBroken;
    private double loadSeconds;

    public int Run()
    {
        EngineLoop.Start(new EngineOptions
        {
            Kind = switches.Headless ? StartKind.Headless : StartKind.Window,
            Width = switches.Size?.Width ?? 1280,
            Height = switches.Size?.Height ?? 720,
            DataFolder = switches.Data,
            StartUp = GameStartUp.BeforeContent,
        });
        Quality.Use(Quality.Suggested); // until the player's settings are loaded, and for the modes that need none
        EngineQuality.StartPreset = switches.Quality;
        EngineQuality.SetsWindowAtStart = switches.Size is null && !switches.Headless;
        try
        {
            var opening = Open();
            int exitCode = EngineLoop.Run();
            if (opening.IsFaulted) opening.GetAwaiter().GetResult();
            if (switches.Picture is { } file) Drawing.SaveScreen(file);
            if (switches.Stats) Console.WriteLine(Figures());
            return isContentBroken ? 1 : exitCode;
        }
        finally
        {
            EngineLoop.Stop();
            ending.Cancel();
            Task.WaitAny(makingContent); // it keeps what is ready
        }
    }

    private async Task Open()
    {
        try
        {
            if (EngineLoop.HasWindow) await MakeContentOnScreen();
            else MakeContent();
            foreach (var step in GameStartUp.WithContent) step();
            new SceneObject("GameModeMachine").AddComponent<GameModeMachine>().startGameMode = mode;
            do await MainThread.NextFrame();
            while (GameModeMachine.IsLoading || SceneList.IsLoading);
            if (!GameModeMachine.IsOpen) throw new InvalidDataException($"\"{mode}\" did not open, and the log says why.");
            LoadingScreen.Hide();
        }
        catch
        {
            EngineLoop.Quit(1);
            throw;
        }
        loadSeconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        if (switches.Stats) FrameMeter.Start();
        script?.Play();
        if (switches.QuitAfter is { } seconds)
        {
            await Wait.Seconds(seconds);
            EngineLoop.Quit();
        }
    }

    private async Task MakeContentOnScreen()
    {
        float began = Clock.RealTime;
        makingContent = Task.Run(MakeContent);
        // Another copy of the game may be doing the work: there is nothing to tell then, but the player waits all the same.
        while (!makingContent.IsCompleted && progress is null && Clock.RealTime - began <= 3f) await MainThread.NextFrame();
        if (!makingContent.IsCompleted) LoadingScreen.Show("FOZ", "BUILDING THE TRUCKS", () => progress?.Share ?? 0f, () => progress?.Last ?? "");
        while (!makingContent.IsCompleted) await MainThread.NextFrame();
        await makingContent;
    }

    private static DeviceScript? ReadScript(string? file)
    {
        if (file is null) return null;
        try { return DeviceScript.Parse(File.ReadAllText(file)); }
        catch (FormatException exception) { throw new SwitchException(exception.Message); }
    }

    private void MakeContent()
    {
        // An open package goes on showing what lay in it before.
        EngineLog.Assert(!AssetStore.IsOpen(AssetStore.Resources), "Something reads content before it has been made.");
        try
        {
            new Workshop(Folders.Packages, Workshop.AllTasks).Make(now =>
            {
                progress = now;
                if (now.Done > 0) Console.WriteLine($"Making content: {now.Done} of {now.Total} ({now.Last})");
            }, ending.Token);
        }
        catch (OperationCanceledException) { }
        catch (AggregateException exception)
        {
            // The rest is there, so whoever works on something else can go on.
            isContentBroken = true;
            foreach (var error in exception.InnerExceptions) EngineLog.Error($"{error.Message}\n{error.InnerException?.StackTrace}".TrimEnd());
        }
    }

    private string Figures()
    {
        var figures = FrameMeter.Read();
        return JsonConvert.SerializeObject(new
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
        });
    }
}
