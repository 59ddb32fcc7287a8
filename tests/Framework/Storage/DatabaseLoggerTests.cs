/*
 * Checks the files that FilestreamDatabaseLogger leaves in a temporary folder. One row is
 * inserted, updated, updated without a change and deleted, and the files in its revisions folder
 * are then compared by extension.
 */
using System;
using System.IO;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DatabaseLoggerTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-log-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    [Fact]
    public void EachChangeLogsTheRowBeforeAndAfter()
    {
        var logger = new FilestreamDatabaseLogger(folder, DatabaseLogger.LoggingLevel.FullStackTrace);
        logger.LogTransaction(LogTransactionType.Insert, null, [1], "trucks/1");
        logger.LogTransaction(LogTransactionType.Update, [1], [2, 3], "trucks/1");
        logger.LogTransaction(LogTransactionType.Update, [2, 3], [2, 3], "trucks/1");
        logger.LogTransaction(LogTransactionType.Delete, [2, 3], null, "trucks/1");
        logger.Log("mud");
        logger.Close();
        logger.Log("nothing any more");

        string[] files = Directory
            .GetFiles(Path.Combine(folder, "revisions", "trucks", "1"))
            .Order(StringComparer.Ordinal)
            .ToArray();
        // The insert leaves one .after, the real update one of both, and the delete one .before.
        // The update from [2, 3] to [2, 3] adds nothing.
        Assert.Equal(
            [".after", ".after", ".before", ".before"],
            files.Select(Path.GetExtension)!.Order(StringComparer.Ordinal)!
        );
        // The call after Close neither throws nor adds to the text.
        Assert.Equal("mud", File.ReadAllText(Path.Combine(folder, "logs.txt")));
        // This key would lead out of the logger's folder.
        Assert.Throws<ArgumentException>(() => logger.LogEntry("../out", [1]));
    }
}
