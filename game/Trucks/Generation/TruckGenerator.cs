using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Makes trucks out of content. Once it is initialised, seeded trucks may be made on many threads at once.
/// </summary>
public static partial class TruckGenerator
{
    private static TruckGeneratorConfig? config;

    private static TruckGeneratorConfig Config =>
        config ?? throw new InvalidOperationException("The truck generator has not been initialised.");

    static TruckGenerator() => ShutDown.Add(() => config = null);

    /// <summary>Call it once before anything else here, on the main thread.</summary>
    public static void Initialize() => config ??= JUXFramework.Config.Get<TruckGeneratorConfig>();

    public static Truck CreateTruck(TruckGeneratorData data) =>
        CreateTruck(data.Seed!, data.MinPrice, data.MaxPrice, data.Tier, data.MissingPanels, data.GenerateColors);

    /// <summary>A used truck, the same one each time for the same arguments and content.</summary>
    /// <param name="minCash">The least that was spent on the truck; <paramref name="maxCash"/> is the most. Wear has made it cheaper since.</param>
    /// <param name="stage">0 to 2: a higher one has a bigger block, better parts and less wear.</param>
    /// <param name="missingPanels">Whether bumpers and the canopy may be missing.</param>
    public static Truck CreateTruck(
        Seed seed,
        int minCash,
        int maxCash,
        int stage,
        bool missingPanels,
        bool generateColors
    ) => new SeededTruck(seed, stage, Config).Build(minCash, maxCash, missingPanels, generateColors);

    public static Truck MakeNewTruck(TruckInfo truckInfo, bool addDefaultPanels) =>
        MakeNewTruck(new TruckData(truckInfo), addDefaultPanels);

    /// <summary>
    /// A truck with the first part of each kind that fits, and the spare ones that a turbocharger will need.
    /// </summary>
    public static Truck MakeNewTruck(TruckData truckData, bool addDefaultPanels)
    {
        if (truckData.Info is null)
            throw new InvalidOperationException("TruckInfo is null, this is not allowed");
        var truck = new Truck(truckData, [], panelDamage: null, new DecalCollectionData(truckData.TruckID))
        {
            IgnoreCompatibilityChecks = true,
        };

        AddDefaults(truck, ofBody: false);
        truck.AddIfNotOwned(DataInfo.ByType<IntercoolerData>().First(), select: false);
        foreach (
            MountPoint turbocharger in (MountPoint[])
                [MountPoint.TurbochargerA, MountPoint.TurbochargerB, MountPoint.TurbochargerC]
        )
            truck.AddIfNotOwned(
                new ExhaustData(Info.ByType<ExhaustInfo>().First(exhaust => exhaust.RequiredMount == turbocharger)),
                select: false
            );
        truck.AddIfNotOwned(
            new BlowerData(Info.ByType<BlowerInfo>().First(blower => blower.RequiredMount != MountPoint.Carburetor)),
            select: false
        );

        if (addDefaultPanels)
            AddDefaults(truck, ofBody: true);
        DropWhatDoesNotFit(truck);
        return truck;
    }

    public static T GetDefaultEnginePart<T>(ITruckFit truck)
        where T : EngineInfo => (T)GetDefaultPart(typeof(T), truck)!;

    /// <summary>
    /// The first body part of a type that fits, or null: a truck can do without any part of its body.
    /// </summary>
    public static T? GetDefaultBodyPart<T>(ITruckFit truck)
        where T : BodyInfo => (T?)GetDefaultPart(typeof(T), truck);

    private static PartInfo? GetDefaultPart(Type infoType, ITruckFit truck)
    {
        PartInfo? part = Info.ByType<PartInfo>(infoType).FirstOrDefault(candidate => candidate.CompatibleWith(truck));
        if (part is not null || infoType.Is<BodyInfo>())
            return part;
        throw new InvalidOperationException(
            $"No default engine part found for type {infoType.Name} for truck {truck.TruckType}, has {infoType.Name}.Compatible flags been setup correctly?"
        );
    }

    /// <param name="ofBody">Whether to add the panels and the bullbar, or everything else.</param>
    private static void AddDefaults(Truck truck, bool ofBody)
    {
        foreach (
            PartKind kind in PartKinds.OfNewTruck.Where(kind =>
                ofBody == (kind.Type.Is<BodyData>() && kind.Type.IsOptionalPartType())
            )
        )
        {
            PartData? part = kind.Front is { } front
                ? truck.Equipped(front)!.CloneAsPart(kind.Type)
                : GetDefaultPart(Info.TypeFromData(kind.Type), truck)?.ToData<PartData>(kind.Type);
            if (part is null)
                continue;
            truck.AddIfNotOwned(part, select: true);
            part.BindOnEquip = kind.IsBound;
        }
    }

    /// <summary>
    /// Finishes a truck: turns its compatibility checks back on, and swaps or takes off what doesn't fit.
    /// </summary>
    internal static List<ModifiedPart> Finish(Truck truck)
    {
        truck.IgnoreCompatibilityChecks = false;
        return truck.ValidateParts();
    }

    private static void DropWhatDoesNotFit(Truck truck)
    {
        foreach (ModifiedPart swap in Finish(truck).Where(swap => swap.part is null))
            truck.RemoveAll(swap.type, includeBound: false);
    }
}
