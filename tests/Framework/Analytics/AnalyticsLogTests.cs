using System;
using System.IO;
using JUXFramework.Analytics;
using Xunit;

namespace FOZ.UnitTests.Platforms;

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
        log.Add(() => "lost");
        log.Flush();
        Directory.Delete(file);

        foreach (string line in (string[])["a", "b", "c", "d", "e"]) log.Add(() => line);
        log.Flush();
        Assert.Equal(("c\nd\n", "e\n"), (File.ReadAllText(file + ".old"), File.ReadAllText(file)));
    }
}
