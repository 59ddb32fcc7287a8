using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace JUXFramework;

// Opens a storage that has lost some of its contents while the game was not running.
public sealed partial class Database
{
    /// <summary>
    /// Whether the storage can tell a row that got lost from one that never existed. Storages of earlier builds can't.
    /// </summary>
    public bool KnowsItsRows => RowList.Read(storage) is not null;

    /// <summary>Whether somebody has deleted rows since they were loaded or stored.</summary>
    public bool LacksRows => tables.Values.Any(table => table.Items.Any(row => !storage.Exists(row.StorageKey)));

    /// <summary>
    /// Whether a row belongs to these saves. If they were copied over older ones, rows deleted since are still there.
    /// </summary>
    public bool IsListed<T>(T row)
        where T : class, IIndex =>
        RowList.Read(storage) is not { } listed || listed.Contains(GetTable<T>().GetStorageKey(row.AutoId));

    /// <summary>Loads tables as far as they can be read.</summary>
    /// <returns>
    /// The keys of all rows that are damaged, empty, unreadable or gone. Before anything is stored,
    /// <see cref="Forget"/> them.
    /// </returns>
    /// <exception cref="DatabaseException">
    /// A file can't be read at the moment because another program holds it. It may well be intact.
    /// </exception>
    public IReadOnlyList<StorageKey> LoadWhatIsLeft(params IEnumerable<Type> types)
    {
        var lost = new List<StorageKey>();
        var names = new HashSet<string>();
        foreach (Type type in types)
        {
            names.Add(type.FullName!);
            LoadTable(type, failure =>
            {
                EngineLog.Warning($"{failure.Message} {failure.InnerException?.Message}");
                lost.Add(failure.Row!);
            });
        }
        var present = tables
            .Values.SelectMany(table => table.Items)
            .Select(entry => entry.StorageKey)
            .Concat(lost)
            .ToHashSet();
        // An empty file that is not on the list was never a row: there was no room for it on a full disk.
        IEnumerable<StorageKey> expected = RowList.Read(storage) ?? storage.GetEmptyKeys().Where(RowKey.IsRow);
        foreach (StorageKey key in expected.Where(key => names.Contains(key.ToArray()[0]) && !present.Contains(key)))
        {
            EngineLog.Warning($"'{key}' is missing.");
            lost.Add(key);
        }
        return lost;
    }

    /// <summary>Removes what is left of lost rows. Until then, the storage keeps reporting them as missing.</summary>
    public void Forget(IReadOnlyCollection<StorageKey> rows)
    {
        HashSet<StorageKey> listed = RowList.ReadOrMake(storage);
        listed.ExceptWith(rows);
        foreach (StorageKey key in rows)
            storage.Delete(key);
        storage.Write(RowList.Key, RowList.Write(listed));
    }

    /// <summary>
    /// Whether a failure means that the row is lost, and not just that another program holds its file or that its disk
    /// is disconnected.
    /// </summary>
    private bool IsDamage(DatabaseException failure) =>
        failure.Row is not null
        && failure.InnerException switch
        {
            { } cause when Disk.IsFailure(cause) => Disk.IsUnreadable(cause)
                && storage is not IBatchStorage { IsInPlace: false },
            var cause => cause?.IsUnsafeException() != true,
        };
}
