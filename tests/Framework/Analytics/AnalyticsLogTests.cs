/*
 * Checks that AnalyticsLog keeps unwritten lines after a failed flush and limits its size with one
 * older file. Each test object has its own temporary folder, deleted in Dispose.
 */
using System;
using System.IO;
using JUXFramework.Analytics;
using Xunit;

namespace FOZ.UnitTests;

public sealed class AnalyticsLogTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-analytics-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void TheLogOutlastsAFailureAndNeverFillsTheDisk()
    {
        string file = Path.Combine(folder, "log");
        var log = new AnalyticsLog(file, fullAtBytes: 4);
        Directory.CreateDirectory(file); // in the way
        log.Add(() => "late");
        log.Flush();
        Directory.Delete(file);
        log.Add(() => "a");
        log.Flush();
        Assert.Equal("late\na\n", File.ReadAllText(file));

        foreach (string line in (string[])["b", "c", "d", "e", "f"])
            log.Add(() => line);
        log.Flush();
        // A one-letter line takes two bytes, so two reach the limit of four: d and e fill the
        // older file, f starts anew and b and c are gone.
        Assert.Equal(("d\ne\n", "f\n"), (File.ReadAllText(file + ".old"), File.ReadAllText(file)));
    }
}
