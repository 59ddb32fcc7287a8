/*
 * Tests a queue that keeps a limited number of items in memory and the rest in a folder, one file
 * per item. Each test gets an empty temporary folder, which Dispose removes. Files appear some
 * time after Enqueue or Flush, so the tests poll the file count and isDone through WaitFor before
 * they assert.
 */
using System;
using System.IO;
using System.Linq;
using System.Threading;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DiskQueueTests : IDisposable
{
    private readonly string folder = Directory.CreateTempSubdirectory("foz-queue-").FullName;

    public void Dispose() => Directory.Delete(folder, recursive: true);

    // A busy disk may take long.
    private static void WaitFor(Func<bool> condition) =>
        Assert.True(SpinWait.SpinUntil(condition, TimeSpan.FromMinutes(2)));

    private int FileCount => Directory.GetFiles(folder).Length;

    [Fact]
    public void ItemsKeepTheirOrderAcrossDiskAndMemory()
    {
        var queue = new DiskQueue<DiskQueueItem>(folder, 2);
        for (byte i = 0; i < 50; i++)
            queue.Enqueue(new DiskQueueItem([i]));
        // With room for 2 in memory, 50 items leave 48 files. The count alone could be reached
        // while the queue is still at work, hence isDone.
        WaitFor(() => FileCount == 48 && queue.isDone);
        Assert.Equal(50, queue.Count);
        // Drops the oldest item, 0, so that 1 to 49 are left to dequeue.
        queue.Trim();
        Assert.Equal(
            Enumerable.Range(1, 49).Select(i => (byte)i),
            Enumerable.Range(1, 49).Select(_ => queue.Dequeue().Bytes[0])
        );
        Assert.Equal(0, FileCount);
        Assert.Equal("No more elements to dequeue", Assert.Throws<NullReferenceException>(queue.Dequeue).Message);

        queue.Enqueue(new DiskQueueItem([1]));
        queue.Flush();
        WaitFor(() => FileCount == 1);
        Assert.StartsWith(
            "Directory is not empty: ",
            Assert.Throws<Exception>(() => new DiskQueue<DiskQueueItem>(folder, 2)).Message
        );
        queue.Clear();
        Assert.Equal((0, 0), (queue.Count, FileCount));
    }

    [Fact]
    public void AFlushedQueueIsDoneOnceAllItemsAreOnDisk()
    {
        // The limit of 100 is above the 50 items, so it takes Flush to send them to disk. The
        // files are then counted without waiting, so isDone must not turn true early.
        var queue = new DiskQueue<DiskQueueItem>(folder, 100);
        for (byte i = 0; i < 50; i++)
            queue.Enqueue(new DiskQueueItem([i]));
        queue.Flush();
        WaitFor(() => queue.isDone);
        Assert.Equal(50, FileCount);
    }

    private sealed class Stubborn : IDiskQueueItem
    {
        public static int Tries;

        public void Load(byte[] bytes) { }

        public byte[] Save()
        {
            Interlocked.Increment(ref Tries);
            throw new IOException("full");
        }
    }

    [Fact]
    public void AnItemThatCannotBeWrittenIsNotLost()
    {
        var queue = new DiskQueue<Stubborn>(folder, 0);
        queue.Enqueue(new Stubborn());
        // One failed attempt has to end the work, with the item still counted and handed out by
        // Dequeue.
        WaitFor(() => Stubborn.Tries == 1 && queue.isDone);
        Assert.Equal(1, queue.Count);
        Assert.NotNull(queue.Dequeue());
    }
}
