namespace JUXFramework;

/// <summary>Keeps account of what happens to stored rows.</summary>
public interface IDatabaseLogger
{
    void Close();
    void Log(string log);
    void LogDebug(string log);

    /// <summary>Keeps the bytes of a row.</summary>
    void LogEntry(string path, byte[] bytes);

    void LogTransaction(LogTransactionType transactionType, byte[]? before, byte[]? after, string storageKey);
    void LogTransaction(LogTransactionType transactionType, string message);
}
