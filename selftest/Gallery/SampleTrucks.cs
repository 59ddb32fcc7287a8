/*
 * Offers sample trucks by name and builds their visible models. All returns a table of functions,
 * so a truck is made only when its entry is called, and again at each further call. The entries go
 * to the generator directly, through FromYard for a tier and seed, or through New for a plain body
 * with a chosen engine position. Show takes a finished truck and drives the engine itself until
 * the model is complete.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Threading;
using EngineLayer;
using JUXFramework;

namespace FOZ.SelfTest;

/// <summary>Trucks from the game's records, by name, for viewing.</summary>
public static class SampleTrucks
{
    public const string Folder = "Trucks/";
    private const int TrucksPerTier = 4;

    /// <summary>
    /// Makes the trucks, with names such as "Trucks/Start1", "Trucks/Tier2-1", "Trucks/Pro1", "Trucks/Body-Van01",
    /// "Trucks/Rear-Van01" and "Trucks/Bare-Front".
    /// </summary>
    public static OrderedDictionary<string, Func<Truck>> All()
    {
        // Comes first because the functions stored below use the generator later.
        TruckGenerator.Initialize();
        var all = new OrderedDictionary<string, Func<Truck>>();
        // Foreach gives each function its own i. The counter of a for loop would be shared, and
        // each function would see its final value.
        foreach (int i in Enumerable.Range(0, 3))
            all[$"{Folder}Start{i + 1}"] = () => TruckGenerator.MakeStartingTrucks(new Seed(1), inTutorial: true)[i];
        foreach (int tier in Enumerable.Range(0, Config.Get<TruckGeneratorConfig>().TierCount))
        foreach (int i in Enumerable.Range(1, TrucksPerTier))
            all[$"{Folder}Tier{tier}-{i}"] = () => FromYard(tier, seed: 10 * tier + i);
        all[Folder + "Pro1"] = TruckGenerator.CreateVoziDorud;
        all[Folder + "Pro2"] = TruckGenerator.CreateZudeziZovadad;

        // Several records can name the same truck; the first that is not a pro truck stands for
        // it, which also keeps the keys below distinct.
        TruckInfo[] bodies = [.. Info.ByType<TruckInfo>().Where(info => !info.ProTruck).DistinctBy(info => info.Truck)];
        foreach (TruckInfo body in bodies)
            all[$"{Folder}Body-{body.Truck}"] = () => New(body, ChassisType.Front, hasPanels: true);
        foreach (TruckInfo body in bodies)
            all[$"{Folder}Rear-{body.Truck}"] = () => New(body, ChassisType.Rear, hasPanels: true);
        // The body is looked up when the function is called, so an empty list of bodies would only
        // fail then.
        foreach (ChassisType engine in Enum.GetValues<ChassisType>())
            all[$"{Folder}Bare-{engine}"] = () => New(bodies[0], engine, hasPanels: false);
        return all;
    }

    public static Truck FromYard(int tier, int seed) =>
        TruckGenerator.CreateTruck(
            TruckGenerator.GetGeneratorData(new Seed(seed), tier, missingPanels: false, generateColors: true)
        );

    /// <summary>Builds the model of a truck, running frames until it is complete.</summary>
    public static SceneObject Show(Truck truck, int lod = 0)
    {
        EngineLoop.Frame(0); // waiting work must return to the engine's own queue
        var build = VisualVehicle.Create(
            truck,
            lod,
            CancellationToken.None,
            Async.Priority.Immediate,
            visibleDuringBuild: true,
            null
        );
        // The build needs engine frames to go on, and no one else runs them while this method
        // holds the thread. Waiting for the result without this loop could block for good. If the
        // build failed, GetResult throws its exception.
        while (!build.IsCompleted)
            EngineLoop.Frame(0);
        EngineLoop.Frame(0); // lets the rods reach their axles
        return build.GetAwaiter().GetResult().gameObject;
    }

    private static Truck New(TruckInfo body, ChassisType engine, bool hasPanels)
    {
        Truck truck = TruckGenerator.MakeNewTruck(body, hasPanels);
        truck.Chassis!.SetChassisOrientation(engine);
        // The same colour for main and pearl leaves an even paint on the paintable parts, so
        // bodies can be compared by shape.
        foreach (PartData part in truck.EquippedParts().Where(part => part.IsPaintable()))
            part.Paint!.Colour = part.Paint.PearlColour = Color.Hex(0xC8321E);
        return truck;
    }
}
