using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework.Serialization;

namespace JUXFramework;

public sealed partial class Database
{
    /// <summary>
    /// Changes that are stored together or not at all. After <see cref="Commit"/>, whether it worked or not, the
    /// transaction does nothing any more.
    /// </summary>
    public interface ITransaction
    {
        /// <summary>
        /// Records copies of the rows. New rows get their number at once and can be found by queries.
        /// </summary>
        void Upsert<T>(IEnumerable<T> datas)
            where T : IIndex;

        void Delete<T>(IEnumerable<int> indexes)
            where T : IIndex;

        /// <summary>
        /// Deletes the rows that are equal to any of the given ones, as decided by their Equals method.
        /// </summary>
        void Delete<T>(IEnumerable<T> datas)
            where T : IIndex;

        /// <summary>Deletes every row of the table.</summary>
        void Drop<T>()
            where T : IIndex;

        /// <summary>
        /// Stores everything. When that fails, rows and tables are as they were before the transaction.
        /// </summary>
        void Commit();
    }

    public ITransaction BeginTransaction()
    {
        lock (transactionSyncRoot)
        {
            if (activeTransaction is not null)
                throw new NotSupportedException(
                    "Only one transaction can be active at a time. Please invoke the Commit method on the active transaction before creating a new one."
                );
            return activeTransaction = new Transaction(this);
        }
    }

    /// <summary>Ends an open transaction without storing any of it.</summary>
    public void KillCurrentTransaction()
    {
        lock (transactionSyncRoot)
        {
            activeTransaction?.Forget();
            activeTransaction = null;
        }
    }

    /// <summary>
    /// Undoes a commit that was interrupted half way. Call this before creating a database on a storage.
    /// </summary>
    public static void AttemptRollbackRepair(IStorage storage) => RollbackRecord.Repair(storage);

    /// <summary>Rewrites every row of the loaded tables with another serializer, and the list of all rows.</summary>
    public void ReserializeAll(ISerializer serializer)
    {
        ArgumentNullException.ThrowIfNull(serializer);
        ISerializer previous = this.serializer;
        this.serializer = serializer;
        try
        {
            var transaction = (Transaction)BeginTransaction();
            transaction.ListsRows = true;
            foreach (InternalTable table in tables.Values)
                transaction.Upsert(table, table.Rows);
            transaction.Commit();
        }
        catch
        {
            this.serializer = previous;
            throw;
        }
    }

    private sealed class Transaction(Database database) : ITransaction
    {
        private readonly List<Instruction> instructions = [];
        private readonly List<NewRow> created = [];

        /// <summary>Whether to store the list of rows even if none is added or deleted.</summary>
        public bool ListsRows { private get; set; }

        private bool IsActive
        {
            get
            {
                lock (database.transactionSyncRoot)
                    return database.activeTransaction == this;
            }
        }

        public void Upsert<T>(IEnumerable<T> datas)
            where T : IIndex
        {
            if (!IsActive)
                return;
            ArgumentNullException.ThrowIfNull(datas);
            Upsert(database.GetTable<T>(), datas.Cast<IIndex>());
        }

        public void Upsert(InternalTable table, IEnumerable<IIndex> datas)
        {
            var upserts = new List<(InternalEntry, IIndex)>();
            try
            {
                foreach (IIndex data in datas)
                    upserts.Add(Record(table, data));
            }
            finally
            {
                // Even if a row fails: those before it already have their numbers, and must not be in the table without
                // being stored.
                instructions.Add(new UpsertInstruction(table, upserts));
            }
        }

        private (InternalEntry, IIndex) Record(InternalTable table, IIndex data)
        {
            ArgumentNullException.ThrowIfNull(data);
            var copy = (IIndex)CloneDataObject(data)!;
            copy.AutoId = data.AutoId;
            int count = table.Items.Count;
            InternalEntry entry = table.GetOrCreateEntry(copy);
            if (table.Items.Count > count)
                created.Add(new NewRow(table, entry, data, data.AutoId));
            data.AutoId = copy.AutoId;
            return (entry, copy);
        }

        public void Delete<T>(IEnumerable<int> indexes)
            where T : IIndex
        {
            if (!IsActive)
                return;
            ArgumentNullException.ThrowIfNull(indexes);
            HashSet<int> ids = indexes.ToHashSet();
            if (ids.Any(id => id < 1))
                throw new ArgumentException(
                    "Enumerable yielded an invalid index id. All values must be greater than zero.",
                    nameof(indexes)
                );
            Delete(database.GetTable<T>(), row => ids.Contains(row.AutoId));
        }

        public void Delete<T>(IEnumerable<T> datas)
            where T : IIndex
        {
            if (!IsActive)
                return;
            ArgumentNullException.ThrowIfNull(datas);
            T[] given = datas.Where(data => data is not null).ToArray();
            Delete(database.GetTable<T>(), row => given.Any(data => data.Equals(row)));
        }

        public void Drop<T>()
            where T : IIndex
        {
            if (IsActive)
                instructions.Add(new DropInstruction(database.GetTable<T>()));
        }

        public void Commit()
        {
            if (!IsActive)
                return;
            try
            {
                database.MindOthers();
                RollbackRecord.Apply(database.storage, database.NoteOwn(ListEntries()), database.cachedWriter);
            }
            catch
            {
                database.KillCurrentTransaction();
                throw;
            }
            foreach (Instruction instruction in instructions)
                instruction.ApplyToTable();
            lock (database.transactionSyncRoot)
                database.activeTransaction = null;
        }

        /// <summary>
        /// Takes the new rows out of their tables again, and their numbers from the callers' objects: the next rows
        /// will get them.
        /// </summary>
        public void Forget()
        {
            foreach (var rows in created.GroupBy(row => row.Table, row => row.Entry))
                rows.Key.Remove(rows.ToArray());
            foreach (NewRow row in created)
                row.Original.AutoId = row.FormerId;
        }

        private void Delete(InternalTable table, Func<IIndex, bool> isChosen) =>
            instructions.Add(new DeleteInstruction(table, table.Items.Where(entry => isChosen(entry.Data)).ToList()));

        private IEnumerable<(StorageKey, byte[]?)> ListEntries()
        {
            var rows = new Dictionary<StorageKey, IIndex?>(); // in the order in which they are met; the last instruction counts
            foreach (Instruction instruction in instructions)
            foreach (var (key, row) in instruction.ListRows())
                rows[key] = row;
            foreach (var (key, row) in rows)
                yield return (key, row is null ? null : database.Serialize(key, row));
            if (!ListsRows && created.Count == 0 && !rows.ContainsValue(null))
                yield break;

            HashSet<StorageKey> listed = RowList.ReadOrMake(database.storage);
            foreach (var (key, row) in rows)
            {
                if (row is null)
                    listed.Remove(key);
                else
                    listed.Add(key);
            }
            yield return (RowList.Key, RowList.Write(listed));
        }
    }

    /// <param name="Original">The caller's object, of which the entry holds a copy.</param>
    private readonly record struct NewRow(InternalTable Table, InternalEntry Entry, IIndex Original, int FormerId);

    /// <summary>One recorded change.</summary>
    private abstract class Instruction
    {
        /// <summary>The storage keys it changes, with the row that each holds afterwards, if any.</summary>
        public abstract IEnumerable<(StorageKey Key, IIndex? Row)> ListRows();

        /// <summary>Called once everything is in the storage; must not fail.</summary>
        public abstract void ApplyToTable();
    }

    private sealed class UpsertInstruction(InternalTable table, List<(InternalEntry Entry, IIndex Copy)> upserts)
        : Instruction
    {
        public override IEnumerable<(StorageKey, IIndex?)> ListRows() =>
            upserts.Select(pair => (pair.Entry.StorageKey, (IIndex?)pair.Copy));

        public override void ApplyToTable()
        {
            foreach (var (entry, copy) in upserts)
            {
                entry.Data = copy;
                if (GetEntry(table, copy) is null)
                    table.Add(entry); // the same transaction had deleted it before
            }
        }
    }

    private sealed class DeleteInstruction(InternalTable table, List<InternalEntry> entries) : Instruction
    {
        public override IEnumerable<(StorageKey, IIndex?)> ListRows() =>
            entries.Select(entry => (entry.StorageKey, (IIndex?)null));

        public override void ApplyToTable() => table.Remove(entries);
    }

    private sealed class DropInstruction(InternalTable table) : Instruction
    {
        public override IEnumerable<(StorageKey, IIndex?)> ListRows() =>
            table.Items.Select(entry => (entry.StorageKey, (IIndex?)null));

        public override void ApplyToTable() => table.Clear();
    }
}
