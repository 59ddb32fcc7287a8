using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// What the saves have lost since they were last written: files that were deleted, cut short or damaged. The player is
// told, and decides.
public partial class GameDatabase
{
    private static readonly Type[] settingsTables =
    [
        typeof(Indexes.Audio),
        typeof(Indexes.General),
        typeof(Indexes.Quality),
        typeof(Indexes.Controls),
        typeof(Indexes.Developer),
    ];

    private static readonly Type[] tablesMadeAnew = [typeof(Indexes.Parts), typeof(Indexes.Damage), .. settingsTables];

    // Each player has one row of these, made at the first start.
    private static readonly Type[] tablesOfOneRow = [typeof(Indexes.HighScores), typeof(Indexes.Statistics)];

    private static readonly Type[] allTables =
    [
        typeof(Indexes.Profile),
        typeof(Indexes.Trucks),
        typeof(Indexes.Parts),
        typeof(Indexes.Damage),
        typeof(Indexes.Decals),
        typeof(Indexes.Careers),
        .. tablesOfOneRow,
        .. settingsTables,
    ];

    private bool hasMendedLosses; // in the last load

    /// <summary>
    /// Mends what is missing. The volume of the music, a dent, or a part that is replaced is not worth a question: the
    /// player is only told. Whether to go on without the rest is for the player to decide.
    /// </summary>
    /// <param name="lost">Keys of rows that are gone or can't be read.</param>
    /// <exception cref="LossException">The player has not been asked yet.</exception>
    private void MendLosses(IStorage storage, IReadOnlyCollection<StorageKey> lost, bool isAccepted)
    {
        if (lost.FirstOrDefault(key => key.HasPrefix(KeyOf(typeof(Indexes.Profile)))) is { } lostProfile)
        {
            string cause = DescribeUnreadable(storage);
            throw new GameDatabaseAccessException(
                cause.Length > 0 ? cause : $"The saved profile '{lostProfile}' is damaged or missing."
            );
        }
        var profile = FirstProfile() ?? throw new GameDatabaseAccessException(MissingProfile);

        HashSet<Type> tables = [.. allTables.Where(table => lost.Any(key => key.HasPrefix(KeyOf(table))))];
        if (HasSlotWithoutTruck(profile))
            tables.Add(typeof(Indexes.Trucks));
        if (TrucksWithoutSlot(profile).Length > 0)
            tables.Add(typeof(Indexes.Profile));
        if (AreAllOfOthers<Indexes.HighScores>(row => row.ProfileID == profile.ProfileID))
            tables.Add(typeof(Indexes.HighScores));
        if (AreAllOfOthers<Indexes.Statistics>(row => row.ProfileID == profile.ProfileID))
            tables.Add(typeof(Indexes.Statistics));
        bool lacksParts = FindMissingParts().Count > 0;
        if (!Tables.KnowsItsRows)
        {
            tables.UnionWith(tablesOfOneRow.Where(table => !storage.GetKeys(KeyOf(table)).Any()));
            if (lacksParts)
                tables.Add(typeof(Indexes.Parts));
        }
        if (tables.Count == 0 && !lacksParts)
            return;

        HashSet<Type> missed = [.. tables.Except(tablesMadeAnew)];
        // A failing disk seldom damages a single part, so the player had better see the backups.
        if (lost.Any(key => key.HasPrefix(KeyOf(typeof(Indexes.Parts))) && storage.Exists(key)))
            missed.Add(typeof(Indexes.Parts));
        if (missed.Count > 0 && !isAccepted)
            throw new LossException(tables, DescribeUnreadable(storage));
        if (TruckRows.Length > 0 && PartRows.Length == 0)
            throw new GameDatabaseAccessException("The saved trucks have lost all their parts.");

        SaveShelf.PutUnreadableAside(storage);
        bool areKept = SaveShelf.SetAside(
            storage,
            "Part of the saves is damaged or missing.",
            isNeeded: missed.Count > 0
        );
        hasMendedLosses = true;
        Tables.Forget(lost);
        RepairTruckSlotsMissingTrucks();
        GiveSlotsToTrucks(FirstProfile()!);
        ForgetThingsWithoutOwner();
        RepairMissingTruckParts();
        if (tables.Contains(typeof(Indexes.Trucks)))
            AddMinCashIfNoTrucks();
        if (!isAccepted && tables.Count > 0)
            AsyncErrorHandling.WrapErrors(TellWhatIsAnew(tables, areKept));
    }

    /// <summary>
    /// The player's trucks that are missing in the profile, because it is older than they are, as a synchroniser may
    /// have left it.
    /// </summary>
    private TruckData[] TrucksWithoutSlot(ProfileData profile)
    {
        return Array.FindAll(TruckRows, truck =>
            truck.ProfileID == profile.ProfileID && !HasSlot(truck) && Tables.IsListed<Indexes.Trucks>(truck)
        );

        bool HasSlot(TruckData truck) => profile.TruckSlots?.Any(slot => slot?.TruckID == truck.TruckID) == true;
    }

    // The player must have had a garage with enough room for them, or could not have bought them.
    private void GiveSlotsToTrucks(ProfileData profile)
    {
        TruckData[] trucks = TrucksWithoutSlot(profile);
        if (trucks.Length == 0)
            return;
        TruckSlotData?[] slots =
        [
            .. profile.TruckSlots!.Where(slot => slot is not null),
            .. trucks.Select(truck => new TruckSlotData { TruckID = truck.TruckID }),
        ];
        if (profile.Garage!.Info.AvailableSpaces < slots.Length)
        {
            GarageData[] garages = [.. DataInfo.ByType<GarageData>().OrderBy(garage => garage.Info.AvailableSpaces)];
            profile.Garage = Array.Find(garages, garage => garage.Info.AvailableSpaces >= slots.Length) ?? garages[^1];
        }
        Array.Resize(ref slots, profile.Garage.Info.AvailableSpaces);
        profile.TruckSlots = slots;
        Tables.Upsert<Indexes.Profile>(profile);
    }

    private bool AreAllOfOthers<T>(Func<T, bool> isThePlayers)
        where T : class, IIndex => Tables.Count<T>() > 0 && Tables.FirstOrDefault(isThePlayers) is null;

    private async Task TellWhatIsAnew(IEnumerable<Type> tables, bool areOldOnesKept = true)
    {
        var message = areOldOnesKept
            ? new LanguageKey("database_loss_mended", NameThings(tables))
            : new LanguageKey("database_loss_not_kept", NameThings(tables), SaveShelf.Folder);
        if (areOldOnesKept && FirstProfile() is { } profile && await Backups.HasBackupOf(profile.ProfileID))
            message = new LanguageKey("database_loss_in_backups", message);
        await RemoteStorage.Tell(message, "menu_ok");
    }

    internal static bool IsTable(StorageKey folder) => Array.Exists(allTables, table => table.FullName == folder.Name);

    /// <returns>Which file can't be read and why, in the system's own words. Empty if all can.</returns>
    private static string DescribeUnreadable(IStorage storage)
    {
        var unreadable = storage.GetUnreadableKeys(_ => true).Concat(storage.GetClosedFolders().Where(IsTable));
        if (unreadable.FirstOrDefault() is not { } key)
            return "";
        try
        {
            storage.Read(key);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            return exception.Message;
        }
        return IOPath.Combine(Folders.Saves, key.ToString());
    }

    /// <summary>What the rows of these tables are called in the game, in the player's language.</summary>
    private static string NameThings(IEnumerable<Type> tables) =>
        string.Join(
            Language.GetRawTranslation("list_separator"),
            tables
                .Select(table =>
                    settingsTables.Contains(table) ? "lost_options" : "lost_" + table.Name.ToLowerInvariant()
                )
                .Distinct()
                .Select(Language.GetRawTranslation)
        );

    private static StorageKey KeyOf(Type table) => new(table.FullName);

    /// <summary>
    /// Thrown when part of the saves is gone. The game can go on without it, but the player may rather want a backup.
    /// </summary>
    /// <param name="tables">Which of them have lost rows.</param>
    /// <param name="cause">Which file can't be read and why, if there is one.</param>
    internal sealed class LossException(IEnumerable<Type> tables, string cause)
        : GameDatabaseAccessException(
            $"Damaged or missing: {string.Join(", ", tables.Select(table => table.FullName))}."
        )
    {
        public string Things { get; } = NameThings(tables);
        public string Cause => cause;
    }
}
