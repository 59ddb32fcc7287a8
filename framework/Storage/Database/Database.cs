using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework.Serialization;

namespace JUXFramework;

/// <summary>
/// The game's records: typed rows, each an entry of its own in a storage, held in memory once their table has been used. They
/// change through transactions only. Queries return the held rows themselves. One thread at a time.
/// <code>
/// database.Transact(changes =>
/// {
///     changes.Upsert&lt;Indexes.Trucks&gt;(truck);
///     changes.Delete&lt;Indexes.Parts&gt;(soldParts);
/// });
/// </code>
/// </summary>
public sealed partial class Database
{
    private const int FirstBufferSize = 8192;

    private readonly object transactionSyncRoot = new();
    private readonly BytesWriter cachedWriter = new(FirstBufferSize);
    private readonly Dictionary<Type, InternalTable> tables = [];
    private readonly IStorage storage;
    private Transaction? activeTransaction;
    private byte[] cachedBuffer = new byte[FirstBufferSize];
    private ISerializer serializer;

    public Database(IStorage storage, ISerializer serialization)
    {
        ArgumentNullException.ThrowIfNull(storage);
        ArgumentNullException.ThrowIfNull(serialization);
        this.storage = storage;
        serializer = serialization;
    }

    public void Save() => storage.Save();

    public void Close()
    {
        storage.Save();
        storage.Close();
    }

    /// <summary>The bytes, compressed and in Base64; "[null]" for null.</summary>
    public static Task<string> BufferToBase64(byte[]? buffer) =>
        Task.Run(async () =>
            buffer is null ? "[null]" : Convert.ToBase64String(await GZip.Compress(buffer).ConfigureAwait(false))
        );

    internal static StorageKey GetTableStorageKey(InternalTable table) => new(table.IndexType.FullName);

    internal static InternalEntry? GetEntry(InternalTable table, IIndex data) => table.Find(data.AutoId);

    internal InternalTable GetTable<T>() => GetTable(typeof(T));

    internal InternalTable GetTable(Type type)
    {
        if (type is not null && tables.TryGetValue(type, out InternalTable? known))
            return known;
        return LoadTable(type!, onDamage: null);
    }

    /// <summary>
    /// Makes the copy that the database keeps, so that later changes by the caller don't count until the next save.
    /// </summary>
    internal static object? CloneDataObject(object? data)
    {
        if (data is null)
            return null;
        if (data is not ICloneable source)
            throw new NotSupportedException(
                $"Type {data.GetType().FullName} does not implement the System.ICloneable interface."
            );
        object clone = source.Clone();
        return clone.GetType() == data.GetType()
            ? clone
            : throw new InvalidOperationException(
                $"Object of type {data.GetType().FullName} produced cloned object of non-matching type {clone.GetType().FullName}."
            );
    }

    internal byte[] Serialize(StorageKey key, IIndex data)
    {
        try
        {
            serializer.Serialize(data, out byte[] buffer, out int offset, out int count);
            return Checksum.Append(buffer, offset, count);
        }
        catch (Exception exception)
        {
            throw new DatabaseException(
                $"Unable to serialize '{key}' from '{data}', see inner exception for details,",
                exception
            );
        }
    }

    internal IIndex? Deserialize(IStorage storage, StorageKey storageKey) => Deserialize(storageKey, () =>
        {
            int count = storage.Read(storageKey, ref cachedBuffer);
            return new ArraySegment<byte>(cachedBuffer, 0, count);
        });

    /// <param name="onDamage">
    /// Called for rows that can't be read, which are then left out. If null, they are an error.
    /// </param>
    private InternalTable LoadTable(Type type, Action<DatabaseException>? onDamage)
    {
        var table = new InternalTable(type);
        RollbackRecord.RepairFailure(storage);
        var entries = new List<InternalEntry>();
        Type expected = onDamage is null ? typeof(IIndex) : type;
        foreach (var (key, bytes) in ReadRows(GetTableStorageKey(table)))
        {
            if (!RowKey.IsRow(key))
            {
                EngineLog.Warning($"'{key}' is not one of the game's rows, and is left untouched.");
                continue;
            }
            try
            {
                entries.Add(
                    MakeEntry(key, bytes is null ? Deserialize(storage, key) : Deserialize(key, () => bytes), expected)
                );
            }
            catch (DatabaseException exception) when (onDamage is not null && IsDamage(exception))
            {
                onDamage(exception);
            }
        }
        // Storages list their keys in any order. Sorted by number, the player's trucks stay in the order in which they
        // were bought.
        table.Load(entries.OrderBy(entry => entry.Data.AutoId));
        tables.Add(type, table);
        return table;
    }

    private IEnumerable<(StorageKey Key, byte[]? Bytes)> ReadRows(StorageKey tableKey) =>
        storage is IBatchStorage batch
            ? batch.ReadAll(tableKey)
            : storage.GetKeys(tableKey).ToArray().Select(key => (key, (byte[]?)null));

    private static InternalEntry MakeEntry(StorageKey key, IIndex? row, Type expected)
    {
        if (!expected.IsInstanceOfType(row))
            throw new DatabaseException($"'{key}' does not hold a row of its table's type.") { Row = key };
        row!.AutoId = RowKey.NumberIn(key); // the number in the key is reliable; two rows with the same number would overwrite each other
        return new InternalEntry(key, row);
    }

    private IIndex? Deserialize(StorageKey storageKey, Func<ArraySegment<byte>> read)
    {
        try
        {
            ArraySegment<byte> bytes = Checksum.Remove(read());
            return (IIndex?)serializer.Deserialize(bytes.Array!, bytes.Offset, bytes.Count);
        }
        catch (Exception exception)
        {
            throw new DatabaseException(
                $"Unable to deserialize '{storageKey}', see inner exception for details,",
                exception
            )
            {
                Row = storageKey,
            };
        }
    }

    internal static void ValidateData(Type type, params IIndex?[] datas)
    {
        for (int i = 0; i < datas.Length; i++)
        {
            if (datas[i] is null)
                throw new ArgumentException($"Data at index {i} is invalid (null).");
            if (!type.IsInstanceOfType(datas[i]))
                throw new ArgumentException(
                    $"Data at index {i} is invalid (Data of type {datas[i]!.GetType().FullName} does not derive from {type.FullName})."
                );
        }
    }

    internal static void CheckPredicate<T>(Func<T, bool> predicate) => ArgumentNullException.ThrowIfNull(predicate);

    /// <summary>A row cannot be written or read, or its foreign key matches nothing.</summary>
    public class DatabaseException(string message, Exception? innerException = null)
        : Exception(message, innerException)
    {
        /// <summary>The row that can't be read.</summary>
        public StorageKey? Row { get; init; }
    }

    public class InvalidVersionMetaDataException(string serializedMetadata)
        : DatabaseException(
            $"Failed to parse metadata as a valid database-version integer. Serialized metadata was '{serializedMetadata}'."
        )
    {
        public readonly string SerializedMetadata = serializedMetadata;
    }

    public class IndexSerializationFailureException(string message, Exception innerException)
        : Exception(message, innerException);

    public class DataSerializationFailureException(string message, Exception innerException)
        : Exception(message, innerException);
}
