/*
 * Writes Log calls straight to logs.txt, and row copies through a chain of background tasks, each
 * to its own path below the folder. LogDebug is empty, so a transaction leaves only the copies
 * made at the fullest level. Close waits for the chain, then closes the log stream.
 */
using System;
using System.IO;
using System.Security;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Logs into a folder. Files older than a week are deleted when the next logger is made for it. One calling thread at a
/// time.
/// </summary>
public class FilestreamDatabaseLogger : DatabaseLogger
{
    private const float TRANSACTION_FILE_RETENTION_PERIOD_DAYS = 7f;
    private const int MAX_IO_EXCEPTIONS = 10;

    private readonly string folderPath;
    private readonly ZorvFileStream logStream;
    /// <summary>
    /// The tail of the chain; LogEntry replaces it without a lock, which is why only one thread at
    /// a time may call.
    /// </summary>
    private Task logTask = Task.CompletedTask;

    public FilestreamDatabaseLogger(string folder, LoggingLevel logLevel)
        : base(logLevel)
    {
        // Must be set before the thread starts, since DeleteOldFiles reads it.
        folderPath = folder;
        if (IO.Directory.Exists(folder))
            new Thread(DeleteOldFiles) { IsBackground = true }.Start();
        else
            IO.Directory.CreateDirectory(folder);
        logStream = new ZorvFileStream(
            IO.Path.Combine(folder, "logs.txt"),
            FileMode.OpenOrCreate,
            FileAccess.ReadWrite,
            FileShare.ReadWrite
        );
    }

    public override void Close()
    {
        // A failed task counts as completed too, so this wait ends without throwing its error.
        while (!logTask.IsCompleted)
            Thread.Sleep(1);
        logStream.Close();
    }

    public override void Log(string log)
    {
        if (logStream.IsClosed)
            return;
        logStream.WriteString(log);
        logStream.Flush();
    }

    public override void LogDebug(string log) { }

    public override void LogEntry(string path, byte[] bytes)
    {
        string file = Folders.Below(folderPath, path);
        // Entries are written one after another in the order of the calls, and a failed one
        // doesn't stop the next. The array is captured, not copied, so the caller must leave it
        // unchanged until it is written.
        logTask = logTask.ContinueWith(_ => WriteEntry(file, bytes), TaskScheduler.Default);
    }

    private static void WriteEntry(string file, byte[] bytes)
    {
        for (int failures = 0; ; )
        {
            try
            {
                IO.Directory.CreateDirectory(IO.Path.GetDirectoryName(file)!);
                using var stream = new FileStream(
                    file,
                    FileMode.OpenOrCreate,
                    FileAccess.ReadWrite,
                    FileShare.ReadWrite
                );
                stream.Write(bytes);
                return;
            }
            catch (IOException exception)
            {
                // Gives up at the tenth failure, after nine waits of 100 ms; other kinds of
                // exception end the task at once.
                if (++failures == MAX_IO_EXCEPTIONS)
                    throw new IOException($"IO exceptions reached limit for path {file}", exception);
                Thread.Sleep(100);
            }
        }
    }

    private void DeleteOldFiles()
    {
        try
        {
            foreach (string file in IO.Directory.GetFiles(folderPath))
            {
                if (
                    (DateTime.UtcNow - File.GetCreationTimeUtc(file)).TotalDays
                    <= TRANSACTION_FILE_RETENTION_PERIOD_DAYS
                )
                    continue;
                // Caught for each file, so that one that can't be deleted doesn't keep the rest.
                try
                {
                    IO.File.Delete(file);
                }
                catch (Exception exception) when (Disk.IsFailure(exception) || exception is SecurityException) { }
            }
        }
        catch (Exception exception) when (!exception.IsUnsafeException()) { } // the next logger tries again
    }
}
