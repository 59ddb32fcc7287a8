/*
 * Tests the storage that keeps each key as a file below a save folder: its mapping of keys to
 * paths, its locks against a second user, and its promise that a commit, restore or upgrade
 * happens completely or not at all. For that promise, CheckEveryOperation repeats a change with
 * FaultyFiles failing at one file operation after another, and compares the contents before, after
 * and on reopening. Each test works in its own temporary parent folder, which Dispose deletes.
 */
using System;
using System.Collections.Generic;
using System.IO;
using System.Linq;
using System.Threading.Tasks;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class FileSystemStorageTests : IDisposable
{
    private readonly string parent = IOPath.Combine(
        IOPath.GetTempPath(),
        "foz-storage-" + Guid.NewGuid().ToString("N")
    );
    /// <summary>
    /// One level below the parent, because the storage also uses a sibling folder, "data.work".
    /// Deleting the parent removes both.
    /// </summary>
    private readonly string folder;

    public FileSystemStorageTests() => folder = IOPath.Combine(parent, "data");

    public void Dispose()
    {
        if (Directory.Exists(parent))
            Directory.Delete(parent, recursive: true);
    }

    [Fact]
    public void OpeningTheSavesAgainLeavesARunningSaveAlone()
    {
        Directory.CreateDirectory(folder);
        var files = new StorageFiles(folder);
        string staged = files.Stage(new byte[] { 1, 2 })[0];
        // Opening the folder a second time must not clear away the staged file as a leftover, or
        // Publish would have nothing to put in place.
        _ = new StorageFiles(folder);
        files.Publish(staged, IOPath.Combine(folder, "row"));
        Assert.Equal([1, 2], File.ReadAllBytes(IOPath.Combine(folder, "row")));
    }

    [Fact]
    public void KeysAreFilesInNestedFolders()
    {
        var storage = new FileSystemStorage(folder, "");
        // The last two arguments are a start and a length, so of 1, 2, 3 only 2, 3 is stored.
        storage.Write(new("a", "b", "c"), [1, 2, 3], 1, 2);
        storage.Write(new("db.meta"), [9]);
        storage.Write(new("empty"), []);
        Assert.Equal([2, 3], File.ReadAllBytes(IOPath.Combine(folder, "a", "b", "c")));

        // The same folder opens again within this process, and the trailing slash makes no
        // difference. The entry written with no bytes is not among the keys.
        var again = new FileSystemStorage(folder + "/", "");
        Assert.Equal(["a/b/c", "db.meta"], again.GetKeys().Select(key => key.ToString()).Order());
        Assert.Equal(["a/b/c"], again.GetKeys(new StorageKey("a", "b")).Select(key => key.ToString()));
        // Too small for the two bytes on purpose: Read has to replace the buffer through the
        // reference.
        byte[] buffer = [7];
        Assert.Equal(2, again.Read(new("a", "b", "c"), ref buffer));
        Assert.Equal([2, 3], buffer);
        // A missing entry reads as empty, but a missing folder throws, so a caller can tell the
        // two apart.
        Assert.Empty(again.Read(new("missing")));
        Assert.Throws<DirectoryNotFoundException>(() => again.Read(new("no", "folder")));

        // Deleting everything also resets the state of the save, and the next write creates it
        // anew.
        again.DeleteAll();
        Assert.Equal((false, DateTime.MinValue), (again.IsCreated, again.LastSaveTime));
        again.Write(new("x"), [1]);
        Assert.True(again.IsCreated);
    }

    [Theory]
    [InlineData("table/row")] // a folder with the name of an entry
    [InlineData("table")] // a file with the name of its folder
    public void AnythingInTheWayOfAnEntryIsKeptUnderAnotherName(string place)
    {
        // For "table/row" a folder stands where the file belongs; for "table" a file stands where
        // the folder belongs. Either one is moved aside with ".unreadable" added to its name.
        string path = IOPath.Combine(folder, place);
        Directory.CreateDirectory(IOPath.GetDirectoryName(path)!);
        if (place == "table")
            File.WriteAllText(path, "old");
        else
            Directory.CreateDirectory(path);

        var storage = new FileSystemStorage(folder, "");
        storage.Write(new("table", "row"), [1]);
        Assert.Equal([1], storage.Read(new("table", "row")));
        Assert.True(IOPath.Exists(path + ".unreadable"));
        // What was moved aside must not turn up as a key when the storage is opened again.
        Assert.Equal(["table/row"], new FileSystemStorage(folder, "").GetKeys().Select(key => key.ToString()));
    }

    [Fact]
    public void CopyRefusesToOverwriteWhereRenameReplaces()
    {
        var storage = new FileSystemStorage(folder, "");
        storage.Write(new("a"), [1]);
        storage.Write(new("b"), [2]);
        // With the same last argument, false, Copy throws because "b" exists, while Rename further
        // down replaces "b" and removes "a".
        Assert.Throws<InvalidOperationException>(() => storage.Copy(new("a"), new("b"), false));
        Assert.Throws<InvalidOperationException>(() => storage.Copy(new("none"), new("b"), false));
        Assert.Equal([2], storage.Read(new("b")));
        storage.Rename(new("a"), new("b"), false);
        Assert.Equal([1], storage.Read(new("b")));
        Assert.Equal(["b"], storage.GetKeys().Select(key => key.Name));
    }

    [Theory]
    [InlineData("..", "x")]
    [InlineData("a", "../../x")]
    [InlineData("/etc", "x")]
    [InlineData(".")]
    public void StorageKeysCannotLeaveTheSaveFolder(params string[] elements)
    {
        var storage = new FileSystemStorage(folder, "");
        // Joined to the folder, "a" and "../../x" would end up beside it. The key has to be
        // refused before anything is written, so neither entries nor new folders may be left.
        Assert.Throws<ArgumentException>(() => storage.Restore(new() { [new StorageKey(elements)] = [1] }));
        Assert.Empty(storage.GetKeys());
        // The ".work" folder is left out of the comparison because the storage keeps it beside the
        // saves itself.
        Assert.Equal(
            [folder],
            Directory.GetDirectories(parent).Where(place => !place.EndsWith(".work", StringComparison.Ordinal))
        );
    }

    /// <summary>
    /// Taken from the enum, so a new kind of fault is covered by these theories without further
    /// changes.
    /// </summary>
    public static TheoryData<Fault> Faults => [.. Enum.GetValues<Fault>()];

    [Theory]
    [MemberData(nameof(Faults))]
    public void ACommitIsAllOrNothing(Fault fault) => CheckCommit(fault, areHeld: false);

    [Theory]
    [MemberData(nameof(Faults))]
    public void ACommitToFilesInUseIsAllOrNothing(Fault fault) => CheckCommit(fault, areHeld: true);

    private void CheckCommit(Fault fault, bool areHeld) =>
        CheckEveryOperation(fault, areHeld, change: (storage, isOpen) =>
        {
            var database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
            var transaction = database.BeginTransaction();
            // One commit mixes a changed row, an added one (no id given) and a deleted one, so a
            // partial result differs from both the old and the new state.
            transaction.Upsert<ITruckRow>([new TruckRow { AutoId = 1, Name = "New" }, new TruckRow { Name = "Added" }]);
            transaction.Delete<ITruckRow>(2);
            try
            {
                transaction.Commit();
            }
            finally
            {
                // Whether or not the commit failed, the open database must show the same rows as
                // one freshly read from the storage. This is skipped after a lasting fault, when
                // the files can't be put right yet. A failed assertion here replaces the commit's
                // exception, and CheckEveryOperation then reports it as an unexpected error.
                if (isOpen())
                    Assert.Equal(
                        Describe(new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON))),
                        Describe(database)
                    );
            }
        });

    [Theory]
    [MemberData(nameof(Faults))]
    public void ARestoreIsAllOrNothing(Fault fault) => CheckRestore(fault, areHeld: false);

    [Theory]
    [MemberData(nameof(Faults))]
    public void ARestoreWithFilesInUseIsAllOrNothing(Fault fault) => CheckRestore(fault, areHeld: true);

    private void CheckRestore(Fault fault, bool areHeld) =>
        CheckEveryOperation(fault, areHeld, (storage, _) =>
            storage.Restore(new() { [new("a", "b")] = [1], [new("c")] = [2] })
        );

    [Theory]
    [MemberData(nameof(Faults))]
    public void AnUpgradeIsAllOrNothing(Fault fault)
    {
        CheckEveryOperation(fault, areHeld: false, (storage, _) =>
        {
            // The upgrade is first prepared in memory and then applied to the storage by the
            // second call. GetResult rethrows the original exception instead of an
            // AggregateException, which the check of the error type relies on.
            UpgradeMemoryStorage staged = Task.Run(() => StorageUpgrader.Upgrade(storage, [new Renamer()]))
                .GetAwaiter()
                .GetResult()!;
            staged.Upgrade(storage);
        });
    }

    [Fact]
    public void ATransactionFailsCleanlyIfTheDiskIsBrieflyAway()
    {
        string disk = IOPath.Combine(parent, "disk"),
            away = IOPath.Combine(parent, "away");
        Directory.CreateDirectory(disk);
        // The storage sees its folder through a link, so moving the target away makes all saves
        // unreachable while the storage stays open.
        Directory.CreateSymbolicLink(folder, disk);
        var storage = new FileSystemStorage(folder, "");
        storage.Write(new("sold"), [1]);
        storage.Write(new("cash"), [1]);

        // The changes are produced lazily, so the disk goes away just as Apply asks for the first
        // one and is back when it asks for the second or gives up. Deleting "sold" in between must
        // end in an IOException and not pass as done, and both entries must survive.
        Assert.ThrowsAny<IOException>(() => RollbackRecord.Apply(storage, SellWhileTheDiskIsAway(), new BytesWriter()));
        Assert.Equal(2, storage.Backup().Count);
        Assert.Equal([1], storage.Read(new("cash")));

        IEnumerable<(StorageKey, byte[]?)> SellWhileTheDiskIsAway()
        {
            Directory.Move(disk, away);
            try
            {
                // A null value stands for deleting the entry.
                yield return (new("sold"), null);
            }
            finally
            {
                Directory.Move(away, disk);
            }
            yield return (new("cash"), [2]);
        }
    }

    [Fact]
    public void ASecondCopyOfTheGameIsKeptOut()
    {
        Directory.CreateDirectory(folder + ".work");
        // Stands in for another running game by holding the lock file without sharing. Once it is
        // released, the same folder opens and can be written.
        using (
            new FileStream(IOPath.Combine(folder + ".work", "lock"), FileMode.Create, FileAccess.Write, FileShare.None)
        )
            Assert.Throws<StorageInUseException>(() => new FileSystemStorage(folder, ""));
        new FileSystemStorage(folder, "").Write(new("a"), [1]);
    }

    [Fact]
    public void SavesReachedThroughALinkCannotBeOpenedTwice()
    {
        _ = new FileSystemStorage(folder, "");
        // A lock beside the saves would have a different path here, "other.work" instead of
        // "data.work". Only something reached through the folder itself can reveal that both are
        // the same.
        string other = IOPath.Combine(parent, "other");
        Directory.CreateSymbolicLink(other, folder);
        Assert.Throws<StorageInUseException>(() => new FileSystemStorage(other, ""));
    }

    [Theory]
    [InlineData(false, 0, false)]
    [InlineData(true, 0, true)]
    [InlineData(true, 2, false)]
    public void UnfinishedFilesOfOthersInASharedFolderAreKept(bool isShared, int days, bool stays)
    {
        string theirs = IOPath.Combine(folder, ".work", "others-1.new");
        Directory.CreateDirectory(IOPath.GetDirectoryName(theirs)!);
        File.WriteAllText(theirs, "");
        File.SetLastWriteTimeUtc(theirs, DateTime.UtcNow.AddDays(-days));
        _ = new StorageFiles(folder, isShared);
        Assert.Equal(stays, File.Exists(theirs));
    }

    [Fact]
    public void SavesOpenEvenIfOneLockFileIsUnavailable()
    {
        Directory.CreateDirectory(IOPath.Combine(folder + ".work", "lock")); // a folder in its place can't be opened, whoever tries
        // With the lock beside the saves out of order, the one inside them still has to decide:
        // held, it keeps the storage shut; released, it lets it open.
        Directory.CreateDirectory(IOPath.Combine(folder, ".work"));
        using (
            new FileStream(IOPath.Combine(folder, ".work", "lock"), FileMode.Create, FileAccess.Write, FileShare.None)
        )
            Assert.Throws<StorageInUseException>(() => new FileSystemStorage(folder, ""));
        new FileSystemStorage(folder, "").Write(new("a"), [1]);
    }

    /// <summary>
    /// Runs a change once without a fault, then with one at its first, second, third ... file operation.
    /// </summary>
    private void CheckEveryOperation(Fault fault, bool areHeld, Action<FileSystemStorage, Func<bool>> change)
    {
        // Both states are taken from the first run, which has no fault, and serve as the measure
        // for all later runs. Each run therefore has to start from the same rows.
        Dictionary<string, string>? before = null,
            after = null;
        bool cameThrough = false;
        // Ends with the first run whose planned fault is never reached. If a change takes 5
        // operations, the runs are -1, then 0 to 4 with a fault, then 5 without one.
        for (int operation = -1; !cameThrough; operation++)
        {
            // New for each run, because HasFailed is never reset.
            var files = new FaultyFiles(folder, fault, areHeld);
            var storage = new FileSystemStorage(folder, files);
            storage.Restore([]);
            if (Directory.Exists(IOPath.Combine(folder, "a")))
                Directory.Delete(IOPath.Combine(folder, "a"), recursive: true); // new each time
            var database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
            database.Upsert<ITruckRow>([new TruckRow { Name = "Old" }, new TruckRow { Name = "Sold" }]);
            before ??= Contents(storage);

            files.FailAt(operation);
            Exception? error = Record.Exception(() => change(storage, () => !files.IsLasting));
            // Calls off a fault that was not reached, so that the reads below can't set it off. A
            // lasting fault that has struck stays in force.
            files.FailAt(-1);
            // Only the errors of the disk may come out; anything else, such as a failed assertion
            // inside the change, fails the test here.
            Assert.True(error is null or IOException or UnauthorizedAccessException, error?.ToString());
            after ??= Contents(storage);
            cameThrough = operation >= 0 && !files.HasFailed;

            // A player who saw an error has the old state, now and after the next start. After a power cut nobody saw
            // anything.
            var expected = error is null ? after : before;
            // While a fault lasts, the change can't be taken back, so the contents are judged only
            // after reopening.
            if (!files.IsLasting)
                Assert.Equal(expected, Contents(storage));
            var reopened = new FileSystemStorage(folder, "");
            // Comes before the contents are read, because this step takes back a change that was
            // left unfinished.
            Database.AttemptRollbackRepair(reopened);
            var found = Contents(reopened);
            // After a power cut the new state is accepted too, since the cut may hit when the
            // change is already complete. A mixture of old and new matches neither.
            Assert.Equal(files.IsDead && found.SequenceEqual(after) ? after : expected, found);
            Assert.Single(Directory.GetFiles(IOPath.Combine(folder, ".work"), "*.new")); // the storage's own mark, and nothing half done

            // The repaired storage must also accept new data, so a row goes into a table unused
            // until now and is read back by a separate database.
            new Database(reopened, new DiraDazeziroRizazazivu(DataFormat.JSON)).Upsert<IPartRow>(new PartRow());
            Assert.Equal(1, new Database(reopened, new DiraDazeziroRizazazivu(DataFormat.JSON)).Count<IPartRow>());
        }
        // Guards against a change that does nothing, for which all the checks above would pass.
        Assert.NotEqual(before, after);
    }

    private static IEnumerable<string> Describe(Database database) =>
        database.Select<ITruckRow, TruckRow>().Select(row => row.AutoId + row.Name);

    /// <summary>
    /// Sorted by key, because SequenceEqual compares the entries in the order they come. The
    /// version entry holds a time that differs from run to run, so a fixed text takes its place;
    /// other entries are compared byte by byte, as hex.
    /// </summary>
    private static Dictionary<string, string> Contents(IStorage storage) =>
        storage
            .Backup()
            .OrderBy(pair => pair.Key.ToString(), StringComparer.Ordinal)
            .ToDictionary(
                pair => pair.Key.ToString(),
                pair =>
                    pair.Key.Name == StorageUpgrader.META_FILE_NAME
                        ? "the version, with the time of the upgrade"
                        : Convert.ToHexString(pair.Value)
            );

    /// <summary>
    /// Removes entries whose name starts with "1" and overwrites the rest with three fixed bytes,
    /// so the upgrade can both delete and rewrite files.
    /// </summary>
    private sealed class Renamer : StorageUpgrader
    {
        public override int Version => 3;

        protected override Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
        {
            if (storageKey.Name.StartsWith('1'))
                return Result.Remove;
            output.Write([1, 2, 3]);
            return Result.Upgraded;
        }
    }
}
