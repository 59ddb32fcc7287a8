/*
 * Starts a separate process that keeps saving into a folder, kills it at a random moment and
 * starts it again on the same folder. Each player has its own thread, folder and seed. The process
 * reports numbered saves on its standard output, and KillAgainAndAgain carries the last number
 * over to the next run, to compare it with what the new process finds.
 */
using System;
using System.Diagnostics;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Threading;
using System.Threading.Tasks;
using Xunit;

namespace FOZ.UnitTests;

public sealed class KilledProcessTests
{
    // A longer run can be asked for.
    private static readonly int kills = int.TryParse(
        Environment.GetEnvironmentVariable("FOZ_TEST_KILLS"),
        out int wanted
    )
        ? wanted
        : 200;

    [Fact, Trait("Speed", "Slow")]
    public async Task NoSaveIsLostOrTornWhenTheGameIsKilled()
    {
        // The share is rounded up, so no kill is dropped: 200 kills give each player 25, and 201
        // give 26.
        const int players = 8;
        await Task.WhenAll(
            Enumerable
                .Range(0, players)
                .Select(player =>
                    Task.Factory.StartNew(
                        () => KillAgainAndAgain(player, (kills + players - 1) / players),
                        TaskCreationOptions.LongRunning
                    )
                )
        );
    }

    private static void KillAgainAndAgain(int seed, int times)
    {
        string folder = Directory.CreateTempSubdirectory("foz-kill-").FullName;
        var random = new Random(seed);
        int saved = 0;
        try
        {
            for (int i = 0; i <= times; i++)
            {
                using Process game = Start(IOPath.Combine(folder, "data"));
                // Read alongside the output, as a full error pipe would block the process while
                // this thread waits for its next line.
                Task<string> errors = game.StandardError.ReadToEndAsync();
                string found = game.StandardOutput.ReadLine()
                    ?? throw new InvalidOperationException(errors.GetAwaiter().GetResult());

                // The last save may have finished without being reported.
                int round = Number(found);
                // If save 7 was the last one reported, finding 7 or 8 is fine; 6 means that a
                // finished save was lost.
                Assert.InRange(round, saved, saved + 1);

                saved = round;
                for (int saves = random.Next(4); saves > 0; saves--)
                    saved = Number(game.StandardOutput.ReadLine()!);
                Thread.Sleep(random.Next(12));
                game.Kill();
                // Lines written before the kill are still in the pipe. Left unread, they could put
                // the next run more than one save ahead.
                while (game.StandardOutput.ReadLine() is { } line)
                    saved = Number(line);
                game.WaitForExit();
                Assert.Equal("", errors.GetAwaiter().GetResult());
            }
            // Kills that all came before a save would prove nothing.
            Assert.True(saved >= times, $"Only {saved} saves in {times} runs.");
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    private static int Number(string line) => int.Parse(line.Split(' ')[1], CultureInfo.InvariantCulture);

    private static Process Start(string folder)
    {
        var start = new ProcessStartInfo(Environment.ProcessPath!)
        {
            RedirectStandardOutput = true,
            RedirectStandardError = true,
        };
        foreach (string argument in (string[])["exec", typeof(EndlessSaver).Assembly.Location, folder])
            start.ArgumentList.Add(argument);
        start.Environment["DOTNET_TieredCompilation"] = "1"; // starts faster
        return Process.Start(start)!;
    }
}
