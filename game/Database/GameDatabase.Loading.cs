using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Text;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Analytics.Events;
using FOZ.DatabaseUpgraders;
using FOZ.DatabaseUpgraders.LegacyComponents;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Serialization;

namespace FOZ;

// One attempt to load the saves.
public partial class GameDatabase
{
    private const string TablePrefix = "FOZ.Indexes.",
        MissingProfile = "The saved profile is missing.";

    // Tables have had their present names since this version.
    private const int VersionOfPresentNames = 14;

    // The rows that a new player lacks. They are written together: one by one, each might wait for a program that still
    // reads the previous file.
    private readonly List<Action<Database.ITransaction>> newRows = [];

    public async Task<bool> LoadSingleAttempt(IStorage storage)
    {
        var patience = new HeldFilePatience();
        isLoadingAgain = true;
        try
        {
            while (true)
            {
                try
                {
                    bool hadProfile = await LoadDatabase(storage);
                    if (hadProfile)
                        RaiseGameSession();
                    return hadProfile;
                }
                catch (Exception exception) when (patience.Covers(exception))
                {
                    Log(exception);
                }
                await HeldFilePatience.Pause();
            }
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            EngineLog.Error(exception.ToString());
            database = null; // the live objects are those of other rows: they must not be saved over these
            return false;
        }
        finally
        {
            isLoadingAgain = false;
        }
    }

    /// <param name="acceptsLosses">
    /// Whether the player knows that part of the saves is missing, and goes on without it.
    /// </param>
    /// <returns>Whether there was a profile. If not, there is a new one now.</returns>
    internal async Task<bool> LoadDatabase(IStorage storage, bool acceptsLosses = false)
    {
        database = null;
        isLoaded = isBehind = hasMendedLosses = false;
        sold.Clear();
        AttachToReports(); // again after a restore, which closes the database
        var serializer = new DiraDazeziroRizazazivu(DataFormat.JSON);
        SaveShelf.PutUnreadableNotesAside(storage);
        Database.AttemptRollbackRepair(storage);
        MendVersionRecord(storage);
        await UpgradeOldSaves(storage, serializer);

        database = new Database(storage, serializer);
        var lost = database.LoadWhatIsLeft(allTables);
        bool hadProfile = lost.Count > 0 || GetProfileCount() > 0;
        if (hadProfile)
            MendLosses(storage, lost, acceptsLosses);
        else
            StartOver(storage);

        newRows.Clear();
        var loaded = BuildLiveObjects(FirstProfile()!);
        if (newRows.Count > 0)
            database.Transact(transaction => newRows.ForEach(add => add(transaction)));
        database.Watch(typeof(Indexes.Statistics), typeof(Indexes.Profile));
        if (Profile is not null)
            Retire(Profile);
        Profile = loaded.Profile;
        Profile.OpenEarnedLevels();
        GeneralSettings = loaded.General;
        QualitySettings = loaded.Quality;
        AudioSettings = loaded.Audio;
        ControlsSettings = loaded.Controls;
        DeveloperSettings = loaded.Developer;
        isLoaded = true;

        ProtectRows(database);
        if (DeviceInfo.IsDevelopmentBuild)
            database.CheckIntegrity();
        return hadProfile;
    }

    /// <summary>Loads saves in memory only, so that nobody goes back to a backup that doesn't work.</summary>
    /// <returns>The same saves, brought up to date and mended.</returns>
    internal static async Task<Dictionary<StorageKey, byte[]>> TryOut(
        Dictionary<StorageKey, byte[]> saves,
        bool acceptsLosses
    )
    {
        var copy = new MemoryStorage();
        copy.Restore(saves);
        return await new GameDatabase().LoadDatabase(copy, acceptsLosses)
            ? copy.Backup()
            : throw new GameDatabaseAccessException(MissingProfile);
    }

    // Until this has succeeded, the player's own saves stay as they are.
    private async Task UpgradeOldSaves(IStorage storage, ISerializer serializer)
    {
        if (StorageUpgrader.ReadVersion(storage) < VersionOfPresentNames)
            RefuseEmptyRows(storage);
        StorageKey[] damaged = await FindDamagedOldSettings(storage);
        var wheels = new WheelDuplicateUpgrader();
        if (await StorageUpgrader.Upgrade(WithoutStrangers(storage, damaged), MakeUpgraders(wheels)) is not { } copy)
            return;

        database = new Database(copy, LegacyTypeResolver.MakeRowSerializer());
        Repair(copy, wheels);
        database.ReserializeAll(serializer); // what no repair has touched still names its types as it did then
        database = new Database(copy, serializer);
        Test();
        if (storage.GetKeys().Any(IsOldRow))
        {
            if (FirstProfile() is null)
                throw new GameDatabaseAccessException(MissingProfile);
            SaveShelf.SetAside(storage, "The saves are being upgraded.");
        }
        copy.Upgrade(storage);
        foreach (var key in damaged)
            storage.Delete(key);
        if (damaged.Length > 0)
            AsyncErrorHandling.WrapErrors(TellWhatIsAnew(settingsTables));
    }

    internal static StorageUpgrader[] MakeUpgraders(WheelDuplicateUpgrader wheels) =>
        [
            new WheelScalingUpgrader(),
            new LevelUnlockUpgrader(),
            new StructuredBytesReaderWriterUpgrader(),
            new StructuredBytes128To4Block(),
            new RemoveIntakeManifoldSuperUpgrader(),
            new StructuredToJsonUpgrader(),
            new RecordedScreenshotToScreenshotFileUpgrader(),
            wheels,
        ];

    private void RaiseGameSession()
    {
        try
        {
            Context.Current.Get<JUXFramework.Analytics.Analytics>().Raise(new GameSession(Profile));
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            Bug.Breadcrumb(exception);
        }
    }

    // Nobody should have to go back to a backup because of the volume of their music, so damaged settings are reset.
    private static async Task<StorageKey[]> FindDamagedOldSettings(IStorage storage)
    {
        List<StorageKey> damaged = [.. storage.GetEmptyKeys().Where(IsOldSettings)];
        foreach (var key in storage.GetKeys().Where(IsOldSettings).ToArray())
            if (!await CanBeUpgraded(storage, key))
                damaged.Add(key);
        return [.. damaged];
    }

    private static bool IsOldSettings(StorageKey key) =>
        IsOldRow(key) && Array.Exists(settingsTables, table => key.First() == $"{OldTablePrefix}.{table.Name}");

    // Keeps files that are no rows of the game out of the upgrade, which would stumble over them.
    private static IStorage WithoutStrangers(IStorage storage, StorageKey[] damaged)
    {
        StorageKey[] strangers = [.. storage.GetKeys().Where(key => damaged.Contains(key) || IsStranger(key))];
        if (strangers.Length == 0)
            return storage;
        var rest = new MemoryStorage();
        foreach (var key in storage.GetKeys().Except(strangers))
            rest.Write(key, storage.Read(key)!);
        return rest;
    }

    private static async Task<bool> CanBeUpgraded(IStorage storage, StorageKey key)
    {
        var alone = new MemoryStorage();
        foreach (var copied in (StorageKey[])[new(StorageUpgrader.META_FILE_NAME), key])
            if (storage.Exists(copied))
                alone.Write(copied, storage.Read(copied)!);
        try
        {
            var upgraded = await StorageUpgrader.Upgrade(alone, MakeUpgraders(new()));
            return upgraded is null || IsReadable(upgraded.Read(key)!, LegacyTypeResolver.MakeRowSerializer());
        }
        catch (UpgradeException)
        {
            return false;
        }
    }

    private static bool IsReadable(byte[] row, ISerializer serializer)
    {
        try
        {
            return serializer.Deserialize(row, 0, row.Length) is IIndex;
        }
        catch (Exception exception) when (!exception.IsUnsafeException())
        {
            return false;
        }
    }

    // The storage doesn't count an empty file as an entry, so the truck or the whole profile would be gone without a
    // word.
    private static void RefuseEmptyRows(IStorage storage)
    {
        if (storage.GetEmptyKeys().FirstOrDefault(key => IsOldRow(key) && !IsOldSettings(key)) is { } key)
            throw new GameDatabaseAccessException($"The saved record '{key}' is empty.");
    }

    // A damaged version record would pass for that of the oldest saves. The names of the tables are more reliable.
    private static void MendVersionRecord(IStorage storage)
    {
        if (StorageUpgrader.ReadVersion(storage) >= VersionOfPresentNames || !storage.GetKeys().Any(IsRow))
            return;
        SaveShelf.SetAside(storage, "The version record of the saves is damaged.", isNeeded: false);
        storage.Write(
            new StorageKey(StorageUpgrader.META_FILE_NAME),
            Encoding.UTF8.GetBytes(VersionOfPresentNames.ToString(CultureInfo.InvariantCulture))
        );
    }

    private void Retire(Profile former)
    {
        retired.UnionWith(former.Trucks);
        retired.UnionWith(former.Trucks.SelectMany(truck => truck.AllParts()));
        if (former.CurrentCareer is { } career)
            retired.Add(career);
    }

    private static bool IsRow(StorageKey key) => RowKey.IsRow(key) && key.StartsWith(TablePrefix, "/");

    private static bool IsOldRow(StorageKey key) => RowKey.IsRow(key) && key.StartsWith(OldTablePrefix, "/");

    // The oldest versions also kept former copies of their rows, which the upgrade removes.
    private static bool IsStranger(StorageKey key) =>
        key.Length > 1 && key.StartsWith(OldTablePrefix, "/") && !IsOldRow(key) && !key.EndsWith("_prev", "/");

    private ProfileData? FirstProfile() => Tables.FirstOrDefault<Indexes.Profile, ProfileData>();

    private TData[] AllRows<TIndex, TData>()
        where TIndex : class, IIndex
        where TData : class, TIndex => [.. Tables.Select<TIndex>().OfType<TData>()];

    // Saves of earlier builds have neither checksums nor a list of their rows. Where there is no room for them, the
    // next start tries again.
    private static void ProtectRows(Database database)
    {
        if (database.KnowsItsRows)
            return;
        try
        {
            StoreAllRows(database);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            EngineLog.Warning($"The saves could not be protected: {exception.Message}");
        }
    }

    private static void StoreAllRows(Database database) =>
        database.ReserializeAll(new DiraDazeziroRizazazivu(DataFormat.JSON));

    private void StartOver(IStorage storage)
    {
        // A player whose profile has been lost wants it back from a backup, and not to end up in the tutorial.
        if (storage.GetKeys().Any(key => IsRow(key) || IsOldRow(key)))
            throw new GameDatabaseAccessException(MissingProfile);
        DeleteAllUserData();
        Tables.Upsert<Indexes.Profile>(ProfileData.Factory.Default(Cash: 0, SelectedTruckIndex: 0));
    }

    private void DeleteAllUserData() =>
        Tables.Transact(transaction =>
        {
            transaction.Drop<Indexes.Profile>();
            transaction.Drop<Indexes.Trucks>();
            transaction.Drop<Indexes.Damage>();
            transaction.Drop<Indexes.Parts>();
            transaction.Drop<Indexes.Audio>();
            transaction.Drop<Indexes.General>();
            transaction.Drop<Indexes.Quality>();
            transaction.Drop<Indexes.Controls>();
            transaction.Drop<Indexes.Developer>();
            transaction.Drop<Indexes.Statistics>();
            transaction.Drop<Indexes.HighScores>();
        });

    private LiveObjects BuildLiveObjects(ProfileData record)
    {
        long id = record.ProfileID;
        Truck[] trucks = [.. GetTrucks(id)];
        // A part whose content is gone fails here, where the player can still be helped, and not in the garage.
        foreach (var part in trucks.SelectMany(truck => truck.AllParts()))
            _ = part.Info;
        var profile = new Profile(
            record,
            trucks,
            GetStatistics(id),
            GetHighScores(id),
            GetCareer(id, record.CurrentCareerID)
        );
        return new LiveObjects(
            profile,
            GetGeneralSettings(id),
            GetQualitySettings(id),
            GetAudioSettings(id),
            GetControlsSettings(id),
            GetDeveloperSettings(id)
        );
    }

    private Statistics GetStatistics(long profileID) =>
        new(
            GetFirstDataOrCreate<StatisticsData, Indexes.Statistics>(
                row => row.ProfileID == profileID,
                () => new() { ProfileID = profileID }
            )
        );

    private HighscoreData GetHighScores(long profileID) =>
        GetFirstDataOrCreate<HighscoreData, Indexes.HighScores>(
            row => row.ProfileID == profileID,
            () => new() { ProfileID = profileID }
        );

    private CareerData? GetCareer(long profileID, long careerId) =>
        Tables.FirstOrDefault<Indexes.Careers, CareerData>(row =>
            row.ProfileID == profileID && row.CareerID == careerId
        );

    private GeneralSettings GetGeneralSettings(long profileID) =>
        GeneralSettings.CreateFromData(
            GetFirstDataOrCreate<GeneralSettingsData, Indexes.General>(
                row => row.ProfileID == profileID,
                () => GeneralSettingsData.Factory.Default(profileID)
            )
        );

    private QualitySettings GetQualitySettings(long profileID) =>
        QualitySettings.CreateFromData(
            GetFirstDataOrCreate<QualitySettingsData, Indexes.Quality>(
                row => row.ProfileID == profileID,
                () =>
                {
                    var data = (QualitySettingsData)QualitySettings.QualityPresetAutomatic.Clone();
                    data.ProfileID = profileID;
                    data.ScreenResolution = default;
                    return data;
                }
            )
        );

    private AudioSettings GetAudioSettings(long profileID) =>
        AudioSettings.CrateFromData(
            GetFirstDataOrCreate<AudioSettingsData, Indexes.Audio>(
                row => row.ProfileID == profileID,
                () => new() { ProfileID = profileID }
            )
        );

    private ControlsSettings GetControlsSettings(long profileID) =>
        ControlsSettings.CreateFromData(
            GetFirstDataOrCreate<ControlsSettingsData, Indexes.Controls>(
                row => row.ProfileID == profileID,
                () => ControlsSettingsData.Factory.Default(profileID)
            )
        );

    private DeveloperSettings GetDeveloperSettings(long profileID) =>
        DeveloperSettings.CreateFromData(
            GetFirstDataOrCreate<DeveloperSettingsData, Indexes.Developer>(
                row => row.ProfileID == profileID,
                () => new() { ProfileID = profileID }
            )
        );

    private TData GetFirstDataOrCreate<TData, TIndex>(Func<TIndex, bool> predicate, Func<TData> activator)
        where TIndex : class, IIndex
        where TData : class, TIndex
    {
        if (Tables.FirstOrDefault<TIndex, TData>(predicate) is { } found)
            return found;
        Bug.Breadcrumb("Creating data entry", "Index type", typeof(TIndex).Name, "Data type", typeof(TData).Name);
        TData made = activator();
        newRows.Add(transaction => transaction.Upsert<TIndex>(made));
        return made;
    }

    private sealed record LiveObjects(
        Profile Profile,
        GeneralSettings General,
        QualitySettings Quality,
        AudioSettings Audio,
        ControlsSettings Controls,
        DeveloperSettings Developer
    );
}
