/*
 * Runs the matching tours in helper processes, several at a time, and gathers what they report.
 * MakeAll is the parent: it starts a helper for each tour and reads its output line by line, where
 * a prefix tells a failure from a picture at rest or in motion. Make is the helper's side: it goes
 * through one tour and prints its failures in that form. Both sides must therefore agree on the
 * prefixes.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Text.RegularExpressions;
using System.Threading.Tasks;
using FOZ.App;
using FOZ.SelfTest;
using Directory = System.IO.Directory;

namespace FOZ.Look;

/// <summary>Takes a picture of every page and state of the game, as players see it.</summary>
internal static class PageTours
{
    public const string Folder = "Pages/";

    private const string Failed = "FAILED ";

    /// <summary>Makes all tours whose names match, side by side.</summary>
    /// <param name="words">The words that <paramref name="options"/> were read from.</param>
    /// <returns>Whether there is a picture of each page.</returns>
    public static bool MakeAll(Regex names, string folder, string[] words, LookOptions options)
    {
        // Patterns are matched with the folder in front, as in Pages/drag-won, though the list of
        // tours below shows the names without it.
        Tour[] tours = [.. Tour.All.Where(tour => names.IsMatch(Folder + tour.Name))];
        if (tours.Length == 0)
        {
            Console.Error.WriteLine(
                "There is no such tour. These are:\n  " + string.Join("\n  ", Tour.All.Select(tour => tour.Name))
            );
            return false;
        }
        Directory.CreateDirectory(folder);
        var watch = Stopwatch.StartNew();
        var pages = new ConcurrentBag<(string Name, bool IsInMotion)>();
        var failures = new ConcurrentQueue<string>();
        // Without buffering, a worker fetches one tour at a time, so short tours don't wait behind
        // a long one in the same batch.
        Parallel.ForEach(
            Partitioner.Create(tours, EnumerablePartitionerOptions.NoBuffering),
            new ParallelOptions { MaxDegreeOfParallelism = options.AtOnce ?? Environment.ProcessorCount },
            tour =>
            {
                using Process process = Helper.Start([tour.Name, folder, .. words]); // the engine exists only once in each
                // The output is read to its end before WaitForExit; the other way round, a helper
                // could block on a full pipe and never exit. Lines with none of the prefixes are
                // dropped.
                while (process.StandardOutput.ReadLine() is { } line)
                {
                    if (line.StartsWith(Failed, StringComparison.Ordinal))
                        failures.Enqueue(line[Failed.Length..]);
                    else if (line.StartsWith(Visitor.AtRest, StringComparison.Ordinal))
                        pages.Add((line[Visitor.AtRest.Length..], false));
                    else if (line.StartsWith(Visitor.InMotion, StringComparison.Ordinal))
                        pages.Add((line[Visitor.InMotion.Length..], true));
                }
                process.WaitForExit();
                // Make returns 0 even if pages have failed, as those are reported in lines.
                // Another code means that the helper itself broke off.
                if (process.ExitCode != 0)
                    failures.Enqueue($"The tour {tour.Name} has ended early.");
                Console.WriteLine($"{watch.Elapsed:mm\\:ss} {tour.Name}");
            }
        );
        Console.WriteLine($"{pages.Count} pictures in {watch.Elapsed.TotalMinutes:0.0} minutes.");
        if (options.Earlier is { } earlier)
            Tell(
                "These differ clearly from the earlier ones",
                [
                    .. PictureComparison
                        .Compare(earlier, folder, pages)
                        .Select(pair => $"{pair.Name} ({pair.Share:0.0%})"),
                ]
            );
        Tell("These could not be taken", [.. failures]);
        // Differences from earlier pictures are only told and don't affect the result.
        return failures.IsEmpty;
    }

    /// <summary>Makes a single tour: the work of a <see cref="Helper"/>.</summary>
    /// <returns>The exit code.</returns>
    public static int Make(string name, string folder, LookOptions options)
    {
        Tour tour = Tour.All.Single(tour => tour.Name == name);
        using var visitor = new Visitor(folder, options) { Prefix = tour.Name };
        try
        {
            tour.Prepare(visitor);
            tour.Visit(visitor);
        }
        catch (JourneyException failure)
        {
            // A step that fails ends the whole tour, so the pages after the current one are
            // missing too.
            visitor.Failures.Add(($"{visitor.Current} or what follows it", failure.Message));
        }
        // A failure must fit on one line, because MakeAll reads line by line: "FAILED
        // drag-won-lights: " and then the reason.
        foreach (var (page, reason) in visitor.Failures)
            Console.WriteLine($"{Failed}{visitor.Prefix}-{page}: {reason.ReplaceLineEndings(" ")}");
        return 0;
    }

    private static void Tell(string what, string[] lines)
    {
        if (lines.Length > 0)
            Console.WriteLine($"{what}:\n  {string.Join("\n  ", lines)}");
    }
}
