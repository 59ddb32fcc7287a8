/*
 * Starts the game headless in helper processes and judges each run by its exit code and by the
 * marked lines it prints. Run lets several players work side by side; they draw seeds from one
 * shared counter and put outcomes into one shared bag. Play makes a player's runs one after
 * another on the same data folder, and RunProgram carries out a single run and gathers its output.
 * What the player owned at the end of one run is compared with the first report of the next, so a
 * player's runs must stay in order.
 */
using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using FOZ.App;
using FOZ.SelfTest;

namespace FOZ.Benchmarks;

/// <summary>
/// Lets random players loose on the real program. Each keeps its saves through several runs, some of which end with a
/// kill. A fault is a logged error, a place that no input leaves, or saves that don't hold what the player had. Each is
/// printed with the seed of its run.
/// </summary>
internal static class RandomPlay
{
    /// <summary>A helper's work: it is the game itself, with the switches that follow.</summary>
    public const string Command = "play-by-chance";

    private const int SecondsOfARun = 900,
        RunsOfAPlayer = 4,
        MostFaults = 20;

    public static IEnumerable<Figure> Run()
    {
        double seconds = Setting("RANDOM_PLAY_HOURS", 10) * 3600;
        int nextSeed = (int)Setting("RANDOM_PLAY_SEED", 1);
        var runs = new ConcurrentBag<Outcome>();
        // Each loop takes on player after player. Both limits are checked only between players, so
        // the hours and faults can overshoot by the runs still under way.
        Parallel.For(0, Math.Max(1, Environment.ProcessorCount / 2), _ =>
        {
            // Add returns the sum, so taking the four off again gives the start of this player's
            // own block: counting from 1, the first player gets seeds 1 to 4 and the next 5 to 8.
            while (runs.Sum(run => run.Seconds) < seconds && Faults() < MostFaults)
                foreach (Outcome run in Play(Interlocked.Add(ref nextSeed, RunsOfAPlayer) - RunsOfAPlayer))
                    runs.Add(run);
        });

        var missed = ScreenTemplate
            .All.Where(template => template.Kind != ScreenKind.Piece)
            .Select(template => template.Path.Split('/')[^1])
            .Except(runs.SelectMany(run => run.Screens));
        Console.Error.WriteLine("Screens that were never reached: " + string.Join(", ", missed));
        yield return new Figure("random-play-hours", runs.Sum(run => run.Seconds) / 3600, "h");
        yield return new Figure("random-play-faults", Faults(), "faults") { Budget = 0 };

        int Faults() => runs.Count(run => run.Fault is not null);
    }

    public static int RunGame(string[] switches) =>
        (int)typeof(App.Switches).Assembly.EntryPoint!.Invoke(null, [switches])!;

    private static double Setting(string name, double usual) =>
        double.TryParse(Environment.GetEnvironmentVariable(name), CultureInfo.InvariantCulture, out double value)
            ? value
            : usual;

    private static IEnumerable<Outcome> Play(int firstSeed)
    {
        string folder = Directory.CreateTempSubdirectory("foz-benchmark-").FullName;
        string? left = null;
        foreach (int seed in Enumerable.Range(firstSeed, RunsOfAPlayer))
        {
            bool isKilled = seed % 3 == 0;
            var (lines, fault) = RunProgram(folder, seed, isKilled);
            string[] owns = After(Wanderer.OwnsLine, lines);
            // A fault of the program itself takes precedence over a mismatch, which may only
            // follow from it.
            if (left is not null && owns.Length > 0 && owns[0] != left)
                fault ??= $"The player had \"{left}\" on quitting, but then \"{owns[0]}\".";
            // Only a second report can tell what was left at the end. After a fault, or with a
            // single report, this is null and the next run is not compared.
            left = fault is null && owns.Length > 1 && owns[^1] != Wanderer.OwnsNothing ? owns[^1] : null;
            if (fault is not null)
                Console.Error.WriteLine($"Seed {seed}: {fault}\n");
            double seconds = After(Wanderer.SecondsLine, lines)
                .Select(text => double.Parse(text, CultureInfo.InvariantCulture))
                .LastOrDefault();
            yield return new Outcome(seconds, After(Wanderer.ScreenLine, lines), fault);
        }
        Directory.Delete(folder, recursive: true);
    }

    private static (List<string> Lines, string? Fault) RunProgram(string folder, int seed, bool isKilled)
    {
        string script = Path.Combine(folder, "script.txt");
        File.WriteAllText(
            script,
            $"{(seed % 8 == 1 ? "start tutorial" : "start")}\nwander {seed} {SecondsOfARun}\nquit"
        );
        using var program = Helper.Start(
            [Command, "--headless", "--data", Path.Combine(folder, "data"), "--script", script],
            readsErrors: true
        );
        // Read alongside the output: a program that filled the error pipe would wait for a reader,
        // while the loop below waited for its lines.
        Task<string> errors = program.StandardError.ReadToEndAsync();

        var lines = new List<string>();
        int linesToLive = isKilled ? new Random(seed).Next(100, 600) : int.MaxValue; // the game logs most where it saves and loads
        while (program.StandardOutput.ReadLine() is { } line)
        {
            lines.Add(line);
            if (lines.Count == linesToLive)
                program.Kill();
        }
        program.WaitForExit();
        // The exit code of a killed program tells nothing, so reaching the fatal line is enough.
        // One that ended before that line is judged by its code.
        bool isSound = program.ExitCode == 0 || lines.Count >= linesToLive;
        string told = errors.GetAwaiter().GetResult();
        // Keeps the text from the last "Line " on. Without one, LastIndexOf gives -1, which Max
        // turns into 0, and the whole text is kept.
        return (lines, isSound ? null : told[Math.Max(0, told.LastIndexOf("Line ", StringComparison.Ordinal))..]);
    }

    private static string[] After(string start, List<string> lines) =>
        [.. lines.Where(line => line.StartsWith(start, StringComparison.Ordinal)).Select(line => line[start.Length..])];

    private sealed record Outcome(double Seconds, string[] Screens, string? Fault);
}
