/*
 * Gets the figures of a whole played game from a helper process. In the benchmark process, Read
 * starts that helper for the first figure asked and finds each later one in the same output. In
 * the helper, Play steers the game from the garage to a freestyle run, then loads one event for
 * each scene, and Write puts a line "name value" on the output for each figure. Standard output
 * carries nothing but these lines; remarks for people go to the error stream.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Threading;
using EngineLayer;
using FOZ.App;
using JUXFramework;
using IODirectory = System.IO.Directory;

namespace FOZ.Benchmarks;

/// <summary>
/// Plays the whole program as a new player does, at the lowest quality in a window of 1280 x 720: buys a truck, stands
/// in the garage, and drives a freestyle run by real keys. Each part is measured alone.
/// </summary>
internal static class PlayedGame
{
    /// <summary>
    /// A helper's work: it plays and writes the figures. Only a process of its own shows the memory of the game alone.
    /// </summary>
    public const string Command = "play-game";

    private const double FrameLength = 1.0 / 60.0; // an even pace: the speed of the machine must not decide what there is to draw

    private static string[]? lines; // of the one game that all these benchmarks read

    public static IEnumerable<Figure> RunEvent() =>
        [
            Read("event-frame", "ms") with
            {
                Budget = 17,
            },
            Read("event-frame-99-of-100", "ms") with
            {
                Budget = 29,
            },
            Read("event-garbage", "bytes/frame") with
            {
                Budget = 30_000, // of unpacking music, which players' games do on another thread; all else allocates nothing
            },
            Read("event-garbage-of-other-threads", "kB/s") with
            {
                Budget = 10,
            },
            Read("fly-by-frame", "ms") with
            {
                Budget = 15,
            },
        ];

    public static IEnumerable<Figure> RunMemory() => [Read("event-memory", "MB") with { Budget = 600 }];

    public static IEnumerable<Figure> RunLoad() => [Read("event-load", "s") with { Budget = 2 }];

    public static IEnumerable<Figure> RunGarage() => [Read("garage-menu-frame", "ms") with { Budget = 20 }];

    public static IGameMode ModeOf(EventInfo info, bool skipIntro) =>
        IEventMode.Make(info, new DifficultyCalculator(info, 0), skipIntro);

    public static void Play()
    {
        string folder = IODirectory.CreateTempSubdirectory("foz-benchmark-").FullName;
        // The empty data folder makes this a new player, without a truck or saves.
        Switches switches = Switches.Parse(["--size", "1280x720", "--quality", "low", "--data", folder]);
        switches.Hidden = true;
        try
        {
            // Disposed at the end of the try block, so the game has closed before the finally
            // block deletes its folder.
            using var game = new Playthrough(switches, FrameLength);
            game.Start();
            game.Play(
                "patience 300",
                "start",
                "choose BuyButton",
                "wait control doneButton",
                "choose doneButton",
                "wait control SingleEventButton",
                "wait 2"
            );
            Write("garage-menu-frame", Measured("wait 5").MsMedian);
            game.Play(
                "choose SingleEventButton",
                "choose selectButton",
                "wait screen GameModesUI",
                "choose selectButton",
                "wait phase FreestyleStandings",
                "choose next",
                "wait phase FlyByCompetitors"
            );
            Write("fly-by-frame", Measured("wait 3").MsMedian);
            // The counters below start only once the run itself has begun, so loading and the
            // fly-by stay out of them.
            game.Play("wait phase Freestyle");

            long bytes = GC.GetTotalAllocatedBytes(),
                ownBytes = GC.GetAllocatedBytesForCurrentThread();
            var watch = Stopwatch.StartNew();
            var figures = Measured("drive practised 20");
            // What all threads allocated, less what this one did. If the total grew by 900 kB and
            // this thread took 700 kB, 200 kB are left, which over 20 seconds is 10 kB/s.
            long others = GC.GetTotalAllocatedBytes() - bytes - (GC.GetAllocatedBytesForCurrentThread() - ownBytes);
            Write("event-frame", figures.MsMedian);
            Write("event-frame-99-of-100", figures.MsP99);
            Write("event-garbage", figures.BytesPerFrame);
            Write("event-garbage-of-other-threads", others / 1024.0 / watch.Elapsed.TotalSeconds);
            // The peak since the process began, so the garage counts as well. It is read before
            // the loads below, which would raise it. The shift turns bytes into whole megabytes.
            Write("event-memory", Process.GetCurrentProcess().PeakWorkingSet64 >> 20);
            EventInfo.ILevelEvent[] events =
            [
                .. Info.ByType<FreestyleEventInfo>(),
                .. Info.ByType<DragEventInfo>(),
                .. Info.ByType<QuarterMileEventInfo>(),
                .. Info.ByType<MudBoggingEventInfo>(),
            ];
            // Loads each scene once, however many events use it, and reports the slowest.
            Write("event-load", events.DistinctBy(info => info.Scene).Max(Load));

            // Meters just the frames of one step: the meter is started right before it and read
            // after it has stopped.
            FrameFigures Measured(string step)
            {
                FrameMeter.Start();
                game.Play(step);
                FrameMeter.Stop();
                var figures = FrameMeter.Read();
                Console.Error.WriteLine(
                    FormattableString.Invariant($"{step}: {FrameMeter.Frames} frames of {figures.MsMedian:0.0} ms, ")
                        + FormattableString.Invariant(
                            $"on all cores {figures.ProcessorMsMedian:0} ms, {figures.DrawCalls} draw calls"
                        )
                );
                return figures;
            }
        }
        finally
        {
            IODirectory.Delete(folder, recursive: true);
        }
    }

    // From one event straight into the next: seconds until the loading screen goes.
    private static double Load(EventInfo.ILevelEvent info)
    {
        var watch = Stopwatch.StartNew();
        GameModeMachine.Load(ModeOf((EventInfo)info, skipIntro: false));
        // Turns frames until the loading is over and the mode is open. Each frame is told the real
        // time since the last one, so game time keeps up with the watch.
        for (double last = 0.0; GameModeMachine.IsLoading || !GameModeMachine.IsOpen; )
        {
            double now = watch.Elapsed.TotalSeconds;
            EngineLoop.Frame(now - last);
            last = now;
            // Sleeps for what is left of a sixtieth of a second. A frame begun at 0.100 s and done
            // at 0.110 s waits about 6.7 ms; a late one gives a negative rest, which Max turns
            // into 0 because Sleep would refuse it.
            Thread.Sleep(TimeSpan.FromSeconds(Math.Max(0.0, now + FrameLength - watch.Elapsed.TotalSeconds)));
        }
        double seconds = watch.Elapsed.TotalSeconds;
        Console.Error.WriteLine(FormattableString.Invariant($"{info.Scene, -26} load {seconds:0.00} s"));
        return seconds;
    }

    /// <summary>
    /// The invariant culture and the format R let Read get back exactly the same number, whatever
    /// the machine's language.
    /// </summary>
    private static void Write(string name, double value) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:R}"));

    private static Figure Read(string name, string unit)
    {
        // Stays null if the helper fails, since the exception comes before the assignment.
        lines ??= PlayElsewhere();
        // The space ends the name; without it "event-frame" would also match the line of
        // "event-frame-99-of-100".
        string line = lines.First(line => line.StartsWith(name + " ", StringComparison.Ordinal));
        // The rest begins with the space and may end with a carriage return, and parsing accepts
        // both.
        return new Figure(name, double.Parse(line[name.Length..], CultureInfo.InvariantCulture), unit);
    }

    private static string[] PlayElsewhere()
    {
        using var game = Helper.Start([Command]);
        // Read to the end before waiting: a helper that filled the pipe would block, and both
        // processes would wait for each other.
        string output = game.StandardOutput.ReadToEnd();
        game.WaitForExit();
        return game.ExitCode == 0
            ? output.Split('\n')
            : throw new InvalidOperationException("The helper process that plays the game failed.");
    }
}
