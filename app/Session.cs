using System;
using System.Diagnostics;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using FOZ.SelfTest;
using Newtonsoft.Json;

namespace FOZ.App;

/// <summary>One run of the program: start, content, first mode, frames, end.</summary>
internal sealed class Session(Switches switches)
{
    private readonly IDeveloperMode mode = StartModes.Make(switches.Mode);
    private readonly DeviceScript? script = ReadScript(switches.Script);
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
            StartUp = JUXFramework.StartUp.Steps,
        });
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
        }
    }

    private async Task Open()
    {
        try
        {
            // The window lives on while the content is made.
            if (EngineLoop.HasWindow) await Task.Run(MakeContent);
            else MakeContent();
            GameContent.Register();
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
        script?.Play();
        if (switches.QuitAfter is { } seconds)
        {
            await Wait.Seconds(seconds);
            EngineLoop.Quit();
        }
    }

    private static DeviceScript? ReadScript(string? file)
    {
        if (file is null) return null;
        try { return DeviceScript.Parse(File.ReadAllText(file)); }
        catch (FormatException exception) { throw new SwitchException(exception.Message); }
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
        var figures = FrameMeter.Read();
        return JsonConvert.SerializeObject(new
        {
            frames = FrameMeter.Frames,
            frameMsMedian = MathF.Round(figures.MsMedian, 2),
            frameMsP99 = MathF.Round(figures.MsP99, 2),
            gameMsMedian = MathF.Round(figures.GameMsMedian, 3),
            stepsPerSecond = MathF.Round(figures.StepsPerSecond),
            bytesPerFrame = MathF.Round(figures.BytesPerFrame),
            bytesPerStep = MathF.Round(figures.BytesPerStep),
            drawCalls = figures.DrawCalls,
            loadSeconds = Math.Round(loadSeconds, 2),
            peakMegabytes = Process.GetCurrentProcess().PeakWorkingSet64 >> 20,
        });
    }
}
