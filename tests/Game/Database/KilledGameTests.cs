using System;
using System.Diagnostics;
using System.IO;
using System.Threading;
using Xunit;

namespace FOZ.UnitTests.Saving;

public sealed class KilledGameTests
{
    // A longer run can be asked for.
    private static readonly int kills = int.TryParse(Environment.GetEnvironmentVariable("FOZ_TEST_GAME_KILLS"), out int wanted) ? wanted : 10;

    [Fact, Trait("Speed", "Slow")]
    public void CashAndTrucksAgreeWheneverTheGameIsKilled()
    {
        string folder = Directory.CreateTempSubdirectory("foz-kill-").FullName;
        try
        {
            for (int i = 0; i <= kills; i++)
            {
                string[] arguments = ["exec", typeof(EndlessTrader).Assembly.Location, folder];
                using var game = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, arguments) { RedirectStandardOutput = true })!;
                try
                {
                    Assert.Equal(EndlessTrader.Report + "0, stray trucks: 0", NextReport(game));
                    Thread.Sleep(Random.Shared.Next(900));
                }
                finally { game.Kill(); }
                Assert.Null(NextReport(game));
                game.WaitForExit();
            }
        }
        finally { Directory.Delete(folder, recursive: true); }
    }

    private static string? NextReport(Process game)
    {
        while (game.StandardOutput.ReadLine() is { } line)
            if (line.StartsWith(EndlessTrader.Report, StringComparison.Ordinal)) return line;
        return null;
    }
}
