/*
 * Loads the file once in the constructor, then works in memory until a save turns a backup of the
 * entries into bytes. Save writes on the calling thread; SaveAsync waits for the end of the frame
 * and writes in the background. Both draw a number from newestSave, by which WriteToFile skips a
 * save that a later one has overtaken.
 */
using System;
using System.IO;
using System.Threading;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>A storage in memory that saves all its entries as one file.</summary>
public class BinaryFileStorage : MemoryStorage
{
    private const int MAX_IO_EXCEPTIONS = 10;

    private readonly string savePath;
    private readonly Lock writing = new();
    private Task? asyncSaveTask; // waits for the end of the frame
    private int newestSave;

    public BinaryFileStorage(string path)
    {
        savePath = path;
        if (IO.Path.GetDirectoryName(path) is { Length: > 0 } folder)
            IO.Directory.CreateDirectory(folder);
        if (!IO.File.Exists(path))
            return;
        var reader = new BytesReader(IO.File.ReadAllBytes(path));
        var entries = reader.ReadDictionary(reader.ReadStorageKey, reader.ReadArrayByte) ?? [];
        foreach (var (key, bytes) in entries)
            this.Write(key, bytes ?? []);
    }

    public override DateTime LastSaveTime =>
        IO.File.Exists(savePath) ? IO.File.GetLastWriteTimeUTC(savePath) : DateTime.MinValue;

    public override void Save() => WriteToFile(ToBytes(), Interlocked.Increment(ref newestSave));

    /// <summary>All calls of one frame share one save, written in the background.</summary>
    public override Task SaveAsync() => asyncSaveTask ??= SaveInternalAsync();

    private async Task SaveInternalAsync()
    {
        int savesBefore = newestSave;
        await Wait.EndOfFrame;
        // Cleared before the bytes are taken, so that a later SaveAsync starts a save of its own
        // instead of joining one that may lack its changes.
        asyncSaveTask = null;
        if (newestSave != savesBefore)
            return; // it was saved meanwhile
        // Taken before Task.Run, so the background thread works on a finished array and not on the
        // live entries.
        byte[] bytes = ToBytes();
        int number = Interlocked.Increment(ref newestSave);
        await Task.Run(() => WriteToFile(bytes, number));
    }

    private byte[] ToBytes()
    {
        var writer = new BytesWriter();
        writer.WriteDictionary(Backup(), writer.WriteStorageKey, writer.WriteArrayByte);
        return writer.CopyBuffer();
    }

    private void WriteToFile(byte[] bytes, int number)
    {
        lock (writing)
        {
            for (int failures = 0; number == Volatile.Read(ref newestSave); ) // else a newer save waits behind this one
            {
                try
                {
                    Folders.WriteWhole(savePath, bytes);
                    return;
                }
                catch (IOException exception)
                {
                    // The tenth failure throws; the nine before it each wait 100 ms, so a blocked
                    // file holds the lock for at least 0.9 seconds.
                    if (++failures == MAX_IO_EXCEPTIONS)
                        throw new IOException($"IO exceptions reached limit for path {savePath}", exception);
                    Thread.Sleep(100);
                }
            }
        }
    }
}
