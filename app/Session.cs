using System;
using System.Diagnostics;
using System.Globalization;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;

namespace FOZ.App;

/// <summary>One run of the program: start, content, first mode, frames, end.</summary>
internal sealed class Session(Switches switches)
{
    private readonly IDeveloperMode mode = StartModes.Make(switches.Mode);
    private bool isContentBroken;
    private double loadSeconds;

    public int Run()
    {
        EngineLoop.Start(new EngineOptions
        {
            Kind = switches.Headless ? StartKind.Headless : StartKind.Window,
            Width = switches.Width,
            Height = switches.Height,
            DataFolder = switches.Data,
        });
        try
        {
            var opening = Open();
            int exitCode = EngineLoop.Run();
            if (opening.IsFaulted) opening.GetAwaiter().GetResult();
            if (switches.Stats) Console.WriteLine(Figures());
            return isContentBroken ? 1 : exitCode;
        }
        finally
        {
            EngineLoop.Stop();
        }
    }

    private async Task Open()
    {
        try
        {
            // The window lives on while the content is made.
            if (EngineLoop.HasWindow) await Task.Run(MakeContent);
            else MakeContent();
            mode.Open();
            while (SceneList.IsLoading) await MainThread.NextFrame();
        }
        catch
        {
            EngineLoop.Quit(1);
            throw;
        }
        loadSeconds = (DateTime.Now - Process.GetCurrentProcess().StartTime).TotalSeconds;
        if (switches.Stats) FrameMeter.Start();
        if (switches.QuitAfter is { } seconds)
        {
            await Wait.Seconds(seconds);
            EngineLoop.Quit();
        }
    }

    private void MakeContent()
    {
        try
        {
            new Workshop(Folders.Packages, Workshop.AllTasks).Make(progress =>
                Console.WriteLine($"Making content: {progress.Done} of {progress.Total} ({progress.Last})"));
        }
        catch (AggregateException exception)
        {
            // The rest is there, so whoever works on something else can go on.
            isContentBroken = true;
            foreach (var error in exception.InnerExceptions) EngineLog.Error(error.Message + "\n" + error.InnerException?.StackTrace);
        }
    }

    private string Figures()
    {
        float peakMegabytes = Process.GetCurrentProcess().PeakWorkingSet64 / 1048576f;
        return string.Create(CultureInfo.InvariantCulture, $$"""
            {"frames":{{FrameMeter.Frames}},"frameMsMedian":{{FrameMeter.FrameMsMedian:F2}},"frameMsP99":{{FrameMeter.FrameMsP99:F2}},"gameMsMedian":{{FrameMeter.GameMsMedian:F3}},"stepsPerSecond":{{FrameMeter.StepsPerSecond:F0}},"bytesPerFrame":{{FrameMeter.BytesPerFrame:F0}},"bytesPerStep":{{FrameMeter.BytesPerStep:F0}},"drawCalls":0,"loadSeconds":{{loadSeconds:F2}},"peakMegabytes":{{peakMegabytes:F0}}}
            """);
    }
}
