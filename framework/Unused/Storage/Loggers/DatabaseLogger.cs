/*
 * Decides which changes are logged and how they read, and leaves the output to derived classes.
 * The overload that takes row bytes names the copies, sends its line through the text overload to
 * LogDebug, and passes the copies to LogEntry at FullStackTrace.
 */
using System;
using System.Globalization;

namespace JUXFramework;

/// <summary>
/// Turns each change into a line of text and, at the fullest level, copies of the row before and after.
/// </summary>
public abstract class DatabaseLogger(DatabaseLogger.LoggingLevel logLevel) : IDatabaseLogger
{
    public enum LoggingLevel
    {
        Disabled,
        TransactionsOnly,
        FullStackTrace,
    }

    private readonly LoggingLevel logLevel = logLevel;

    public virtual void Close() { }

    public abstract void Log(string log);
    public abstract void LogDebug(string log);
    public abstract void LogEntry(string path, byte[] bytes);

    public void LogTransaction(LogTransactionType transactionType, byte[]? before, byte[]? after, string storageKey)
    {
        if (logLevel == LoggingLevel.Disabled || (before is null && after is null))
            return;
        // Compares contents, not references: a row written back with the same bytes leaves no
        // entry.
        if (before is not null && after is not null && before.AsSpan().SequenceEqual(after))
            return;

        // One number ties the line to its copies: an update numbered 42 names 42.before and
        // 42.after, which are also the last parts of the paths under revisions.
        string number = ((long)new UniqueLong()).ToString(CultureInfo.InvariantCulture);
        string beforeName = transactionType == LogTransactionType.Insert ? "[None]" : number + ".before";
        string afterName = transactionType == LogTransactionType.Delete ? "[Deleted]" : number + ".after";
        LogTransaction(
            transactionType,
            $"{storageKey}{System.Environment.NewLine}\tBefore: {beforeName}{System.Environment.NewLine}\tAfter: {afterName}"
        );

        if (logLevel != LoggingLevel.FullStackTrace)
            return;
        if (before is not null)
            LogEntry($"revisions/{storageKey}/{beforeName}", before);
        if (after is not null)
            LogEntry($"revisions/{storageKey}/{afterName}", after);
    }

    /// <summary>
    /// Can be called directly with a text of the caller's own, so it tests the level again.
    /// </summary>
    public void LogTransaction(LogTransactionType transactionType, string message)
    {
        if (logLevel == LoggingLevel.Disabled)
            return;
        string time = DateTime.Now.ToString("dd - MM - yyy hh: mm:ss", CultureInfo.InvariantCulture);
        LogDebug($"{time} - [{transactionType.ToString().ToUpperInvariant()}] {message}");
    }
}
