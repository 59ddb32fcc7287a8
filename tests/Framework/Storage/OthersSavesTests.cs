using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// Saves that appear in the game's folder while it can't write there. They belong to others, and must stay as they are.
/// </summary>
public sealed class OthersSavesTests : IDisposable
{
    private static readonly StorageKey first = RowKey.Of("Trucks", 1),
        second = RowKey.Of("Trucks", 2);

    private readonly string parent = Directory.CreateTempSubdirectory("foz-others-").FullName;
    private readonly string folder;

    public OthersSavesTests() => folder = IOPath.Combine(parent, "data");

    private string WorkFolder => IOPath.Combine(folder, ".work");
    private string Disk => IOPath.Combine(parent, "disk");
    private string Away => IOPath.Combine(parent, "away"); // where the disk is while it is disconnected

    public void Dispose() => Directory.Delete(parent, recursive: true);

    [Theory]
    [InlineData("nothing", true)]
    [InlineData("row goes", true)]
    [InlineData("row comes", false)]
    [InlineData("row changes, but neither its length nor its time", false)]
    [InlineData("row has another time", true)] // from a program that copies or synchronises the saves
    [InlineData("copy of a row comes", true)] // such as a file manager makes
    [InlineData("note comes", true)]
    public void SavingIsRefusedOnlyIfOthersChangedRowsMeanwhile(string change, bool isSaved)
    {
        Put(first, "old");
        var storage = OpenLocked();
        string row = PathOf(first);
        DateTime time = File.GetLastWriteTimeUtc(row);
        if (change == "row goes")
            File.Delete(row);
        if (change == "row comes")
            Put(second, "theirs");
        if (change == "row changes, but neither its length nor its time")
            Put(first, "new");
        if (change == "copy of a row comes")
            File.Copy(row, row + " (copy)");
        if (change == "note comes")
            File.WriteAllText(IOPath.Combine(folder, "desktop.ini"), "");
        if (File.Exists(row))
            File.SetLastWriteTimeUtc(row, change == "row has another time" ? time.AddSeconds(1) : time);
        Unlock();
        var theirs = Contents();

        Exception? failure = Record.Exception(() => Save(storage, second));
        Assert.Equal(isSaved ? null : typeof(StorageChangedException), failure?.GetType());
        if (isSaved)
        {
            Save(storage, first); // its own rows don't stop it
            return;
        }
        Assert.Throws<StorageChangedException>(() => storage.Write(new("db.rows"), [1]));
        Assert.Throws<StorageChangedException>(() => storage.Delete(first));
        Assert.Throws<StorageChangedException>(() => storage.PutAside(first, IOPath.Combine(parent, "aside")));
        Assert.Throws<StorageChangedException>(() => storage.Restore([]));
        Assert.Equal(theirs, Contents());
    }

    [Fact]
    public void ALockedRowIsNotMistakenForSomeoneElsesSave()
    {
        Put(first, "old");
        var storage = OpenLocked();
        Unlock();
        File.SetLastWriteTimeUtc(PathOf(first), new DateTime(2030, 1, 1));
        using (new FileStream(PathOf(first), FileMode.Open, FileAccess.Read, FileShare.None))
            Assert.Throws<HeldFileException>(() => Save(storage, second)); // the game waits for such a file
        Save(storage, second);
    }

    // There was no room for the first save. The player makes some, and brings the saves of their old computer.
    [Fact]
    public void SavesCopiedInBeforeANewGamesFirstSaveAreKept()
    {
        var storage = new FileSystemStorage(folder, "");
        storage.Write(new("db.meta"), [1]);
        Put(first, "theirs");
        Assert.Throws<StorageChangedException>(() => Save(storage, first));
        Assert.Equal("theirs", File.ReadAllText(PathOf(first)));
    }

    // Another user has copied them for the player, who has no rights to look into their tables.
    [Fact]
    public void UnreadableSavesAreNeverMovedAside()
    {
        var storage = new FileSystemStorage(folder, new UnreadableFiles(folder));
        string table = IOPath.GetDirectoryName(PathOf(first))!;
        Directory.CreateDirectory(table);
        Assert.Throws<StorageChangedException>(() =>
            storage.PutAside(Assert.Single(storage.GetClosedFolders()), IOPath.Combine(parent, "aside"))
        );
        Assert.Throws<StorageChangedException>(() => Save(storage, second));
        Assert.Empty(Directory.GetFiles(table));
    }

    [Fact]
    public void TheSavesAreLockedAsSoonAsTheyBecomeWritable()
    {
        File.WriteAllText(folder + ".work", ""); // neither of the locks can be had
        var storage = OpenLocked();
        Unlock();
        using (HoldLock())
            Assert.Throws<StorageInUseException>(() => Save(storage, first));
        Assert.False(File.Exists(PathOf(first)));
        Save(storage, first);
        Assert.Throws<IOException>(HoldLock);
    }

    // What has reached a network disk is the game's own, even if the save seemed to fail.
    [Fact]
    public void ADiskThatIsDisconnectedDuringASaveTakesSavesAgainOnceItIsBack()
    {
        var files = ConnectDisk();
        var database = Open();
        var row = new TruckRow();
        database.Upsert<ITruckRow>(row);
        database.Watch(typeof(ITruckRow));
        int steps = 0;
        for (; ; steps++)
        {
            row.Name = $"{steps}";
            files.StepsLeft = steps;
            Exception? failure = Record.Exception(() => database.Upsert<ITruckRow>(row));
            files.StepsLeft = -1;
            if (!Directory.Exists(Away))
            {
                Assert.Null(failure); // all steps have been tried
                break;
            }
            Directory.Move(Away, Disk);
            row.Name += " once more";
            database.Upsert<ITruckRow>(row);
            Assert.Equal([row.Name], Open().Select<ITruckRow, TruckRow>().Select(saved => saved.Name));
        }
        Assert.NotEqual(0, steps);

        Database Open() => new(new FileSystemStorage(folder, files), new DiraDazeziroRizazazivu(DataFormat.JSON));
    }

    // Rows that the restore has already replaced are not somebody else's saves.
    [Fact]
    public void ADiskThatIsDisconnectedDuringARestoreTakesSavesAgainOnceItIsBack()
    {
        var files = ConnectDisk();
        var storage = new FileSystemStorage(folder, files);
        var database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
        var row = new TruckRow { Name = "former" };
        database.Upsert<ITruckRow>(row);
        var backup = storage.Backup();
        row.Name = "present";
        database.Upsert<ITruckRow>(row);
        database.Watch(typeof(ITruckRow));

        StorageKey key = RowKey.Of(typeof(ITruckRow).FullName!, row.AutoId);
        files.StepsLeft = 2; // the disk goes once the row is replaced
        Assert.ThrowsAny<IOException>(() => storage.Restore(backup));
        Directory.Move(Away, Disk);
        Assert.Equal(backup[key], storage.Read(key));
        database.Upsert<ITruckRow>(row);
        Assert.NotEqual(backup[key], storage.Read(key));
    }

    // The record of the failed save must not put rows of this game among theirs, neither now nor at the next start.
    [Fact]
    public void SavesCopiedInAfterASaveThatCouldNotBeUndoneAreKept()
    {
        var files = ConnectDisk();
        var serializer = new DiraDazeziroRizazazivu(DataFormat.JSON);
        var database = new Database(new FileSystemStorage(folder, files), serializer);
        var row = new TruckRow { Name = "ours" };
        database.Upsert<ITruckRow>(row);
        database.Watch(typeof(ITruckRow));
        var others = new MemoryStorage();
        new Database(others, serializer).Upsert<ITruckRow>(new TruckRow { Name = "theirs" });

        row.Name = "ours, later";
        files.StepsLeft = 2; // the disk goes once the row is replaced
        Assert.ThrowsAny<IOException>(() => database.Upsert<ITruckRow>(row));
        Directory.Move(Away, Disk);
        foreach (var (key, bytes) in others.Backup())
            File.WriteAllBytes(PathOf(key), bytes);
        Assert.Throws<StorageChangedException>(() => database.Upsert<ITruckRow>(row));
        var restarted = new FileSystemStorage(folder, files);
        Database.AttemptRollbackRepair(restarted);
        Assert.Equal(others.Backup(), restarted.Backup());
    }

    private static void Save(FileSystemStorage storage, StorageKey key) =>
        RollbackRecord.Apply(storage, [(key, [7])], new BytesWriter());

    private DisconnectingFiles ConnectDisk()
    {
        Directory.CreateDirectory(Disk);
        Directory.CreateSymbolicLink(folder, Disk);
        return new DisconnectingFiles(folder, () => Directory.Move(Disk, Away));
    }

    // A file in place of the folder in which the storage prepares its writes makes every write fail.
    private FileSystemStorage OpenLocked()
    {
        Directory.CreateDirectory(folder);
        File.WriteAllText(WorkFolder, "");
        var storage = new FileSystemStorage(folder, "");
        Assert.ThrowsAny<IOException>(() => Save(storage, second));
        return storage;
    }

    private void Unlock() => File.Delete(WorkFolder);

    private FileStream HoldLock()
    {
        Directory.CreateDirectory(WorkFolder);
        return new(IOPath.Combine(WorkFolder, "lock"), FileMode.OpenOrCreate, FileAccess.Write, FileShare.None);
    }

    private string PathOf(StorageKey key) => IOPath.Combine(folder, key.ToString());

    private void Put(StorageKey key, string content)
    {
        Directory.CreateDirectory(IOPath.GetDirectoryName(PathOf(key))!);
        File.WriteAllText(PathOf(key), content);
    }

    private Dictionary<string, string> Contents() =>
        Directory
            .GetFiles(folder, "*", SearchOption.AllDirectories)
            .Where(file => !file.StartsWith(WorkFolder, StringComparison.Ordinal))
            .ToDictionary(file => file, File.ReadAllText);

    private sealed class UnreadableFiles(string folder) : StorageFiles(folder)
    {
        protected override void List(string folder)
        {
            if (IOPath.GetFileName(folder)[0] != '.')
                throw new UnauthorizedAccessException();
        }
    }

    /// <param name="disconnect">Called after a step of a save, which then fails although it has been done.</param>
    private sealed class DisconnectingFiles(string folder, Action disconnect) : StorageFiles(folder)
    {
        public int StepsLeft { get; set; } = -1;

        public override void FlushFolder(string folder) => Do(() => base.FlushFolder(folder));

        protected override void Move(string staged, string path) => Do(() => base.Move(staged, path));

        protected override void Remove(string path) => Do(() => base.Remove(path));

        private void Do(Action step)
        {
            step();
            if (StepsLeft-- != 0)
                return;
            disconnect();
            throw new IOException("disconnected");
        }
    }
}
