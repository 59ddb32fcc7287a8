/*
 * Stands in for the registered database and passes each call on to it, keeping no state of its
 * own. Calls that delete or save go through Try, which swallows disk failures, so they return
 * normally even when nothing was written. Loading, reading, closing and catching up are passed on
 * directly, and their exceptions reach the caller.
 */
using System;
using System.Collections.Generic;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using JUXFramework.IoC;

namespace FOZ;

/// <summary>
/// The saves as modes, phases and the store use them. A full disk must not leave a sale or an event half ended, so its
/// error is logged here and the game goes on: the database has told the player, and catches up with the next save that
/// works.
/// </summary>
internal sealed class ForgivingDatabase : IDatabase
{
    public static readonly IDatabase Instance = new ForgivingDatabase();

    public AudioSettings AudioSettings => Saves.AudioSettings;
    public ControlsSettings ControlsSettings => Saves.ControlsSettings;
    public DeveloperSettings DeveloperSettings => Saves.DeveloperSettings;
    public GeneralSettings GeneralSettings => Saves.GeneralSettings;
    public Profile Profile => Saves.Profile;
    public QualitySettings QualitySettings => Saves.QualitySettings;
    public LanguageKey? WhyUnsaved => Saves.WhyUnsaved;

    /// <summary>
    /// Looked up anew at each use, so a database registered later is picked up. This class must not
    /// itself be registered as IDatabase, or each call would end in endless recursion.
    /// </summary>
    private static IDatabase Saves => Context.Current.Get<IDatabase>();

    public Task<bool> LoadSingleAttempt(IStorage storage) => Saves.LoadSingleAttempt(storage);

    public void Close() => Saves.Close();

    public int GetProfileCount() => Saves.GetProfileCount();

    public Truck GetTruck(long truckID, long profileID) => Saves.GetTruck(truckID, profileID);

    public IEnumerable<Truck> GetTrucks(long profileID) => Saves.GetTrucks(profileID);

    /// <summary>
    /// Needs no Try, as GameDatabase reports a failure here as false. After a save, this or
    /// WaitUntilSaved tells whether the disk is up to date.
    /// </summary>
    public bool TryCatchUp() => Saves.TryCatchUp();

    public Task<bool> WaitUntilSaved() => Saves.WaitUntilSaved();

    public void Delete(Truck truck) => Try(() => Saves.Delete(truck));

    public void DeleteCareers() => Try(Saves.DeleteCareers);

    public void Save(CareerData career) => Try(() => Saves.Save(career));

    public void SaveAudioSettings() => Try(Saves.SaveAudioSettings);

    public void SaveControlsSettings() => Try(Saves.SaveControlsSettings);

    public void SaveDeveloperSettings() => Try(Saves.SaveDeveloperSettings);

    public void SaveGeneralSettings() => Try(Saves.SaveGeneralSettings);

    public void SaveHighscoresAndStatistics() => Try(Saves.SaveHighscoresAndStatistics);

    public void SaveParts(PartData[] parts) => Try(() => Saves.SaveParts(parts));

    public void SavePart(PartData part) => Try(() => Saves.SavePart(part));

    public void SaveProfile() => Try(Saves.SaveProfile);

    public void SaveQualitySettings(QualitySettings settings) => Try(() => Saves.SaveQualitySettings(settings));

    public void SaveStatistics() => Try(Saves.SaveStatistics);

    public void SaveTruck(Truck truck) => Try(() => Saves.SaveTruck(truck));

    public void SaveTruckDecals(Truck truck) => Try(() => Saves.SaveTruckDecals(truck));

    /// <summary>
    /// What Disk.IsFailure does not recognise still reaches the caller, so errors in the program
    /// are not hidden.
    /// </summary>
    private static void Try(Action save)
    {
        try
        {
            save();
        }
        catch (HeldFileException exception)
        {
            // The message is enough: GameDatabase.Transact has already started CatchUpLater, which
            // tries again until the file is free.
            EngineLog.Warning(exception.Message);
        }
        catch (Exception exception) when (Disk.IsFailure(exception))
        {
            // GameDatabase has set isBehind by now, so its next transaction first writes all live
            // objects, this change among them.
            EngineLog.Exception(exception);
        }
    }
}
