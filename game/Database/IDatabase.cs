using System.Collections.Generic;
using System.Threading.Tasks;
using JUXFramework;

namespace FOZ;

/// <summary>
/// The player's saves. Each save or delete is one transaction that has reached the disk when it returns, or has thrown
/// and changed nothing. Modes, phases and the store get a <see cref="ForgivingDatabase"/>, which logs that error and
/// returns. All but those of settings and decals write the profile too, so that what was paid and what it bought are
/// stored together: change the profile first, then make one call. The first save that works after one that failed
/// stores all that has changed since. For the main thread.
/// </summary>
public interface IDatabase
{
    // Each load replaces these six.
    AudioSettings AudioSettings { get; }
    ControlsSettings ControlsSettings { get; }
    DeveloperSettings DeveloperSettings { get; }
    GeneralSettings GeneralSettings { get; }
    Profile Profile { get; }
    QualitySettings QualitySettings { get; }

    /// <summary>Loads everything again and shows nothing to the player.</summary>
    /// <returns>False when that failed, or when there was no profile and a new one has been made.</returns>
    Task<bool> LoadSingleAttempt(IStorage storage);
    void Close();

    /// <summary>Deletes a truck with its parts, their damage and its decals.</summary>
    void Delete(Truck truck);
    void DeleteCareers();
    int GetProfileCount();

    /// <summary>Builds a new truck from the saved rows. The player's own trucks are in <see cref="Profile"/>.</summary>
    Truck GetTruck(long truckID, long profileID);

    /// <summary>Builds new trucks each time that it is enumerated.</summary>
    IEnumerable<Truck> GetTrucks(long profileID);

    void Save(CareerData career);
    void SaveAudioSettings();
    void SaveControlsSettings();
    void SaveDeveloperSettings();
    void SaveGeneralSettings();
    void SaveHighscoresAndStatistics();
    void SaveParts(PartData[] parts);
    void SavePart(PartData part);
    void SaveProfile();

    /// <summary>Saves settings, which are the <see cref="QualitySettings"/> from now on.</summary>
    void SaveQualitySettings(QualitySettings settings);
    void SaveStatistics();

    /// <summary>Saves a truck with its parts and their damage, but not its decals.</summary>
    void SaveTruck(Truck truck);
    void SaveTruckDecals(Truck truck);

    /// <summary>
    /// Saves what the disk lacks: what an earlier save could not store, on a full disk for instance, what was driven
    /// since the last save, and rows that somebody has deleted meanwhile. Never throws.
    /// </summary>
    /// <returns>Whether the disk has everything now.</returns>
    bool TryCatchUp();

    /// <summary>Does the same as <see cref="TryCatchUp"/>, but waits for programs that hold a file.</summary>
    Task<bool> WaitUntilSaved();

    /// <summary>
    /// The reason why the last attempt of these two methods failed, to tell the player. Null if it didn't, or if the
    /// disk may be full.
    /// </summary>
    LanguageKey? WhyUnsaved { get; }
}
