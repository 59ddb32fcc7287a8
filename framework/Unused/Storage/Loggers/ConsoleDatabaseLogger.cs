/*
 * Prints log lines and row copies, the latter as UTF-8 text; LogDebug is empty, so the base's
 * transaction lines don't appear.
 */
using System;
using System.Text;

namespace JUXFramework;

public class ConsoleDatabaseLogger(DatabaseLogger.LoggingLevel logLevel) : DatabaseLogger(logLevel)
{
    public override void Log(string log) => Console.WriteLine(log);

    public override void LogDebug(string log) { }

    public override void LogEntry(string path, byte[] bytes) => Console.WriteLine(Encoding.UTF8.GetString(bytes));
}
