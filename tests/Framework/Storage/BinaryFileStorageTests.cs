/*
 * Checks BinaryFileStorage, which keeps its keys in a single file, and ThreadedFileStream, which
 * puts separately written parts in order. Results are read through a new BinaryFileStorage on the
 * same path, so they come from the disk and not from memory.
 */
using System;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class BinaryFileStorageTests : HeadlessTest
{
    private string File => IOPath.Combine(DataFolder, "saves", "all.bin");

    [Fact]
    public void SavesInOneFrameAreMergedAndTheLatestWins()
    {
        var storage = new BinaryFileStorage(File);
        IStorage asStorage = storage;
        for (byte i = 0; i < 5; i++)
            storage.Write(new("key", i.ToString()), [i]);
        // Two requests in one frame share a task. The key written after them must still be in that
        // save, so the data may not be gathered before the frame runs: 5 + 1 = 6 keys.
        Task save = asStorage.SaveAsync();
        Assert.Same(save, storage.SaveAsync());
        storage.Write(new("late"), [9]); // still in the same frame
        EngineLoop.Frame(0.01);
        RunUntilDone(save);
        Assert.Equal(6, new BinaryFileStorage(File).GetKeys().Count());

        // This save is requested before the deletion and still pending when Save writes. When the
        // frame runs it, the six old keys must not come back.
        save = storage.SaveAsync();
        storage.DeleteAll();
        storage.Write(new("only"), [1, 2]);
        asStorage.Save();
        EngineLoop.Frame(0.01);
        RunUntilDone(save);
        Assert.Equal([1, 2], new BinaryFileStorage(File).Read(new("only")));
        Assert.Single(new BinaryFileStorage(File).GetKeys());
    }

    [Fact]
    public void PartsOfAFileAreWrittenInOrder()
    {
        string path = IOPath.Combine(DataFolder, "parts");
        Directory.CreateDirectory(DataFolder);
        using (var stream = new ThreadedFileStream(path, FileMode.Create, FileAccess.ReadWrite, FileShare.None, 3))
        {
            foreach (int part in (int[])[2, 0, 1])
            {
                stream.BeginThread(part);
                stream.WriteByte((byte)part, part);
                stream.EndThread(part);
                // Position counts the bytes that are in place without a gap. Part 2 waits at 0,
                // part 0 makes it 1, and part 1 closes the gap and lets part 2 follow, giving 3.
                Assert.Equal(
                    part == 1 ? 3
                        : part == 0 ? 1
                        : 0,
                    stream.Position
                );
            }
            Assert.True(stream.Completed);
        }
        Assert.Equal([0, 1, 2], System.IO.File.ReadAllBytes(path));
    }

    [Fact]
    public void ADamagedFileGivesAnError()
    {
        var storage = new BinaryFileStorage(File);
        storage.Write(new StorageKey("trucks", "1"), [1, 2, 3]);
        storage.Write(new StorageKey("db.meta"), [4]);
        storage.Save();
        Damage.Try(
            System.IO.File.ReadAllBytes(File),
            bad =>
            {
                System.IO.File.WriteAllBytes(File, bad);
                // The constructor reads the file, so this is where damage has to show as one of
                // the listed exceptions.
                _ = new BinaryFileStorage(File);
            },
            typeof(ArgumentException),
            typeof(IndexOutOfRangeException),
            typeof(InvalidOperationException)
        );
    }
}
