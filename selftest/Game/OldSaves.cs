/*
 * Builds in-memory storages in the layouts of older save versions. From reads the current rows,
 * turns keys and wheel ids back, lets the caller alter the records and passes them to Of, which
 * stores the version number and serializes each record through Write. Write picks the serializer
 * by version. Rows goes the other way, from stored bytes in the current format to records.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using FOZ.DatabaseUpgraders;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ.SelfTest;

/// <summary>Writes saves as earlier versions of the game did.</summary>
internal static class OldSaves
{
    /// <summary>
    /// Reaches each branch of Write: 5 to 7, 8, 10 and 11, and 12 and 13.
    /// </summary>
    public static readonly int[] Versions = [5, 6, 7, 8, 10, 11, 12, 13];

    public static StorageKey Key(string table, int row = 1) => new($"Indexes.{table}", $"{row}.Indexes.{table}");

    /// <summary>Converts current saves to what the given version would have written.</summary>
    /// <param name="alter">Called with each record before it is written, to change it.</param>
    public static MemoryStorage From(IStorage today, int version, Action<object>? alter = null)
    {
        (StorageKey Key, object Record)[] rows =
        [
            .. Rows(today).Select(row => (OldKey(row.Key), WithOldWheels(row.Record))),
        ];
        // Runs after the wheel ids are converted, so the callback sees old ids. It changes the
        // same objects that are written next.
        foreach (var row in rows)
            alter?.Invoke(row.Record);
        return Of(version, rows);
    }

    /// <summary>
    /// Writes keys and records as given. Only From converts them first.
    /// </summary>
    public static MemoryStorage Of(int version, params (StorageKey Key, object Record)[] rows)
    {
        var storage = new MemoryStorage();
        storage.Write(
            new StorageKey(StorageUpgrader.META_FILE_NAME),
            Encoding.UTF8.GetBytes(version.ToString(CultureInfo.InvariantCulture))
        );
        foreach (var (key, record) in rows)
            storage.Write(key, Write(record, version));
        return storage;
    }

    public static byte[] Write(object? record, int version)
    {
        if (version < 8)
        {
            var writer = new BytesWriter();
            // The types must be registered for this version before the writer meets the record.
            FlatRecords.Register(writer, version);
            writer.WriteObject(record);
            return writer.CopyBuffer();
        }
        if (version == 8)
            return StructuredBytesReaderWriterUpgrader.CreateWriter().WriteRecord(record).ToArray();
        ISerializer serializer =
            version < 12 ? new StructuredBytesSerializer() : LegacyTypeResolver.MakeRowSerializer();
        serializer.Serialize(record, out byte[] buffer, out int offset, out int count);
        // The buffer may hold more than the record: offset 4 and count 10 would copy bytes 4 to
        // 13.
        return buffer[offset..(offset + count)];
    }

    /// <summary>The rows of a storage in the current format.</summary>
    public static IEnumerable<(StorageKey Key, object Record)> Rows(IStorage storage) =>
        storage
            .GetKeys()
            .Where(key => key.Contains("Indexes.", "/"))
            .OrderBy(key => key.ToString(), StringComparer.Ordinal)
            .Select(key => (key, Read(storage.Read(key)!)));

    /// <summary>The whole chain of upgraders, without the database's repairs.</summary>
    public static StorageUpgrader[] Chain() => GameDatabase.MakeUpgraders(new WheelDuplicateUpgrader());

    private static object Read(byte[] row)
    {
        // The checksum must come off first, since the deserializer expects only the record.
        var content = Checksum.Remove(row);
        return LegacyTypeResolver.MakeRowSerializer().Deserialize(content.Array!, content.Offset, content.Count)!;
    }

    /// <summary>
    /// Turns "Indexes.FOZ.TruckData" into "Indexes.TruckData", in every element of the key.
    /// </summary>
    private static StorageKey OldKey(StorageKey key) =>
        new(key.Select(element => element.Replace("FOZ.", "", StringComparison.Ordinal)));

    private static object WithOldWheels(object record)
    {
        if (record is WheelData wheel)
            wheel.InfoID = OldWheelId(wheel.InfoID);
        if (record is not TruckData truck)
            return record;
        // The keys are copied first, because the loop writes to the collection they come from.
        foreach (Type axle in truck.Equipped.Keys.Where(type => type.Is<WheelData>()).ToArray())
            truck.Equipped[axle] = OldWheelId(truck.Equipped[axle]);
        return record;
    }

    /// <summary>
    /// Maps 1 to 1000, 2–12 to 1–11, 13–17 to 14–18 and 18 to 22. The arm for 1 must stay first, or
    /// 1 would become 0.
    /// </summary>
    private static int OldWheelId(int id) =>
        id switch
        {
            1 => 1000,
            <= 12 => id - 1,
            <= 17 => id + 1,
            18 => 22,
            _ => id,
        };
}
