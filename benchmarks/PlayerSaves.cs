/*
 * Times saving one truck and loading a whole profile. Both start from FillGarage, which gives a
 * profile ten generated trucks with dented panels and saves each. Saving is timed once in memory
 * and once on disk, reported as one figure with the disk's time beside it; loading reads back from
 * the disk. Everything runs in an engine of its own, whose frames Load turns while it waits.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Content;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>The saves of a player with a full garage of worn and dented trucks.</summary>
internal static class PlayerSaves
{
    private const int Trucks = 10,
        HitsOfAPanel = 30;

    // Without a disk, only our own work is left; the other figure includes the disk.
    public static IEnumerable<Figure> RunSaveTruck() =>
        Measure.InEngine<Figure[]>(() =>
        {
            GameStartUp.Run();
            return
            [
                new Figure("save-truck", SaveTruck(new MemoryStorage()) * 1000, "ms")
                {
                    Budget = 5,
                    Other = SaveTruck(OnDisk()) * 1000,
                },
            ];
        });

    public static IEnumerable<Figure> RunProfileLoad() =>
        Measure.InEngine<Figure[]>(() =>
        {
            GameStartUp.Run();
            // Writes the profile first; each timed run then opens the storage again and reads it
            // from there.
            FillGarage(OnDisk());
            return [new Figure("profile-load", Measure.Best(() => Load(OnDisk())) * 1000, "ms") { Budget = 300 }];
        });

    private static IStorage OnDisk() => Platform.Current.GetLocalStorage();

    private static double SaveTruck(IStorage storage)
    {
        var database = FillGarage(storage);
        var truck = database.Profile.Trucks.Selected!;
        return Measure.Best(() =>
        {
            // Each run saves a truck that differs a little from the one saved before.
            truck.Block!.Wear += 0.001f;
            database.SaveTruck(truck);
        });
    }

    private static GameDatabase FillGarage(IStorage storage)
    {
        var database = Load(storage);
        // Takes the first garage with room for all ten trucks, and throws if there is none. It
        // must come before the trucks are added.
        database.Profile.UpgradeGarage(
            DataInfo.ByType<GarageData>().First(garage => garage.Info.AvailableSpaces >= Trucks)
        );
        for (int i = 0; i < Trucks; i++)
        {
            var truck = TruckGenerator.CreateTruck(
                new Seed(i),
                20_000,
                60_000,
                stage: 1,
                missingPanels: false,
                generateColors: true
            );
            // Covers body parts that can wear. A panel without a damage record gets one under its
            // part's ID.
            foreach (var panel in truck.AllParts().Where(part => part is BodyData and IWearable))
                Dent(truck.Damage![panel.PartID] ??= new() { PartID = panel.PartID });
            database.Profile.AddTruck(truck);
            database.SaveTruck(truck);
        }
        return database;
    }

    private static void Dent(DamageReplayData damage)
    {
        // The places of the dents vary from run to run; their number does not, and the number sets
        // the size of the save.
        var random = Random.Shared;
        // Tops up to 30, so dents that a panel already has are counted.
        while (damage.Collisions.Count < HitsOfAPanel)
            damage.Collisions.Add(new ReplayCollision(0, Anywhere(), 1f, Anywhere(), random.NextSingle()));

        Vector3 Anywhere() => new(random.NextSingle(), random.NextSingle(), random.NextSingle());
    }

    private static GameDatabase Load(IStorage storage)
    {
        Task<GameDatabase> loading = GameDatabase.Load(storage);
        // Turns frames instead of blocking on the task, so work that waits for a frame can go on.
        // By the time GetResult is called it has nothing to wait for, and it rethrows a failed
        // load as it was.
        while (!loading.IsCompleted)
            EngineLoop.Frame(0.001);
        return loading.GetAwaiter().GetResult();
    }
}
