using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>What can be told about the game in some saves without loading all of it.</summary>
/// <param name="Counts">Totals of what the player has ever done. None of them falls while the game is played.</param>
internal sealed record SavedGame(long ProfileID, float[] Counts, BackupTrail Trail)
{
    public SavedGame(long profileID, Statistics statistics, BackupTrail trail)
        : this(
            profileID,
            [
                statistics.TotalPlaySessions,
                statistics.TotalCashSpent,
                statistics.TotalDistanceTravelled,
                statistics.TotalDragsCompleted,
                statistics.TrucksSold,
            ],
            trail
        ) { }

    /// <returns>Null when no profile can be read, as in the saves of earlier versions.</returns>
    public static SavedGame? In(Dictionary<StorageKey, byte[]> saves)
    {
        var storage = new MemoryStorage();
        storage.Restore(saves);
        var database = new Database(storage, new DiraDazeziroRizazazivu(DataFormat.JSON));
        database.LoadWhatIsLeft(typeof(Indexes.Profile), typeof(Indexes.Statistics));
        return database.FirstOrDefault<Indexes.Profile>() is { } profile
            ? new SavedGame(
                profile.ProfileID,
                new Statistics(database.FirstOrDefault<Indexes.Statistics, StatisticsData>() ?? new StatisticsData()),
                BackupTrail.In(saves)
            )
            : null;
    }

    /// <summary>
    /// Whether the other is a later state of this game. After going back to a backup it isn't, however much was done
    /// since.
    /// </summary>
    public bool IsContinuedBy(SavedGame other) =>
        other.ProfileID == ProfileID
        && Counts.Zip(other.Counts).All(pair => pair.First <= pair.Second)
        && (Trail.LastMark is not { } last || other.Trail.Has(last));
}
