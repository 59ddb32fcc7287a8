/*
 * Implements the logger calls with empty bodies, so a storage can be given a logger that does
 * nothing instead of having to test for null.
 */
namespace JUXFramework;

public class DatabaseLoggerNone : IDatabaseLogger
{
    public void Close() { }

    public void Log(string log) { }

    public void LogDebug(string log) { }

    public void LogEntry(string path, byte[] bytes) { }

    public void LogTransaction(LogTransactionType transactionType, byte[]? before, byte[]? after, string storageKey) { }

    public void LogTransaction(LogTransactionType transactionType, string message) { }
}
