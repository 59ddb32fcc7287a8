/*
 * Measures all courses one after another in a single engine session. Run sends each course through
 * Drive, which times the loading, then single frames at several places, and returns load time,
 * median frame time and memory. Run reports the worst of each over the courses, beside their
 * number, while a fuller row for each course goes to the error output.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Content.Levels;
using FOZ.Tests;

namespace FOZ.Benchmarks;

/// <summary>Loads every course in turn and drives its line at the lowest quality, in a window of 1280 x 720.</summary>
internal static class Courses
{
    // Frames are drawn in short bursts at several places along the line; the truck drives unseen in between.
    private const int Places = 8,
        FramesAtEach = 5;

    public static IEnumerable<Figure> Run()
    {
        var rows = Measure.InEngine(
            () =>
            {
                GameStartUp.Run();
                CourseDrive.UsePreset(QualityPreset.Low);
                // Select is lazy, so ToArray is what makes the drives happen here, inside the
                // engine session and not after it.
                return AllVenues.Courses.Select(course => Drive(course.Venue.SceneOf(course.Kind))).ToArray();
            },
            draws: true,
            width: 1280,
            height: 720
        );
        yield return new Figure("course-count", rows.Length, "courses") { Budget = 32, MoreIsBetter = true };
        yield return new Figure("course-load-worst", rows.Max(row => row.Load), "s") { Budget = 3 };
        yield return new Figure("course-frame-worst", rows.Max(row => row.Frame), "ms") { Budget = 25 };
        yield return new Figure("course-memory-worst", rows.Max(row => row.Memory), "MB") { Budget = 600 };
    }

    private static (double Load, double Frame, double Memory) Drive(string scene)
    {
        var watch = Stopwatch.StartNew();
        SceneList.SecondsPerFrame = 0.012f; // as behind a loading screen
        CourseDrive.Load(scene);
        var drive = new CourseDrive(TestTrucks.Middling());
        double load = watch.Elapsed.TotalSeconds;

        // Timed on its own and kept out of the list below, so a slow first frame shows in the
        // printed row but can't shift the median.
        double first = Time(drive),
            began = Clock.Time;
        var frames = new List<double>();
        var working = TimeSpan.Zero;
        for (int place = 0; place < Places; place++)
        {
            // Goes to 0, 0.125 and so on up to 0.875 of the line. Processor time is read only
            // after the skip, so the unseen driving isn't counted in it.
            drive.SkipTo((float)place / Places);
            TimeSpan before = Environment.CpuUsage.TotalTime;
            for (int i = 0; i < FramesAtEach; i++)
                frames.Add(Time(drive));
            working += Environment.CpuUsage.TotalTime - before;
        }
        drive.SkipTo(1f);
        frames.Sort();
        // With 8 places of 5 frames this is index 20 of 40, the upper of the two middle ones. The
        // working set belongs to the whole process, so whatever earlier courses left in memory
        // counts too.
        double median = frames[frames.Count / 2],
            memory = Environment.WorkingSet / 1048576.0;
        string run = drive.IsStuck
            ? FormattableString.Invariant($"stuck at {drive.Progress:P0}")
            : FormattableString.Invariant($"{Clock.Time - began:0.0} s");
        Console.Error.WriteLine(
            FormattableString.Invariant(
                $"{scene, -26} load {load:0.00} s, first frame {first, 4:0} ms, median {median:0.0} ms, "
            )
                + FormattableString.Invariant(
                    $"on all cores {working.TotalMilliseconds / frames.Count:0} ms, {memory:0} MB, run {run}"
                )
        );
        return (load, median, memory);
    }

    private static double Time(CourseDrive drive)
    {
        long start = Stopwatch.GetTimestamp();
        drive.Frame(Clock.StepLength);
        // Without this wait the time could end while the card is still drawing.
        Drawing.WaitForCard();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
