using System;
using System.Collections.Generic;
using System.Globalization;
using System.IO;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using JUXFramework.Serialization;
using JUXFramework.ThreadSafe;
using Newtonsoft.Json;

namespace JUXFramework;

/// <summary>
/// Brings stored entries to one newer version. All upgraders that a storage needs run over a copy of it; the storage
/// itself changes only when that copy is applied, all at once.
/// </summary>
public abstract class StorageUpgrader
{
    /// <summary>The entry that holds the version of a storage.</summary>
    public const string META_FILE_NAME = "db.meta";

    protected internal enum Result
    {
        Keep,
        Upgraded,
        Remove,

        /// <summary>Asks to see the entry again once the others had their turn.</summary>
        Pending,
    }

    /// <summary>The version that the entries have afterwards; above 0 and different for each upgrader.</summary>
    public abstract int Version { get; }

    /// <summary>
    /// Called for every entry. An upgrader that returns <see cref="Result.Upgraded"/> must have written the whole new
    /// entry.
    /// </summary>
    protected abstract Result TryUpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output);

    /// <summary>
    /// Returns the upgraded copy, to be applied with <see cref="UpgradeMemoryStorage.Upgrade"/>, or null when the
    /// storage is up to date. Nobody else may use the storage meanwhile.
    /// </summary>
    public static async Task<UpgradeMemoryStorage?> Upgrade(IStorage storage, StorageUpgrader[] upgraders)
    {
        if (upgraders.DistinctBy(upgrader => upgrader.Version).Count() < upgraders.Length)
            throw new UpgradeException("Supplied upgraders must all have unique version numbers.");
        if (upgraders.Any(upgrader => upgrader.Version < 1))
            throw new UpgradeException("All upgrader versions must be above 0.");

        Meta meta = GetMetaObject(await Task.Run(() => ReadMetaString(storage)));
        StorageUpgrader[] applicable = upgraders
            .Where(upgrader => upgrader.Version > meta.CurrentDbVersion)
            .OrderBy(upgrader => upgrader.Version)
            .ToArray();
        if (applicable.Length == 0)
            return null;

        int target = applicable[^1].Version;
        Bug.Breadcrumb(
            "Running storage upgraders",
            "current DB version",
            meta.CurrentDbVersion.ToString(CultureInfo.InvariantCulture),
            "target DB version",
            target.ToString(CultureInfo.InvariantCulture),
            "upgraders",
            string.Join(
                ", ",
                applicable.Select(upgrader => $"([ver:{upgrader.Version}] {upgrader.GetType().FullName})")
            )
        );

        var staged = new UpgradeMemoryStorage();
        bool hasEntries = UpgradeEntries(storage, staged, applicable);
        if (hasEntries)
        {
            meta.UpgradedDbOn = DateTime.Now;
            meta.UpgradeDbVersion = meta.CurrentDbVersion;
            meta.UpgradedAppVersion = meta.AppVersion;
        }
        meta.AppVersion = Application.version;
        meta.CurrentDbVersion = target;
        meta.ZorvID = ZorvID.ID;
        meta.ZorvShortID = ZorvID.ShortID;

        byte[] record = await Task.Run(() => Encoding.UTF8.GetBytes(Json.Serialize(meta)));
        IStorage recordStorage = hasEntries ? staged : storage;
        recordStorage.Write(new StorageKey(META_FILE_NAME), record);
        recordStorage.Save();
        return staged;
    }

    /// <summary>The version of a storage; -1 if its version record is missing or damaged.</summary>
    public static int ReadVersion(IStorage storage)
    {
        string text = ReadMetaString(storage);
        try
        {
            return GetMetaObject(text).CurrentDbVersion;
        }
        catch (Exception exception) when (exception is JsonException or InvalidCastException)
        {
            return -1;
        }
    }

    private static bool UpgradeEntries(IStorage storage, UpgradeMemoryStorage staged, StorageUpgrader[] upgraders)
    {
        var queue = new Queue<StorageKey>(storage.GetKeys());
        bool hasEntries = queue.Count > 0;
        int pendingInARow = 0;
        while (queue.TryDequeue(out StorageKey? key))
        {
            byte[] entry = storage.Read(key) ?? [];
            MemoryStream current = new(entry, 0, entry.Length, writable: false, publiclyVisible: true);
            Result result = RunUpgraders(key, upgraders, ref current);
            try
            {
                if (result == Result.Remove)
                    staged.Delete(key);
                else if (result == Result.Pending)
                    queue.Enqueue(key);
                else
                    staged.Write(key, current.GetBuffer(), 0, (int)current.Length);
            }
            catch (Exception exception)
            {
                throw new UpgradeException($"Writing upgraded data for key {key} to storage failed.", exception);
            }

            pendingInARow = result == Result.Pending ? pendingInARow + 1 : 0;
            if (pendingInARow > queue.Count)
                throw new UpgradeException(
                    $"{queue.Count} entries are waiting for each other to be upgraded, among them {key}."
                );
        }
        return hasEntries;
    }

    private static Result RunUpgraders(StorageKey key, StorageUpgrader[] upgraders, ref MemoryStream current)
    {
        foreach (StorageUpgrader upgrader in upgraders)
        {
            current.Position = 0;
            var output = new MemoryStream();
            Result result;
            try
            {
                result = upgrader.UpgradeData(key, current, output);
            }
            catch (UpgradeException exception)
            {
                throw new UpgradeException(
                    $"Upgrading key {key} with upgrader {upgrader.GetType().FullName} failed.",
                    exception
                );
            }
            if (result is Result.Remove or Result.Pending)
                return result;
            if (result == Result.Upgraded)
                current = output;
        }
        return Result.Keep;
    }

    private Result UpgradeData(StorageKey storageKey, MemoryStream input, MemoryStream output)
    {
        try
        {
            return TryUpgradeData(storageKey, input, output);
        }
        catch (Exception exception)
        {
            throw new UpgradeException($"Failed to upgrade entry {storageKey}.", exception);
        }
    }

    private static string ReadMetaString(IStorage storage)
    {
        var key = new StorageKey(META_FILE_NAME);
        try
        {
            return storage.Exists(key) ? Encoding.UTF8.GetString(storage.Read(key)!) : "";
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            throw new UpgradeException(
                "Failed to parse metadata as a valid database-version integer. Serialized metadata was ''.",
                exception
            );
        }
    }

    // The first versions of the game wrote the bare number.
    private static Meta GetMetaObject(string json)
    {
        if (Json.IsValidJson(json))
            return Json.Deserialize<Meta>(json)!;
        var meta = new Meta();
        if (int.TryParse(json, NumberStyles.Integer, CultureInfo.InvariantCulture, out int version))
            meta.CurrentDbVersion = version;
        return meta;
    }

    /// <summary>The version record. Names and order of the members are on the players' disks.</summary>
    [Serializable]
    private sealed class Meta
    {
        public int CurrentDbVersion { get; set; } = -1;
        public DateTime UpgradedDbOn { get; set; }
        public int UpgradeDbVersion { get; set; } = -1;
        public string UpgradedAppVersion { get; set; } = "Never Upgraded";
        public string AppVersion { get; set; } = Application.version;
        public string ZorvID { get; set; } = JUXFramework.ZorvID.ID;
        public string ZorvShortID { get; set; } = JUXFramework.ZorvID.ShortID;
    }

    /// <summary>An error in which an upgrader names itself.</summary>
    public class UpgradeFailureException(Type upgraderType, StorageKey storageKey, Exception innerException)
        : Exception($"{upgraderType.FullName} failed to upgrade data at key {storageKey}.", innerException)
    {
        public readonly Type UpgraderType = upgraderType;
        public readonly StorageKey StorageKey = storageKey;
    }
}
