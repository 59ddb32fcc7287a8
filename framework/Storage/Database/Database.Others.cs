using System;
using System.Collections.Generic;
using System.IO.Hashing;
using System.Linq;
using System.Runtime.CompilerServices;

namespace JUXFramework;

// Players bring the saves of their old computer while the game runs, and synchronisers those of another one. With rows
// of this database among them, both would be spoilt.
public sealed partial class Database
{
    // The sums of all contents that watched rows have had in each storage, also before other saves were loaded. A disk
    // that was disconnected may come back without the last of them, or with those of a save that seemed to have failed.
    private static readonly ConditionalWeakTable<IStorage, HashSet<UInt128>> known = [];

    private InternalTable[] watched = [];

    private HashSet<UInt128> Own => known.GetOrCreateValue(storage);

    /// <summary>
    /// Recognises others' saves by tables that change whenever somebody plays: once rows of all of them have been
    /// replaced, nothing more is stored. A single one may be an older file that a synchroniser has brought back. Like
    /// rows that are gone or damaged, it doesn't count, since storing it again mends that.
    /// </summary>
    public void Watch(params Type[] types)
    {
        watched = Array.ConvertAll(types, GetTable);
        foreach (InternalEntry row in watched.SelectMany(table => table.Items))
            Own.Add(SumUp(storage.Read(row.StorageKey)));
    }

    /// <summary>Call this before restoring rows: if that fails half way, they would pass for somebody else's.</summary>
    internal static void NoteRestored(IStorage storage, IEnumerable<byte[]> rows) =>
        known.GetOrCreateValue(storage).UnionWith(rows.Select(SumUp));

    /// <exception cref="StorageChangedException">There are somebody else's saves.</exception>
    private void MindOthers()
    {
        if (watched.Length == 0 || !Array.TrueForAll(watched, table => table.Items.Exists(IsTheirs)))
            return;
        RollbackRecord.ForgetFailure(storage); // undoing it would put rows of this database among theirs
        throw new StorageChangedException(GetTableStorageKey(watched[0]).ToString());
    }

    private bool IsTheirs(InternalEntry row)
    {
        if (!storage.Exists(row.StorageKey) || Own.Contains(SumUp(storage.Read(row.StorageKey))))
            return false;
        try
        {
            return Deserialize(storage, row.StorageKey) is not null;
        }
        catch (DatabaseException)
        {
            return false;
        }
    }

    // Before they are stored, since a change that fails may stand all the same.
    private IEnumerable<(StorageKey Key, byte[]? Bytes)> NoteOwn(IEnumerable<(StorageKey Key, byte[]? Bytes)> entries)
    {
        foreach (var entry in entries)
        {
            if (Array.Exists(watched, table => table.IndexType.FullName == entry.Key.ToArray()[0]))
                Own.Add(SumUp(entry.Bytes));
            yield return entry;
        }
    }

    private static UInt128 SumUp(byte[]? bytes) => XxHash128.HashToUInt128(bytes);
}
