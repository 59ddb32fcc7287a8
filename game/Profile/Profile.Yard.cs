/*
 * Keeps the trucks for sale and decides which of them survive a refresh. Two arrays in the
 * profile's record run side by side by index: the data from which each truck is made, and its
 * chance to stay at the next refresh. RefreshStoreTrucks replaces both, and
 * GenerateStoreTrucksFromSeeds builds trucks from the first without storing them.
 */
using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Runtime.CompilerServices;
using System.Threading.Tasks;
using EngineLayer;
using JUXFramework;
using static JUXFramework.Debugging;

namespace FOZ;

// The trucks for sale, of which only the seeds are saved, and the times of all refreshes.
public partial class Profile
{
    /// <summary>
    /// Reading throws if the record holds no seed.
    /// </summary>
    public Seed TutorialTruckSeed
    {
        get => Present(profile.TutorialTruckSeed);
        set => profile.TutorialTruckSeed = value;
    }

    /// <summary>
    /// RefreshStoreTrucks does not touch this, so whoever calls it must also write the new time.
    /// </summary>
    public DateTime TruckRefreshTime
    {
        get => profile.LastTruckRefreshTime;
        set => profile.LastTruckRefreshTime = value;
    }
    public DateTime ItemRefreshTime
    {
        get => profile.LastItemRefreshTime;
        set => profile.LastItemRefreshTime = value;
    }
    public DateTime OfferRefreshTime
    {
        get => profile.LastOfferRefreshTime;
        set => profile.LastOfferRefreshTime = value;
    }
    public DateTime MysteryBoxRefreshTime
    {
        get => profile.LastMysteryBoxRefreshTime;
        set => profile.LastMysteryBoxRefreshTime = value;
    }

    /// <summary>The profile's own array.</summary>
    public TruckGeneratorData[] GetStoreTrucks() => Present(profile.CurrentStoreTruckGeneratorData);

    public TruckGeneratorData GetStoreTruck(int index) => GetStoreTrucks()[CheckStoreIndex(index)];

    /// <summary>
    /// Writes into the profile's array in place. The chance to persist at that index stays as it
    /// was, so the new truck takes over that of the old one.
    /// </summary>
    public void SetStoreTruck(int index, TruckGeneratorData data) => GetStoreTrucks()[CheckStoreIndex(index)] = data;

    /// <summary>
    /// Makes new trucks for the yard. Each old one may stay, which gets less likely every time it does.
    /// </summary>
    public void RefreshStoreTrucks()
    {
        var config = Config.Get<TruckGeneratorConfig>();
        // One seed drives both the new trucks and the draws that decide which old ones stay.
        var seed = Seed.Random();
        var oldTrucks = GetStoreTrucks();
        float[] oldChances = profile.CurrentStoreTruckPersistenceChances ?? [];
        var trucks = TruckGenerator.GetGeneratorDataFromConfig(missingPanels: true, generateColors: false, seed);
        float[] chances = [.. Enumerable.Repeat(config.TruckDefaultPersistenceRate, trucks.Length)];

        var random = new SeededRandom(seed.Value);
        for (int i = 0; i < Math.Min(oldTrucks.Length, trucks.Length); i++)
        {
            // A missing chance reads as 0, so the new truck takes the place. Past this check
            // oldChances[i] exists and can be indexed.
            if (random.NextDouble() >= oldChances.ElementAtOrDefault(i))
                continue;
            trucks[i] = oldTrucks[i];
            // With a default rate of 0.5 and a decrease of 0.2, say, a truck that keeps staying
            // goes to 0.3, 0.1 and then -0.1, and the next refresh is sure to replace it.
            chances[i] = oldChances[i] - config.TruckRefreshPersistenceDecrease;
            EngineLog.Note(
                string.Format(
                    CultureInfo.InvariantCulture,
                    "[{0}] Truck Index {1} persisted after refresh. Current persistence chance: {2}, Old Persistence Chance: {3}",
                    GetDebugInfo(),
                    i,
                    chances[i],
                    oldChances[i]
                )
            );
        }
        // Replaced together, because an index must mean the same truck in both arrays.
        profile.CurrentStoreTruckGeneratorData = trucks;
        profile.CurrentStoreTruckPersistenceChances = chances;
    }

    /// <summary>Makes the trucks in parallel, and waits for them. The place of one that fails stays empty.</summary>
    public Truck?[] GenerateStoreTrucksFromSeeds()
    {
        var records = GetStoreTrucks();
        Bug.Breadcrumb("Generating Store Trucks", "Truck Generator Data", records.ToArrayString());
        EngineLog.Note("### Dummy Log | Preventing long post-threading pause");
        if (records.Length == 0)
        {
            Bug.Breadcrumb("missing_truck_gen_data", new Dictionary<string, object?>(), Bug.BreadcrumbType.Error);
            return [];
        }

        var watch = Stopwatch.StartNew();
        var trucks = new Truck?[records.Length];
        // Each pass writes only its own index, so the array needs no lock and keeps the order of
        // the records. CreateTruck runs on several threads at once, so a change to it must not
        // rely on unguarded shared state.
        Parallel.For(0, records.Length, i =>
        {
            // Caught inside the pass, since an exception that escaped would make Parallel.For
            // throw and lose the other trucks too.
            try
            {
                trucks[i] = TruckGenerator.CreateTruck(records[i]);
            }
            catch (Exception exception)
            {
                EngineLog.Error(exception.ToString());
            }
        });
        EngineLog.Note(
            string.Create(
                CultureInfo.InvariantCulture,
                $"Generated {trucks.Length} trucks in {watch.Elapsed.TotalMilliseconds}ms"
            )
        );
        return trucks;
    }

    /// <summary>
    /// Returns the index so that the check can sit inside the indexer. Five trucks give a bound of
    /// 4; none give -1, so that even index 0 throws. The compiler fills in the caller's name for
    /// the message.
    /// </summary>
    private int CheckStoreIndex(int index, [CallerMemberName] string operation = "")
    {
        int bound = GetStoreTrucks().Length - 1;
        return index <= bound
            ? index
            : throw new ArgumentException(
                $"[{GetDebugInfo(operation)}] Trying to {operation} with index of {index} but the Upperbound of store trucks is {bound}"
            );
    }
}
