/*
 * Checks the row database on a storage held in memory: commits, rollback records, recovery after
 * failed writes, and rows that are damaged, lost or oddly named. The constructor opens a Database
 * on a SpyStorage, which hands its calls to a MemoryStorage, lists the writes and can fail at a
 * chosen step. Open makes another Database on the same storage and so shows what a restart would
 * find, while the first one also has its tables in memory. The list of writes grows during a test,
 * so some tests clear it before the commit they examine.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Serialization;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DatabaseTests
{
    private readonly SpyStorage storage = new();
    private readonly Database database;

    public DatabaseTests() => database = Open();

    private IEnumerable<StorageKey> RowKeys => storage.GetKeys().Where(RowKey.IsRow);

    /// <summary>
    /// Opening doesn't report an unreadable row; the first query of that row's table does.
    /// </summary>
    private Database Open() => new(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));

    [Fact]
    public void ACommitFirstWritesARollbackRecord()
    {
        database.Upsert<ITruckRow>(new TruckRow { TruckID = 4 });

        const string name = "FOZ.UnitTests.ITruckRow",
            row = name + "/1." + name;
        // The first write of a commit is its rollback record. The key ends in the MD5 of the
        // record's bytes, which lets a repair recognise a record that was damaged or half written.
        var (recordKey, record) = storage.Writes[0];
        Assert.Equal("rollback." + MD5.GetHash(record), recordKey);
        // Numbers are little-endian. The record covers 2 keys: one with 2 parts, of 0x17 = 23 and
        // 0x19 = 25 bytes, and one with a single part of 7 bytes. Each key is followed by its
        // former content, which is 00 here because neither existed before, so rolling back means
        // deleting them.
        Assert.Equal(
            "02000000"
                + "0102000000"
                + "0117000000"
                + Convert.ToHexString(System.Text.Encoding.UTF8.GetBytes(name))
                + "0119000000"
                + Convert.ToHexString(System.Text.Encoding.UTF8.GetBytes("1." + name))
                + "00"
                + "0101000000"
                + "0107000000"
                + Convert.ToHexString("db.rows"u8)
                + "00",
            Convert.ToHexString(record)
        );
        // The record comes first because it must exist before anything it protects is changed.
        // After the last write it is deleted, so the storage ends with just the row and the list.
        Assert.Equal([recordKey, row, "db.rows"], storage.Writes.Select(write => write.Key));
        Assert.Equal([row, "db.rows"], storage.GetKeys().Select(key => key.ToString()));
    }

    [Fact]
    public void RowsGetTheirIdAtOnceAndAreStoredOnCommit()
    {
        var first = new TruckRow { Name = "Old" };
        database.Upsert<ITruckRow>([first, new TruckRow()]);
        var transaction = database.BeginTransaction();
        var fresh = new TruckRow { AutoId = 9 };
        first.Name = "New";
        transaction.Upsert<ITruckRow>([first, fresh]);

        // The 9 that the caller set belongs to no row, so the row gets the next id after 1 and 2,
        // before any commit.
        Assert.Equal(3, fresh.AutoId);
        // The open transaction's new row already counts in memory, while the storage still has
        // two.
        Assert.Equal((3, 2), (database.Count<ITruckRow>(), Open().Count<ITruckRow>()));
        // The name was changed on the caller's own object and passed to the transaction, but until
        // the commit a query gives the old content. The table must therefore hold a copy.
        Assert.Equal("Old", database.FirstOrDefault<ITruckRow, TruckRow>()!.Name);
        // A second transaction is refused while one is open.
        Assert.Throws<NotSupportedException>(database.BeginTransaction);

        transaction.Commit();
        transaction.Drop<ITruckRow>(); // does nothing any more
        transaction.Commit();
        Assert.Equal(["New", "", ""], Open().Select<ITruckRow, TruckRow>().Select(row => row.Name));
    }

    [Fact]
    public void UnchangedRowsAreNotWrittenAgain()
    {
        TruckRow[] rows = [new TruckRow { Name = "a" }, new TruckRow { Name = "b" }];
        database.Upsert<ITruckRow>(rows);
        // From here on just the second row changes. The set of rows stays the same, so db.rows
        // needs no write either.
        storage.Writes.Clear();
        rows[1].Name = "c";
        database.Upsert<ITruckRow>(rows);
        Assert.Equal(2, storage.Writes.Count); // the record and one row
        database.Upsert<ITruckRow>(rows);
        Assert.Equal(2, storage.Writes.Count); // nothing to protect either
    }

    [Fact]
    public void TablesAndStorageAgreeAfterRandomTransactions()
    {
        // The fixed seed makes a failing run repeatable. Each of the 200 rounds makes one to five
        // changes in one transaction.
        var random = new Random(1);
        for (int round = 0; round < 200; round++)
        {
            var transaction = database.BeginTransaction();
            for (int i = random.Next(5); i >= 0; i--)
            {
                TruckRow[] rows = database.Select<ITruckRow, TruckRow>().ToArray();
                // Of the eight numbers, one drops the table, two delete about half the rows, one
                // deletes the first row by id, two insert, and the remaining two update all rows.
                switch (random.Next(8))
                {
                    case 0:
                        transaction.Drop<ITruckRow>();
                        break;
                    case 1 or 2:
                        transaction.Delete<ITruckRow>(rows.Where(_ => random.Next(2) == 0));
                        break;
                    case 3:
                        transaction.Delete<ITruckRow>(rows.Select(row => row.AutoId).Take(1));
                        break;
                    case 4 or 5:
                        transaction.Upsert<ITruckRow>(new TruckRow { Name = "new " + round });
                        break;
                    default:
                        transaction.Upsert<ITruckRow>(
                            rows.Select(row => new TruckRow { AutoId = row.AutoId, Name = row.Name + "+" })
                        );
                        break;
                }
            }
            // About a quarter of the transactions are abandoned. In both cases the table in memory
            // must match what a new Database reads from the storage.
            if (random.Next(4) == 0)
                database.KillCurrentTransaction();
            else
                transaction.Commit();
            Assert.Equal(Describe(Open()), Describe(database));
        }

        // The lines are sorted, so the comparison is about ids and names and not about the order
        // of rows.
        static IEnumerable<string> Describe(Database database) =>
            database.Select<ITruckRow, TruckRow>().Select(row => $"{row.AutoId} {row.Name}").Order();
    }

    [Fact]
    public void AFailedSaveLeavesNoTraceAndBlocksNothing()
    {
        database.Upsert<ITruckRow>(new TruckRow { Name = "Old" });
        for (int step = 0; step < 5; step++) // record, two rows, their list, removal of the record
        {
            var row = new TruckRow { AutoId = 1, Name = "New" };
            // Lets that many steps succeed and fails the next: 0 hits the record, 1 and 2 the
            // rows, 3 db.rows and 4 the deletion of the record. The failure happens once, so the
            // steps that undo the commit can work.
            storage.FailAfter(step);
            Assert.Throws<System.IO.IOException>(() => database.Upsert<ITruckRow>([row, new TruckRow()]));
            storage.FailAfter(-1);
            // The old state must be back both in the tables in memory and in the storage.
            foreach (Database each in (Database[])[database, Open()])
                Assert.Equal("Old", Assert.Single(each.Select<ITruckRow, TruckRow>()).Name);
            Assert.Single(RowKeys);
        }
        // This row can't be copied and is refused. The commit after it shows that the refusal
        // leaves no transaction open.
        Assert.Throws<NotSupportedException>(() => database.Upsert<ITruckRow>(new RowWithoutCopy()));
        database.Upsert<ITruckRow>(new TruckRow());
        Assert.Equal(2, Open().Count<ITruckRow>());
    }

    [Fact]
    public void AFailedRollbackIsCompletedBeforeTheNextCommit()
    {
        database.Upsert<ITruckRow>(new TruckRow { Name = "Old" });
        string name = typeof(ITruckRow).FullName!;
        // The record and the changed first row get through, and then all steps fail, those of the
        // rollback included. The storage is left with the record and half a commit.
        storage.FailAfter(2, forEver: true);
        Assert.Throws<System.IO.IOException>(() =>
            database.Upsert<ITruckRow>([new TruckRow { AutoId = 1, Name = "New" }, new TruckRow()])
        );
        // Fails too, as the unfinished rollback comes before anything new.
        Assert.Throws<System.IO.IOException>(() => database.Upsert<ITruckRow>(new TruckRow()));
        storage.FailAfter(-1);
        Assert.Contains("New", System.Text.Encoding.UTF8.GetString(storage.Read(new(name, "1." + name))!));

        // Now the old rollback can finish before this commit writes. If its record were left
        // behind, the repair on the next line would put "Old" back over the saved "New".
        database.Upsert<ITruckRow>([new TruckRow { AutoId = 1, Name = "New" }, new TruckRow { Name = "Later" }]);
        Database.AttemptRollbackRepair(storage); // as the next start does
        Assert.Equal(["New", "Later"], Open().Select<ITruckRow, TruckRow>().Select(row => row.Name));
    }

    [Fact]
    public void TheRepairAppliesOnlyIntactRollbackRecords()
    {
        database.Upsert<ITruckRow>(new TruckRow { Name = "Old" });
        storage.Writes.Clear();
        database.Upsert<ITruckRow>([new TruckRow { AutoId = 1, Name = "New" }, new TruckRow()]);
        // The commit has already deleted its record from the storage, so the test takes it from
        // the list of writes to put it back later.
        var (name, record) = storage.Writes[0];

        // One byte differs, so the content no longer matches the hash in the key. The repair must
        // leave both rows as they are.
        storage.Write(new StorageKey(name), [.. record[..^1], (byte)(record[^1] + 1)]);
        Database.AttemptRollbackRepair(storage);
        Assert.Equal(2, Open().Count<ITruckRow>());

        // The intact record brings back the first row's old content and removes the second row,
        // which didn't exist before that commit.
        storage.Write(new StorageKey(name), record);
        Database.AttemptRollbackRepair(storage);
        Assert.Equal("Old", Assert.Single(Open().Select<ITruckRow, TruckRow>()).Name);
        Assert.Single(RowKeys);
    }

    [Fact]
    public void ADamagedRollbackRecordIsDroppedAndChangesNothing()
    {
        var row = new StorageKey("trucks", "1");
        var record = new BytesWriter();
        record.WriteInt32(1);
        record.WriteStorageKey(row);
        record.WriteArrayByte("the truck as it was"u8.ToArray());
        byte[] good = record.CopyBuffer();

        // No exceptions are listed, so the repair may not throw on any of the inputs. The key
        // carries the hash of the good bytes throughout, and the content alone is spoiled.
        Damage.Try(good, bad =>
        {
            var saves = new MemoryStorage();
            saves.Write(row, "the new truck"u8.ToArray());
            saves.Write(new StorageKey("rollback." + MD5.GetHash(good)), bad);
            Database.AttemptRollbackRepair(saves);
            // The good bytes are passed first, and a random change can also leave them as they
            // were, so the expected text depends on a comparison. Assert.Single requires that the
            // record is gone in both cases.
            Assert.Equal(
                bad.SequenceEqual(good) ? "the truck as it was" : "the new truck",
                Assert.Single(saves.Backup()).Value.ToText()
            );
        });
    }

    [Fact]
    public void AQueryToleratesChangesWhileEnumerated()
    {
        database.Upsert<ITruckRow>([new TruckRow(), new FastTruckRow(), new TruckRow()]);
        // The query runs anew each time it is enumerated, which is why it counts 0 after the
        // deletions below. A row of another class appears as null in its place and isn't skipped.
        IEnumerable<FastTruckRow> fast = database.Select<ITruckRow, FastTruckRow>();
        Assert.Equal([false, true, false], fast.Select(row => row is not null));
        // The first row decides: it is a plain TruckRow, so the result is null although the second
        // row would fit.
        Assert.Null(database.FirstOrDefault<ITruckRow, FastTruckRow>());

        int seen = 0;
        foreach (ITruckRow row in database.Select<ITruckRow>())
        {
            // Removing from a plain List during foreach would throw. Here the loop has to reach
            // all three rows that existed at its start.
            database.Delete<ITruckRow>(row);
            seen++;
        }
        Assert.Equal((3, 0), (seen, fast.Count()));
    }

    [Fact]
    public void AnUnreadableRowIsNamedInTheError()
    {
        database.Upsert<ITruckRow>(new TruckRow());
        StorageKey key = RowKeys.Single();
        storage.Write(key, [1, 2, 3]);
        var error = Assert.Throws<Database.DatabaseException>(() => Open().Count<ITruckRow>());
        Assert.Equal($"Unable to deserialize '{key}', see inner exception for details,", error.Message);
        // The damage stays within its own table: the other one can still be queried.
        Assert.Equal(0, Open().Count<IPartRow>());
    }

    [Fact]
    public void EveryFlippedBitInARowIsNoticed()
    {
        database.Upsert<ITruckRow>(new TruckRow { TruckID = 205_946, Name = "Mud Hen" });
        StorageKey key = RowKeys.Single();
        byte[] row = storage.Read(key)!;
        for (int bit = 0; bit < row.Length * 8; bit++)
        {
            byte[] flipped = [.. row];
            // Goes through the bits one at a time: bit 9, for example, is bit 1 of byte 1. The
            // copy is made from the intact row, so flips don't add up.
            flipped[bit / 8] ^= (byte)(1 << (bit % 8));
            storage.Write(key, flipped);
            Assert.Throws<Database.DatabaseException>(() => Open().Count<ITruckRow>());
        }
        // A row without its last 34 bytes must still load, so the absence of that ending may not
        // count as damage.
        storage.Write(key, row[..^34]); // as an earlier build has left it
        Assert.Equal("Mud Hen", Open().Select<ITruckRow, TruckRow>().Single().Name);
    }

    [Fact]
    public void LostRowsAreToldApartFromDeletedOnes()
    {
        database.Upsert<ITruckRow>([
            new TruckRow { Name = "a" },
            new TruckRow { Name = "sold" },
            new TruckRow { Name = "b" },
            new TruckRow { Name = "c" },
        ]);
        database.Upsert<IPartRow>(new PartRow());
        database.Delete<ITruckRow>(2);
        StorageKey[] rows = [.. RowKeys.Where(key => key.First() == typeof(ITruckRow).FullName)];
        // A row deleted through the database also leaves db.rows, so it isn't missed.
        Assert.Empty(Open().LoadWhatIsLeft(typeof(ITruckRow), typeof(IPartRow)));

        // Both changes go past the database, so db.rows still names the rows: one is gone, the
        // other is cut to 40 bytes and unreadable. Both must be reported, while "c" loads as
        // usual.
        storage.Delete(rows[0]);
        storage.Write(rows[1], storage.Read(rows[1])![..40]);
        Database left = Open();
        Assert.Equal(rows[..2].ToHashSet(), left.LoadWhatIsLeft(typeof(ITruckRow), typeof(IPartRow)).ToHashSet());
        Assert.Equal("c", Assert.Single(left.Select<ITruckRow, TruckRow>()).Name);

        // Takes the two keys off the list, so that the next start no longer reports them.
        left.Forget(rows[..2]);
        Assert.Empty(Open().LoadWhatIsLeft(typeof(ITruckRow), typeof(IPartRow)));
    }

    /// <summary>
    /// The list is missing, empty or garbled. None of these says which rows should exist, so no row
    /// may be reported as lost.
    /// </summary>
    [Theory]
    [InlineData(null)]
    [InlineData("")]
    [InlineData("FOZ.UnitTests.ITruckRow 1 2 3 4")]
    public void AMissingOrDamagedRowListCostsNoRows(string? list)
    {
        database.Upsert<ITruckRow>([new TruckRow(), new TruckRow()]);
        if (list is null)
            storage.Delete(new("db.rows"));
        else
            storage.Write(new("db.rows"), System.Text.Encoding.UTF8.GetBytes(list));
        Database reopened = Open();
        Assert.Empty(reopened.LoadWhatIsLeft(typeof(ITruckRow)));
        // This commit writes a usable list again, which the next Database can rely on.
        reopened.Upsert<ITruckRow>(new TruckRow());
        Assert.True(reopened.KnowsItsRows);
        Assert.Empty(Open().LoadWhatIsLeft(typeof(ITruckRow)));
    }

    // Copies that synchronisers, editors and file managers make.
    [Theory]
    [InlineData("1.{0} (conflicted copy)")]
    [InlineData("1.{0}~")]
    [InlineData("01.{0}")]
    [InlineData("9.other")]
    [InlineData(".directory")]
    public void FilesNotNamedLikeRowsAreIgnoredAndKept(string name)
    {
        database.Upsert<ITruckRow>(new TruckRow { Name = "Mine" });
        string table = typeof(ITruckRow).FullName!;
        byte[] row = storage.Read(RowKeys.Single())!;
        var stranger = new StorageKey(
            table,
            string.Format(System.Globalization.CultureInfo.InvariantCulture, name, table)
        );
        // The content is a valid row, so the name alone must keep it out. For the second case that
        // name is "1.FOZ.UnitTests.ITruckRow~". Dropping the table must leave it in place too.
        storage.Write(stranger, row);
        Assert.Equal("Mine", Assert.Single(Open().Select<ITruckRow, TruckRow>()).Name);
        Open().Drop<ITruckRow>();
        Assert.Equal(row, storage.Read(stranger));
    }

    [Fact]
    public void ARowsIdIsRestoredFromItsKey()
    {
        // AutoId isn't marked as saved, so the stored bytes lack it and the reader has to take it
        // from the number at the start of the key.
        database.Upsert<ITruckRow>([new ForgetfulRow { TruckID = 5 }, new ForgetfulRow { TruckID = 6 }]);
        Database reopened = Open();
        ITruckRow second = reopened.Select<ITruckRow>().Last();
        Assert.Equal((2, 6L), (second.AutoId, second.TruckID));
        // With the id 2 restored, this replaces the second row. Without it a third one would
        // appear.
        reopened.Upsert(second);
        Assert.Equal([5L, 6L], Open().Select<ITruckRow>().Select(row => row.TruckID));
    }

    [Fact]
    public void ARowWhoseSaveFailedDoesNotOverwriteTheNextOne()
    {
        var first = new TruckRow { Name = "First" };
        // The record is written and the row fails, after the row may have been given an id.
        storage.FailAfter(1);
        Assert.Throws<System.IO.IOException>(() => database.Upsert<ITruckRow>(first));
        storage.FailAfter(-1);
        database.Upsert<ITruckRow>(new TruckRow { Name = "Second" });
        // "Second" has taken the free id by now. The first row must get a new one here, or it
        // would replace "Second"; the order in the next line shows that both exist.
        database.Upsert<ITruckRow>(first);
        Assert.Equal(["Second", "First"], Open().Select<ITruckRow, TruckRow>().Select(row => row.Name));
    }

    [Fact]
    public void DanglingForeignKeysAreLogged()
    {
        database.Upsert<ITruckRow>(new TruckRow { TruckID = 1 });
        database.Upsert<IPartRow>([
            new PartRow { TruckID = 1 },
            new PartRow { TruckID = 2 },
            new PartRow { TruckID = 3 },
        ]);
        var broken = new List<string>();
        void Note(LogKind kind, string message, string trace)
        {
            // Keeps what follows "Value=", which is 6 characters long, so the message must end
            // with the value.
            if (kind == LogKind.Exception)
                broken.Add(message[(message.IndexOf("Value=", StringComparison.Ordinal) + 6)..]);
        }
        EngineLog.MessageLogged += Note;
        try
        {
            database.CheckIntegrity();
        }
        finally
        {
            // The event is static, so a handler left behind would go on receiving messages from
            // later tests.
            EngineLog.MessageLogged -= Note;
        }
        // Truck 1 exists; 3 and 2 don't, and they are reported in this order.
        Assert.Equal(["3", "2"], broken);
    }

    /// <summary>A row that doesn't save its number.</summary>
    private sealed class ForgetfulRow : ITruckRow, ICloneable
    {
        public int AutoId { get; set; }

        [Saved]
        public long TruckID { get; set; }

        public object Clone() => MemberwiseClone();
    }

    /// <summary>
    /// Lacks ICloneable, which ForgetfulRow has, so the database can't take its own copy.
    /// </summary>
    private sealed class RowWithoutCopy : ITruckRow
    {
        public int AutoId { get; set; }
        public long TruckID => 0;
    }

    /// <summary>Notes what is written, and fails on demand.</summary>
    private sealed class SpyStorage : IStorage
    {
        private readonly MemoryStorage inner = new();
        /// <summary>
        /// Below 0 nothing fails. Otherwise it is the number of steps that still succeed before one
        /// throws.
        /// </summary>
        private int stepsLeft = -1;
        private bool failsForEver;

        public List<(string Key, byte[] Bytes)> Writes { get; } = [];

        public void FailAfter(int steps, bool forEver = false) => (stepsLeft, failsForEver) = (steps, forEver);

        public void Write(StorageKey path, byte[] bytes, int offset, int count)
        {
            // Comes first, so a write that fails is neither listed nor stored. The range in the
            // next line copies the bytes, which keeps the list correct if the caller uses its
            // buffer again.
            Step();
            Writes.Add((path.ToString(), bytes[offset..(offset + count)]));
            inner.Write(path, bytes, offset, count);
        }

        public void Delete(StorageKey path)
        {
            // Deletions count as steps like writes but aren't listed in Writes.
            Step();
            inner.Delete(path);
        }

        private void Step()
        {
            if (stepsLeft < 0)
                return;
            if (stepsLeft > 0)
                stepsLeft--;
            else
            {
                // A single failure switches itself off, so a rollback right after it succeeds.
                // With failsForEver the count stays at 0 and each further step throws.
                if (!failsForEver)
                    stepsLeft = -1;
                throw new System.IO.IOException("No space left on device");
            }
        }

        public bool IsCreated => true;
        public DateTime LastSaveTime => inner.LastSaveTime;

        /// <summary>
        /// The members from here on pass straight through and don't count as steps.
        /// </summary>
        public void Copy(StorageKey source, StorageKey destination, bool overwrite) =>
            inner.Copy(source, destination, overwrite);

        public void Rename(StorageKey source, StorageKey destination, bool overwrite) =>
            inner.Rename(source, destination, overwrite);

        public byte[]? Read(StorageKey path) => inner.Read(path);

        public int Read(StorageKey path, ref byte[] buffer) => inner.Read(path, ref buffer);

        public bool Exists(StorageKey path) => inner.Exists(path);

        public void DeleteAll() => inner.DeleteAll();

        public System.Threading.Tasks.Task Load() => inner.Load();

        public System.Threading.Tasks.Task SaveAsync() => inner.SaveAsync();

        public void Save() => inner.Save();

        public Dictionary<StorageKey, byte[]> Backup() => inner.Backup();

        public void Restore(Dictionary<StorageKey, byte[]> data) => inner.Restore(data);

        public void Close() => inner.Close();

        public IEnumerable<StorageKey> GetKeys() => inner.GetKeys();

        public IEnumerable<StorageKey> GetKeys(StorageKey key) => inner.GetKeys(key);
    }
}
