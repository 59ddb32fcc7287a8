using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>Makes trucks out of content. Once it is initialised, seeded trucks may be made on many threads at once.</summary>
public static partial class TruckGenerator
{
    private static TruckGeneratorConfig? config;

    private static TruckGeneratorConfig Config => config ?? throw new InvalidOperationException("The truck generator has not been initialised.");

    static TruckGenerator() => ShutDown.Add(() => config = null);

    /// <summary>Call it once before anything else here, on the main thread.</summary>
    public static void Initialize() => config ??= JUXFramework.Config.Get<TruckGeneratorConfig>();

    public static Truck CreateTruck(TruckGeneratorData data) =>
        CreateTruck(data.Seed!, data.MinPrice, data.MaxPrice, data.Tier, data.MissingPanels, data.GenerateColors);

    /// <summary>A used truck, the same one each time for the same arguments and content.</summary>
    /// <param name="minCash">What was spent on it lies between the two; wear has made it cheaper since.</param>
    /// <param name="stage">0 to 2: a higher one has a bigger block, better parts and less wear.</param>
    /// <param name="missingPanels">Bumpers and the canopy may be missing.</param>
    public static Truck CreateTruck(Seed seed, int minCash, int maxCash, int stage, bool missingPanels, bool generateColors) =>
        new SeededTruck(seed, stage, Config).Build(minCash, maxCash, missingPanels, generateColors);

    public static Truck MakeNewTruck(TruckInfo truckInfo, bool addDefaultPanels) => MakeNewTruck(new TruckData(truckInfo), addDefaultPanels);

    /// <summary>A truck with the first part of each kind that fits, and the spare ones that a turbocharger will need.</summary>
    public static Truck MakeNewTruck(TruckData truckData, bool addDefaultPanels)
    {
        if (truckData.Info is null) throw new InvalidOperationException("TruckInfo is null, this is not allowed");
        var truck = new Truck(truckData, [], panelDamage: null, new DecalCollectionData(truckData.TruckID)) { IgnoreCompatibilityChecks = true };

        // Seeded trucks draw their wear and colours in the order of the parts, so it must stay.
        AddPair<AxleFrontData, AxleRearData>(truck);
        AddDefaults(truck, typeof(BatteryData), typeof(BlockData), typeof(BlowerData), typeof(CarburetorData));
        truck.Carburetor!.BindOnEquip = true; // a smaller block may need it back
        AddDefaults(truck,
            typeof(ChassisData), typeof(CockpitData), typeof(ExhaustData), typeof(FuelTankData), typeof(GearboxData), typeof(RadiatorData),
            typeof(RockerData), typeof(SeatData), typeof(SteeringWheelData), typeof(SumpData), typeof(GearstickData), typeof(RadiatorHoseData),
            typeof(TurboPipingData), typeof(IntercoolerHoseData));
        AddPair<SuspensionFrontData, SuspensionRearData>(truck);
        AddPair<TyreFrontData, TyreRearData>(truck);
        AddPair<WheelFrontData, WheelRearData>(truck, bound: true);

        truck.AddIfNotOwned(DataInfo.ByType<IntercoolerData>().First(), select: false);
        foreach (MountPoint turbocharger in (MountPoint[])[MountPoint.TurbochargerA, MountPoint.TurbochargerB, MountPoint.TurbochargerC])
            truck.AddIfNotOwned(new ExhaustData(Info.ByType<ExhaustInfo>().First(exhaust => exhaust.RequiredMount == turbocharger)), select: false);
        truck.AddIfNotOwned(new BlowerData(Info.ByType<BlowerInfo>().First(blower => blower.RequiredMount != MountPoint.Carburetor)), select: false);

        if (addDefaultPanels)
        {
            AddDefaults(truck,
                typeof(BullbarData), typeof(CabinData), typeof(CanopyData), typeof(FrontArchData), typeof(FrontBumperData), typeof(GrillData),
                typeof(HoodData), typeof(RearBumperData), typeof(RearData), typeof(TrayDoorData));
        }
        DropWhatDoesNotFit(truck);
        return truck;
    }

    public static T GetDefaultEnginePart<T>(ITruckFit truck) where T : EngineInfo => (T)GetDefaultPart(typeof(T), truck)!;

    /// <summary>Null when none fits: a truck can do without any part of its body.</summary>
    public static T? GetDefaultBodyPart<T>(ITruckFit truck) where T : BodyInfo => (T?)GetDefaultPart(typeof(T), truck);

    private static PartInfo? GetDefaultPart(Type infoType, ITruckFit truck)
    {
        PartInfo? part = Info.ByType<PartInfo>(infoType).FirstOrDefault(candidate => candidate.CompatibleWith(truck));
        if (part is not null || infoType.Is<BodyInfo>()) return part;
        throw new InvalidOperationException(
            $"No default engine part found for type {infoType.Name} for truck {truck.TruckType}, has {infoType.Name}.Compatible flags been setup correctly?");
    }

    private static void AddDefaults(Truck truck, params ReadOnlySpan<Type> partTypes)
    {
        foreach (Type type in partTypes)
            if (GetDefaultPart(Info.TypeFromData(type), truck) is { } info) truck.AddIfNotOwned(info.ToData<PartData>(type), select: true);
    }

    private static void AddPair<TFront, TRear>(Truck truck, bool bound = false) where TFront : EngineData where TRear : EngineData
    {
        AddDefaults(truck, typeof(TFront));
        TFront front = truck.Equipped<TFront>()!;
        front.BindOnEquip = bound;
        truck.AddIfNotOwned(front.CloneAsPart<TRear>(), select: true);
    }

    /// <summary>Ends putting a truck together.</summary>
    internal static List<ModifiedPart> Finish(Truck truck)
    {
        truck.IgnoreCompatibilityChecks = false;
        return truck.ValidateParts();
    }

    private static void DropWhatDoesNotFit(Truck truck)
    {
        foreach (ModifiedPart swap in Finish(truck).Where(swap => swap.part is null)) truck.RemoveAll(swap.type, includeBound: false);
    }
}
