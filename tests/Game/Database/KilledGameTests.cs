/*
 * Starts the game as a separate process in a temporary folder, lets it run, kills it without
 * warning, and starts it again on what the kill left behind. KillAgainAndAgain is the loop for
 * good and bad disks alike; its caller supplies what happens between the report and the kill,
 * either a plain pause or one filled with disk trouble. The started process makes the check, and
 * its first report line must count no faults. KillOnUnreliableDisks lays out the folder so that
 * saves and backups each go to a small disk that can fill up or vanish.
 */
using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Xunit;

namespace FOZ.UnitTests;

public sealed class KilledGameTests
{
    // A longer run can be asked for.
    private static readonly int kills = int.TryParse(
        Environment.GetEnvironmentVariable("FOZ_TEST_GAME_KILLS"),
        out int wanted
    )
        ? wanted
        : 10;

    [Fact, Trait("Speed", "Slow")]
    public void CashTrucksAndBackupsAgreeWheneverTheGameIsKilled()
    {
        string folder = Directory.CreateTempSubdirectory("foz-kill-").FullName;
        try
        {
            KillAgainAndAgain(folder, kills, () => Thread.Sleep(Random.Shared.Next(900)));
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    [SmallDiskFact, Trait("Speed", "Slow")]
    public void CashTrucksAndBackupsAgreeOnDisksThatFillUpOrDisconnect()
    {
        string folder = Directory.CreateTempSubdirectory("foz-disks-").FullName;
        try
        {
            using var test = Process.Start(
                SmallDisk.Alone(
                    Environment.ProcessPath!,
                    "exec",
                    typeof(EndlessTrader).Assembly.Location,
                    folder,
                    "disks"
                )
            )!;
            // Standard error is read in the background, because a child that fills one pipe while
            // the other is being read to its end would block, and so would this test.
            var errors = test.StandardError.ReadToEndAsync();
            string said = test.StandardOutput.ReadToEnd();
            test.WaitForExit();
            Assert.True(test.ExitCode == 0, said + errors.GetAwaiter().GetResult());
        }
        finally
        {
            Directory.Delete(folder, recursive: true);
        }
    }

    /// <summary>
    /// Kills the game again and again while its disks fill up, go away and come back. This takes a program that may
    /// mount disks.
    /// </summary>
    internal static void KillOnUnreliableDisks(string folder)
    {
        string game = Path.Combine(folder, "game");
        Directory.CreateDirectory(game);
        SmallDisk saves = LeadToDisk("data", 2000),
            backups = LeadToDisk(".remote", 600);
        KillAgainAndAgain(game, kills / 2, () =>
        {
            for (int i = 0; i < 4; i++)
            {
                for (int flicker = Random.Shared.Next(40); flicker > 0; flicker--)
                {
                    backups.TakeAway();
                    Thread.Sleep(Random.Shared.Next(4));
                    backups.BringBack();
                    Thread.Sleep(Random.Shared.Next(4));
                }
                SmallDisk disk = Random.Shared.Next(2) == 0 ? saves : backups;
                // The choice is kept, as the undoing after the pause has to match it: a full disk
                // gets room, a missing one comes back.
                bool fills = Random.Shared.Next(2) == 0;
                if (fills)
                    disk.Fill();
                else
                    disk.TakeAway();
                Thread.Sleep(Random.Shared.Next(150));
                if (fills)
                    disk.MakeRoom();
                else
                    disk.BringBack();
                Thread.Sleep(Random.Shared.Next(150));
            }
        });

        SmallDisk LeadToDisk(string name, int kilobytes)
        {
            string disk = Path.Combine(folder, "disk of " + name);
            // The game opens game/data and reaches the folder "disk of data" beside it, so a disk
            // can vanish while the game's own folder stays.
            File.CreateSymbolicLink(Path.Combine(game, name), disk);
            return new SmallDisk(disk, kilobytes);
        }
    }

    private static void KillAgainAndAgain(string folder, int times, Action live)
    {
        // Runs one time more than asked, as only the next start checks what a kill has left: 10
        // kills are checked by starts 2 to 11.
        for (int i = 0; i <= times; i++)
        {
            string[] arguments = ["exec", typeof(EndlessTrader).Assembly.Location, folder];
            using var game = Process.Start(
                new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true }
            )!;
            try
            {
                Assert.Equal(EndlessTrader.Report + "0, stray trucks: 0, bad backups: 0", NextReport(game));
                live();
            }
            finally
            {
                game.Kill();
            }
            // Reading on to the end of the output shows that the game made no second report before
            // it died.
            Assert.Null(NextReport(game));
            game.WaitForExit();
        }
    }

    private static string? NextReport(Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(EndlessTrader.Report, StringComparison.Ordinal))
                return line;
        return null;
    }
}
