using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Threading.Tasks;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// A first-in, first-out queue for any thread. Only some items stay in memory; the oldest go to files of their own,
/// written in the background. The files are of no use to a later run.
/// </summary>
public class DiskQueue<T>
    where T : IDiskQueueItem, new()
{
    private readonly Queue<string> disk = new(); // files; all of their items are older than those in memory
    private readonly LinkedList<T> memory = new(); // also the lock
    private readonly string diskPath;
    private readonly int inMemoryCount;
    private int workers,
        written;

    /// <param name="diskPath">An empty folder for this queue alone.</param>
    public DiskQueue(string diskPath, int inMemoryCount)
    {
        if (!Directory.Exists(diskPath))
            throw new DirectoryNotFoundException($"There is no folder \"{diskPath}\".");
        if (Directory.GetFileSystemEntries(diskPath).Length > 0)
            throw new Exception($"Directory is not empty: {diskPath}");
        this.diskPath = diskPath;
        this.inMemoryCount = inMemoryCount;
    }

    public int Count
    {
        get
        {
            lock (memory)
                return disk.Count + memory.Count;
        }
    }

    /// <summary>Whether no write is under way or due.</summary>
    public bool isDone
    {
        get
        {
            lock (memory)
                return workers == 0;
        }
    }

    public void Enqueue(T item)
    {
        lock (memory)
        {
            memory.AddLast(item);
            if (memory.Count > inMemoryCount)
                StartWriting();
        }
    }

    public T Dequeue()
    {
        lock (memory)
        {
            if (disk.Count > 0)
            {
                var item = new T();
                item.Load(System.IO.File.ReadAllBytes(disk.Peek()));
                System.IO.File.Delete(disk.Dequeue());
                return item;
            }
            if (memory.First is not { } oldest)
                throw new NullReferenceException("No more elements to dequeue");
            memory.RemoveFirst();
            return oldest.Value;
        }
    }

    /// <summary>Drops the oldest item, if there is one.</summary>
    public void Trim()
    {
        lock (memory)
        {
            if (disk.Count > 0)
                System.IO.File.Delete(disk.Dequeue());
            else if (memory.Count > 0)
                memory.RemoveFirst();
        }
    }

    /// <summary>Moves everything to disk, in the background.</summary>
    public void Flush()
    {
        lock (memory)
            for (int i = 0; i < memory.Count; i++)
                StartWriting();
    }

    public void Clear()
    {
        lock (memory)
        {
            memory.Clear();
            while (disk.Count > 0)
                System.IO.File.Delete(disk.Dequeue());
        }
    }

    // Called with the lock held.
    private void StartWriting()
    {
        workers++;
        Task.Run(WriteOldest);
    }

    private void WriteOldest()
    {
        lock (memory)
        {
            workers--; // nobody sees it before the lock is free again
            if (memory.First is not { } oldest)
                return; // taken out in the meantime
            // The number keeps two writes of the same moment apart.
            string path = IOPath.Combine(
                diskPath,
                string.Create(CultureInfo.InvariantCulture, $"{Clock.RealTime}-{++written}")
            );
            try
            {
                System.IO.File.WriteAllBytes(path, oldest.Value.Save());
                disk.Enqueue(path);
                memory.RemoveFirst();
            }
            catch (Exception error) when (!error.IsUnsafeException())
            {
                // The item stays in memory, where it is as safe as any.
                EngineLog.Warning($"An item could not be moved to disk: {error.Message}");
            }
        }
    }
}
