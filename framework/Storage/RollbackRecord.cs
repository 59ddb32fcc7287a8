using System;
using System.Collections.Generic;
using System.Linq;
using System.Runtime.CompilerServices;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Changes many entries of a storage all or not at all. Before the first of them changes, a record of all previous
/// contents is stored; it is deleted when the last one is done. A record that outlives the program is played back at
/// the next start.
/// </summary>
internal static class RollbackRecord
{
    public const string ROLLBACK_PREPEND = "rollback.";

    // Storages in which a failed change could not be undone: their records must be played back before anything else is
    // stored.
    private static readonly ConditionalWeakTable<IStorage, object> unrepaired = [];

    /// <summary>
    /// Stores the entries, or throws and leaves everything as it was. Those already stored with the same contents stay
    /// untouched.
    /// </summary>
    /// <param name="entries">
    /// The new contents, each key once; null for an entry to be deleted. Only enumerated once the storage is known to
    /// be in order.
    /// </param>
    /// <param name="writer">Reused for the record.</param>
    public static void Apply(IStorage storage, IEnumerable<(StorageKey Key, byte[]? After)> entries, BytesWriter writer)
    {
        RepairFailure(storage);
        List<StorageChange> changes = ListChanges(storage, entries);
        if (changes.Count == 0)
            return;
        WriteTo(writer, changes);
        StorageKey record = new(ROLLBACK_PREPEND + MD5.GetHash(writer.GetBuffer(), 0, writer.CurrentBufferOffset));
        bool begun = false,
            isStored = false;
        try
        {
            storage.Write(record, writer.GetBuffer(), 0, writer.CurrentBufferOffset);
            begun = true;
            Store(storage, changes);
            isStored = true;
            storage.Delete(record);
        }
        catch (Exception exception) when (isStored && IsGone(storage, record))
        {
            // The change stands: without its record, undoing it could be interrupted half way.
            EngineLog.Exception(exception);
        }
        catch
        {
            try
            {
                if (begun)
                    PutBack(storage, changes);
                storage.Delete(record);
            }
            catch (Exception exception)
            {
                if (exception is HeldFileException)
                    EngineLog.Warning(exception.Message);
                else
                    EngineLog.Exception(exception);
                unrepaired.AddOrUpdate(storage, storage);
            }
            throw;
        }
    }

    /// <summary>
    /// Undoes a failed change that could not be undone at the time. Call this before using the storage.
    /// </summary>
    public static void RepairFailure(IStorage storage)
    {
        if (unrepaired.TryGetValue(storage, out _))
            Repair(storage);
    }

    /// <summary>
    /// Gives up a failed change that could not be undone. Call this when other saves have taken the place of those that
    /// it changed.
    /// </summary>
    public static void ForgetFailure(IStorage storage)
    {
        if (!unrepaired.TryGetValue(storage, out _))
            return;
        foreach (StorageKey record in FindRecords(storage))
            storage.Delete(record);
        unrepaired.Remove(storage);
    }

    /// <summary>
    /// Plays back every intact record and drops the others. Being interrupted does no harm: the next start does it
    /// again.
    /// </summary>
    public static void Repair(IStorage storage)
    {
        foreach (StorageKey record in FindRecords(storage))
        {
            byte[] bytes = storage.Read(record) ?? [];
            if (bytes.Length > 0 && MD5.GetHash(bytes) == record.Name[ROLLBACK_PREPEND.Length..])
                PutBack(storage, Read(bytes));
            storage.Delete(record);
        }
        unrepaired.Remove(storage);
    }

    public static bool IsRecord(StorageKey key) =>
        key.Length == 1 && key.Name.StartsWith(ROLLBACK_PREPEND, StringComparison.Ordinal);

    private static StorageKey[] FindRecords(IStorage storage) =>
        [.. (storage is IBatchStorage batch ? batch.GetKnownKeys() : storage.GetKeys()).Where(IsRecord)];

    private static void WriteTo(BytesWriter writer, IReadOnlyList<StorageChange> changes)
    {
        writer.Reset();
        writer.WriteInt32(changes.Count);
        foreach (StorageChange change in changes)
        {
            writer.WriteStorageKey(change.Key);
            writer.WriteBool(change.Before is not null);
            if (change.Before is null)
                continue;
            writer.WriteInt32(change.Before.Length);
            writer.WriteRawBytes(change.Before);
        }
    }

    private static List<StorageChange> Read(byte[] bytes)
    {
        var reader = new BytesReader(bytes);
        var changes = new List<StorageChange>();
        for (int left = reader.ReadInt32(); left > 0; left--)
        {
            StorageKey key = reader.ReadStorageKey();
            changes.Add(
                new StorageChange(key, reader.ReadBool() ? reader.ReadRawBytes(reader.ReadInt32()) : null, null)
            );
        }
        return changes;
    }

    // Entries that have not changed yet stay untouched: on a full disk there may be no room to write them again.
    private static void PutBack(IStorage storage, IReadOnlyList<StorageChange> changes)
    {
        Store(storage, ListChanges(storage, changes.Select(change => (change.Key, change.Before))));
        // An empty file doesn't count as an entry, but the next load would take it for one that has lost its contents.
        HashSet<StorageKey> added = [.. changes.Where(change => change.Before is null).Select(change => change.Key)];
        foreach (StorageKey key in storage.GetEmptyKeys().Where(added.Contains))
            storage.Delete(key);
    }

    private static bool IsGone(IStorage storage, StorageKey key) =>
        storage is not IBatchStorage { IsInPlace: false } && !storage.Exists(key);

    private static List<StorageChange> ListChanges(
        IStorage storage,
        IEnumerable<(StorageKey Key, byte[]? After)> entries
    )
    {
        var changes = new List<StorageChange>();
        foreach (var (key, after) in entries)
        {
            byte[]? before = storage.Exists(key) ? storage.Read(key) : null;
            if (!Same(before, after))
                changes.Add(new StorageChange(key, before, after));
        }
        return changes;
    }

    private static void Store(IStorage storage, IReadOnlyList<StorageChange> changes)
    {
        if (storage is IBatchStorage batch)
        {
            batch.Apply(changes);
            return;
        }
        foreach (var (key, _, after) in changes)
        {
            if (after is null)
                storage.Delete(key);
            else
                storage.Write(key, after);
        }
    }

    private static bool Same(byte[]? a, byte[]? b) => a is null || b is null ? a == b : a.AsSpan().SequenceEqual(b);
}
