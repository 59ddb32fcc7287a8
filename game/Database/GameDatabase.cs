/*
 * Turns the live profile, trucks, careers and settings into table rows, and builds trucks back
 * from those rows. Public saves hand a function to Transact, either directly or through
 * TransactWithProfile, which adds the profile row to the same transaction and can skip a retired
 * object. Where a record needs the id of the current profile or truck, that id is stamped on it
 * before Upsert looks for its row, because the lookup reads it. Rows are read through Tables,
 * which throws as long as there is no database.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;
using JUXFramework.Databases.Saveable;

namespace FOZ;

/// <summary>The player's saves as rows of thirteen tables, and the live objects that are built from them.</summary>
public partial class GameDatabase : IDatabase
{
    private const string NotLoaded = "The saves are not loaded.";

    private static readonly Color logColor = new(1f, 0f, 1f);

    // Trucks, parts and the career of earlier loads. The mode that a restore ends still has them, and would save them
    // over the restored ones.
    private readonly HashSet<object> retired = new(ReferenceEqualityComparer.Instance);
    private Database? database; // none after a load that failed
    private bool isLoaded; // the live objects are those of the database
    private bool isLoadingAgain; // other saves are being loaded than those that the game is played with

    public GameDatabase()
    {
        // Removes the attachment before adding it, so that constructing this class again doesn't
        // register it a second time. Close takes it away.
        AttachToReports();
        TruckGenerator.Initialize();
    }

    public Profile Profile { get; private set; } = null!;
    public GeneralSettings GeneralSettings { get; private set; } = null!;
    public QualitySettings QualitySettings { get; private set; } = null!;
    public AudioSettings AudioSettings { get; private set; } = null!;
    public ControlsSettings ControlsSettings { get; private set; } = null!;
    public DeveloperSettings DeveloperSettings { get; private set; } = null!;

    private Database Tables => database ?? throw new GameDatabaseAccessException(NotLoaded);

    public void Close()
    {
        // Uses the field instead of Tables, so closing works even when no database was ever
        // loaded.
        database?.Close();
        Bug.RemoveAttachment(GetDatabaseFolderAttachment);
    }

    public int GetProfileCount() => Tables.Count<Indexes.Profile>();

    /// <summary>
    /// Both ids must match: a truck that belongs to another profile counts as not found, and the
    /// call throws.
    /// </summary>
    public Truck GetTruck(long truckID, long profileID) =>
        GetTruck(
            Tables.FirstOrDefault<Indexes.Trucks, TruckData>(row =>
                row.TruckID == truckID && row.ProfileID == profileID
            )
                ?? throw new GameDatabaseAccessException(
                    $"Unable to find a truck id:{truckID} for profile id:{Profile.ProfileID}."
                )
        );

    public IEnumerable<Truck> GetTrucks(long profileID) =>
        Tables.Select<Indexes.Trucks, TruckData>(row => row.ProfileID == profileID).Select(GetTruck);

    public void SaveProfile() => Transact(SaveProfileInternal);

    public void SaveTruck(Truck truck) =>
        TransactWithProfile(truck, transaction => SaveTruckInternal(truck, transaction));

    public void SavePart(PartData part)
    {
        // This line is logged even for a retired part, which the next call then skips.
        Log($"====> Saving Part: {Describe(part)}");
        TransactWithProfile(part, transaction => UpsertParts([part], transaction));
    }

    public void SaveParts(PartData[] parts)
    {
        Log($"====> Saving Parts: {parts.ToArrayString(Describe)}");
        // Retired parts are dropped one by one, so the rest are still saved. The profile is
        // written even if none remain. TruckID is not set here, unlike in SaveTruckParts, so each
        // part must already carry the right one.
        TransactWithProfile(transaction => UpsertParts([.. parts.Where(part => !retired.Contains(part))], transaction));
    }

    public void SaveTruckDecals(Truck truck)
    {
        if (!retired.Contains(truck))
            Transact(transaction => SaveDecalsInternal(truck, transaction));
    }

    public void Delete(Truck truck)
    {
        // The truck is in this collection while the transaction runs. It is emptied only after the
        // transaction returns, so the truck stays in it when that throws.
        sold.Add(truck);
        TransactWithProfile(truck, transaction => DeleteTruck(truck, transaction));
        sold.Clear();
    }

    public void SaveStatistics() => TransactWithProfile(SaveStatisticsInternal);

    public void SaveHighscoresAndStatistics()
    {
        Log("====> Saving Highscores + Statistics");
        // The career and the truck are optional: without a current career or a selected truck,
        // only the other rows are written.
        TransactWithProfile(transaction =>
        {
            SaveHighscoresInternal(transaction);
            SaveStatisticsInternal(transaction);
            if (Profile.CurrentCareer is { } career)
                SaveCareerInternal(career, transaction); // the event may have been part of it
            if (Profile.Trucks.Selected is { } truck)
                SaveTruckInternal(truck, transaction); // it was driven in the event, and has worn
        });
    }

    public void Save(CareerData career)
    {
        Log($"====> Saving Career {career.CareerID}");
        TransactWithProfile(career, transaction => SaveCareerInternal(career, transaction));
    }

    public void DeleteCareers()
    {
        // Without career rows no transaction is started, and so the profile isn't written either.
        if (Tables.FirstOrDefault<Indexes.Careers>(IsThePlayers) is null)
            return;
        TransactWithProfile(transaction => DeleteWhere<Indexes.Careers>(IsThePlayers, transaction));

        bool IsThePlayers(Indexes.Careers row) => row.ProfileID == Profile.ProfileID;
    }

    public void SaveGeneralSettings() => SaveSettings<Indexes.General>("GeneralSettings", RecordOf(GeneralSettings));

    public void SaveAudioSettings() => SaveSettings<Indexes.Audio>("AudioSettings", RecordOf(AudioSettings));

    public void SaveControlsSettings() => SaveSettings<Indexes.Controls>("ControlSettings", RecordOf(ControlsSettings));

    public void SaveDeveloperSettings() =>
        SaveSettings<Indexes.Developer>("DeveloperSettings", RecordOf(DeveloperSettings));

    public void SaveQualitySettings(QualitySettings settings)
    {
        Log("====> Saving QualitySettings");
        // Must come before Transact, because SaveQualityInternal reads the property and not the
        // parameter. The new settings stay in use even when the transaction throws.
        QualitySettings = settings;
        Transact(SaveQualityInternal);
    }

    /// <summary>
    /// Takes the first record that the object yields. First throws if it yields none.
    /// </summary>
    private static T RecordOf<T>(ISaveable<T> saveable)
        where T : IIndex => saveable.GetData().First();

    private static string Describe(PartData part) => $"{PartData.PartTypeName(part.GetType())} ({part.Info.Id})";

    private static void Log(string line) => EngineLog.Note(line.Colorize(logColor));

    private Truck GetTruck(TruckData data)
    {
        GetPartsAndDamageByID(data.TruckID, out var parts, out var damage);
        GetDecalsByID(data.TruckID, out var decals);
        return new Truck(data, parts, damage, decals);
    }

    private void GetPartsAndDamageByID(long truckID, out PartData[] parts, out IEnumerable<MudDamageReplayData> damage)
    {
        // Parts come first, because damage rows are found by part and not by truck: with parts 7
        // and 9, the damage rows whose PartID is 7 or 9 are taken. Those that are no
        // MudDamageReplayData are left out.
        parts = [.. Tables.Select<Indexes.Parts, PartData>(row => row.TruckID == truckID)];
        HashSet<long> partIDs = [.. parts.Select(part => part.PartID)];
        damage = Tables.Select<Indexes.Damage>(row => partIDs.Contains(row.PartID)).OfType<MudDamageReplayData>();
    }

    /// <summary>
    /// A truck without a decal row gets a new collection that carries its id, so the caller never
    /// receives null.
    /// </summary>
    private void GetDecalsByID(long truckID, out DecalCollectionData decals) =>
        decals = Tables.FirstOrDefault<Indexes.Decals, DecalCollectionData>(row => row.TruckID == truckID)
            ?? new DecalCollectionData(truckID);

    private void TransactWithProfile(Action<Database.ITransaction> record) =>
        Transact(transaction =>
        {
            record(transaction);
            SaveProfileInternal(transaction);
        });

    private void TransactWithProfile(object subject, Action<Database.ITransaction> record)
    {
        // Nothing is written for a retired object, not even the profile, and the caller isn't
        // told. The set compares by reference, so another object with the same ids is still saved.
        if (!retired.Contains(subject))
            TransactWithProfile(record);
    }

    private void SaveSettings<TIndex>(string name, TIndex record)
        where TIndex : IIndex
    {
        Log("====> Saving " + name);
        // The record goes in with the number it already has. There is no lookup by identity as in
        // Upsert below.
        Transact(transaction => transaction.Upsert(record));
    }

    private void SaveProfileInternal(Database.ITransaction transaction) =>
        transaction.Upsert<Indexes.Profile>(RecordOf(Profile));

    private void SaveStatisticsInternal(Database.ITransaction transaction)
    {
        var record = RecordOf(Profile.Statistics);
        // The profile id is what Upsert searches by, so it has to be current before the call, or
        // the row of another profile could be matched.
        record.ProfileID = Profile.ProfileID;
        Upsert<Indexes.Statistics>([record], row => row.ProfileID, transaction);
    }

    private void SaveHighscoresInternal(Database.ITransaction transaction)
    {
        Profile.HighScores.ProfileID = Profile.ProfileID;
        Upsert<Indexes.HighScores>([Profile.HighScores], row => row.ProfileID, transaction);
    }

    private void SaveQualityInternal(Database.ITransaction transaction)
    {
        var record = RecordOf(QualitySettings);
        record.ProfileID = Profile.ProfileID;
        Upsert<Indexes.Quality>([record], row => row.ProfileID, transaction);
    }

    private void SaveCareerInternal(CareerData career, Database.ITransaction transaction)
    {
        career.ProfileID = Profile.ProfileID;
        Upsert<Indexes.Careers>([career], row => row.CareerID, transaction);
    }

    private void SaveDecalsInternal(Truck truck, Database.ITransaction transaction)
    {
        // Missing decals throw inside the transaction function, before anything has been upserted.
        var decals = truck.DecalData ?? throw new InvalidNullObjectStateException(nameof(truck.DecalData));
        decals.TruckID = truck.TruckID;
        Upsert<Indexes.Decals>([decals], row => row.TruckID, transaction);
    }

    private void SaveTruckInternal(Truck truck, Database.ITransaction transaction)
    {
        // Damage goes before parts, because SavedPartIDs reaches damage through the part rows, and
        // SaveTruckParts deletes those of lost parts. The other way round, the damage of a lost
        // part could no longer be found.
        SaveTruckData(truck, transaction);
        SaveTruckDamage(truck, transaction);
        SaveTruckParts(truck, transaction);
    }

    private void DeleteTruck(Truck truck, Database.ITransaction transaction)
    {
        // Damage first here too: its rows are found through the part rows that the next call
        // deletes.
        DeleteTruckDamage(truck, transaction);
        DeleteTruckParts(truck, transaction);
        DeleteTruckData(truck, transaction);
        DeleteWhere<Indexes.Decals>(row => row.TruckID == truck.TruckID, transaction);
    }

    private void SaveTruckData(Truck truck, Database.ITransaction transaction)
    {
        truck.ProfileID = Profile.ProfileID;
        Upsert<Indexes.Trucks>([RecordOf<TruckData>(truck)], row => row.TruckID, transaction);
    }

    // The rows of parts that the truck has lost are deleted, or those parts would be back at the next start.
    private void SaveTruckParts(Truck truck, Database.ITransaction transaction)
    {
        PartData[] parts = [.. truck.GetData<PartData>()];
        // TruckID is part of the identity that UpsertParts compares. A part that came from another
        // truck therefore needs its new id first.
        foreach (var part in parts)
            part.TruckID = truck.TruckID;
        HashSet<int> kept = UpsertParts(parts, transaction);
        // If rows 11, 12 and 13 belong to the truck and its parts were stored in 11 and 13, only
        // row 12 is deleted.
        DeleteWhere<Indexes.Parts>(row => row.TruckID == truck.TruckID && !kept.Contains(row.AutoId), transaction);
    }

    private void SaveTruckDamage(Truck truck, Database.ITransaction transaction)
    {
        HashSet<int> kept = Upsert<Indexes.Damage>(
            [.. truck.GetData<DamageReplayData>().Where(replay => replay is not null)],
            row => row.PartID,
            transaction
        );
        // These ids still include parts that the truck has lost, so their damage rows are deleted
        // along with outdated rows of parts it kept.
        HashSet<long> partIDs = SavedPartIDs(truck);
        DeleteWhere<Indexes.Damage>(row => partIDs.Contains(row.PartID) && !kept.Contains(row.AutoId), transaction);
    }

    private void DeleteTruckData(Truck truck, Database.ITransaction transaction) =>
        DeleteWhere<Indexes.Trucks>(row => row.TruckID == truck.TruckID, transaction);

    private void DeleteTruckParts(Truck truck, Database.ITransaction transaction) =>
        DeleteWhere<Indexes.Parts>(row => row.TruckID == truck.TruckID, transaction);

    private void DeleteTruckDamage(Truck truck, Database.ITransaction transaction)
    {
        HashSet<long> partIDs = SavedPartIDs(truck);
        DeleteWhere<Indexes.Damage>(row => partIDs.Contains(row.PartID), transaction);
    }

    /// <summary>
    /// Reads the saved rows and not the live truck, whose part list no longer names what was
    /// removed since the last save.
    /// </summary>
    private HashSet<long> SavedPartIDs(Truck truck) =>
        [.. Tables.Select<Indexes.Parts>(row => row.TruckID == truck.TruckID).Select(row => row.PartID)];

    private HashSet<int> UpsertParts(PartData[] parts, Database.ITransaction transaction) =>
        Upsert<Indexes.Parts>(
            parts,
            row => (row.TruckID, row.PartID, row.GetType(), ((PartData)row).InfoID),
            transaction
        );

    /// <summary>
    /// Stores each record in the row that holds the same thing, or in a new one. The number that a record brings is not
    /// trusted: copies inherit it, and that of a deleted row is given out again, so it may be somebody else's row.
    /// </summary>
    /// <returns>The numbers of the rows.</returns>
    private HashSet<int> Upsert<TIndex>(
        TIndex[] records,
        Func<TIndex, object> identityOf,
        Database.ITransaction transaction
    )
        where TIndex : class, IIndex
    {
        var numbers = new Dictionary<object, int>();
        foreach (var row in Tables.Select<TIndex>())
            numbers.TryAdd(identityOf(row), row.AutoId);
        foreach (var record in records)
            record.AutoId = numbers.GetValueOrDefault(identityOf(record));
        transaction.Upsert(records);
        // Read only after the upsert, because until then new records still have the number 0.
        return [.. records.Select(record => record.AutoId)];
    }

    /// <summary>
    /// The predicate runs over the rows in Tables, and the matches are deleted by number.
    /// </summary>
    private void DeleteWhere<TIndex>(Func<TIndex, bool> predicate, Database.ITransaction transaction)
        where TIndex : class, IIndex => transaction.Delete<TIndex>(Tables.Select(predicate).Select(row => row.AutoId));

    public class GameDatabaseAccessException(string message) : Exception(message);
}
