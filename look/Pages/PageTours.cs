using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Linq;
using System.Threading.Tasks;
using Directory = System.IO.Directory;

namespace FOZ.Look;

/// <summary>Takes a picture of every page and state of the game, as players see it.</summary>
internal static class PageTours
{
    public const string Folder = "Pages/";

    /// <summary>Introduces the single tour that a process of its own makes.</summary>
    public const string Command = "tour";

    public static int Run(string[] args)
    {
        if (args is [Command, var tour, ..])
            return Make(Tour.All.Single(each => each.Name == tour), args[2], new PageOptions((1280, 720), "low"));
        string folder = args[1];
        Directory.CreateDirectory(folder);
        var failures = new ConcurrentQueue<string>();
        var watch = Stopwatch.StartNew();
        int pages = 0;
        string pattern = args[0][Folder.Length..].TrimEnd('*');
        Tour[] tours = [.. Tour.All.Where(each => each.Name.StartsWith(pattern, StringComparison.OrdinalIgnoreCase))];
        Parallel.ForEach(tours, new ParallelOptions { MaxDegreeOfParallelism = 4 }, each =>
        {
            var start = new ProcessStartInfo("dotnet", [typeof(PageTours).Assembly.Location, Command, each.Name, .. args[1..]])
            {
                RedirectStandardOutput = true,
            };
            using var process = Process.Start(start)!;
            while (process.StandardOutput.ReadLine() is { } line)
            {
                if (line.StartsWith("FAILED", StringComparison.Ordinal))
                    failures.Enqueue(line);
                else
                    System.Threading.Interlocked.Increment(ref pages);
                Console.WriteLine($"{watch.Elapsed.TotalSeconds:0} {each.Name}: {line}");
            }
            process.WaitForExit();
            if (process.ExitCode != 0)
                failures.Enqueue(each.Name);
        });
        Console.WriteLine($"{pages} pages in {watch.Elapsed.TotalMinutes:0.0} minutes");
        foreach (string failure in failures)
            Console.WriteLine(failure);
        return failures.IsEmpty ? 0 : 1;
    }

    private static int Make(Tour tour, string folder, PageOptions options)
    {
        using var visitor = new Visitor(folder, options);
        tour.Prepare(visitor);
        tour.Visit(visitor);
        foreach (var (page, reason) in visitor.Failures)
            Console.WriteLine($"FAILED {page}: {reason.ReplaceLineEndings(" ")}");
        return 0;
    }
}
