using System;
using JUXFramework;
using Newtonsoft.Json;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.SelfTest;

/// <summary>
/// Puts off deliveries. New trucks and crates come at fixed times of day, which must be far away whenever a journey begins.
/// </summary>
public static class Deliveries
{
    /// <summary>Moves them to half a day from now, for a game that starts with this folder.</summary>
    public static void PutOff(string dataFolder)
    {
        TimeSpan[] times = [DateTime.UtcNow.AddHours(12).TimeOfDay];
        Directory.CreateDirectory(dataFolder);
        File.WriteAllText(
            IOPath.Combine(dataFolder, FirebaseServerPrefs.FileName),
            JsonConvert.SerializeObject(new { event_truck_refresh = times, event_crate_drops = times })
        );
    }
}
