/*
 * Assembles the pro trucks and a test truck from fixed content ids, without any random draws. Each
 * starts with Begin, which leaves the compatibility checks off so that parts can go on in any
 * state of the build. Pro trucks then pass through FinishProTruck, which fits the best running
 * gear, blackens the chassis and calls Finish to validate the whole; the test truck calls Finish
 * directly. Changing the content ids of the parts used here changes or breaks these trucks.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;

namespace FOZ;

// Trucks that are always the same. They name their panels, wheels and tyres by content id.
public static partial class TruckGenerator
{
    /// <summary>The pro trucks that the player doesn't own yet.</summary>
    public static Truck[] CreateProTrucks(IEnumerable<TruckType> ownedTrucks) =>
        [
            .. ownedTrucks.Contains(TruckType.VoziDorud) ? [] : (Truck[])[CreateVoziDorud()],
            .. ownedTrucks.Contains(TruckType.ZudeziZovadad) ? [] : (Truck[])[CreateZudeziZovadad()],
        ];

    public static Truck CreateVoziDorud()
    {
        (Color, Vector2) grey = (new(0.49f, 0.49f, 0.49f), new(239.8f, 359.9f)),
            black = (new(0.004f, 0.004f, 0.004f), new(359.6f, 252.5f));
        (Color, Vector2) orange = (new(0.945f, 0.361f, 0.137f), new(-422.1f, -74.8f)),
            red = (new(0.945f, 0.147f, 0.06f), new(-422.1f, -74.8f));
        Truck truck = Begin(TruckType.VoziDorud);
        Fit<CanopyData>(truck, 4);
        Fit<CabinData>(truck, 14);
        Fit<FrontArchData>(truck, 24);
        Fit<GrillData>(truck, 70);
        Fit<HoodData>(truck, 75);
        Fit<RearData>(truck, 34);
        Fit<TrayDoorData>(truck, 13);
        // The colours go to channels 0 to 3 in this order, and front and rear have different
        // wheels.
        Fit<WheelFrontData>(truck, 18).SetColors(grey, orange, black, black);
        Fit<WheelRearData>(truck, 16).SetColors(black, red, red, grey);

        // The garage swaps wheels in pairs, so each has its partner.
        truck.Add(DataInfo.ById<WheelRearData>(18), select: false);
        // This is the front version of the rear wheel fitted above, kept as an unselected spare.
        truck.Add(DataInfo.ById<WheelFrontData>(16), select: false);
        Fit<TyreFrontData>(truck, 26);
        Fit<TyreRearData>(truck, 26);
        Fit<FrontBumperData>(truck, 13);
        return FinishProTruck(truck);
    }

    public static Truck CreateZudeziZovadad()
    {
        (Color, Vector2) green = (new(0.129f, 0.373f, 0.247f), new(11.4f, -427f));
        Truck truck = Begin(TruckType.ZudeziZovadad);
        Fit<CabinData>(truck, 13);
        Fit<FrontBumperData>(truck, 12);
        Fit<FrontArchData>(truck, 23);
        Fit<GrillData>(truck, 69);
        Fit<HoodData>(truck, 74);
        Fit<RearData>(truck, 33);
        Fit<TrayDoorData>(truck, 12);
        Fit<TyreFrontData>(truck, 22);
        Fit<TyreRearData>(truck, 22);
        Fit<WheelFrontData>(truck, 14).SetColors(green, green, green, green);
        Fit<WheelRearData>(truck, 14).SetColors(green, green, green, green);
        FinishProTruck(truck);
        // Axles are coloured last because SetUpProTruckEngine replaces them, and colours set
        // earlier would go with the old ones. Only channel 0 is set.
        truck.FrontAxle!.SetColors(green);
        truck.RearAxle!.SetColors(green);
        return truck;
    }

    /// <summary>Fits the best chassis, engine and axles. The truck must ignore its compatibility checks.</summary>
    public static void SetUpProTruckEngine(Truck truck)
    {
        // Only chassis that allow a front mount and fit this truck are compared. At least one must
        // exist, or reading its id below fails.
        ChassisInfo chassis = Dearest(
            Info.ByType<ChassisInfo>()
                .Where(frame =>
                    frame.Compatibility.FastCheckFlag(Compatibility.FrontMount) && frame.CompatibleWith(truck)
                )
        );
        truck.RemoveAll<ChassisData>(includeBound: false);
        Fit<ChassisData>(truck, chassis.Id).SetChassisOrientation(ChassisType.Front);
        // Adds every exhaust that isn't mounted on the engine block as a spare, leaving the
        // selected one alone.
        foreach (
            ExhaustInfo pipe in Info.ByType<ExhaustInfo>()
                .Where(exhaust => exhaust.RequiredMount != MountPoint.EngineBlock)
        )
            truck.AddIfNotOwned(new ExhaustData(pipe), select: false);

        // PartKinds decides which engine parts are raised to the best, and must know each type
        // listed in GarageConstants.
        foreach (Type type in GarageConstants.EquipableEngineParts.Where(type => PartKinds.Find(type)!.IsBestOnPros))
        {
            truck.RemoveAll(type, includeBound: false);
            // Unlike the chassis, this is the dearest part of all, whether it fits or not. In
            // FinishProTruck the later call to Finish deals with any misfit.
            truck.Add(
                DataInfo.ById<PartData>(type, Dearest(Info.ByType<PartInfo>(Info.TypeFromData(type))).Id),
                select: true
            );
        }
    }

    /// <summary>A truck for tests and for developers' scenes.</summary>
    public static Truck CreateTestTruck()
    {
        Truck truck = Begin(TruckType.Truck04);
        Fit<TyreFrontData>(truck, 14);
        Fit<TyreRearData>(truck, 14);
        AddOwnPanels(truck, typeof(CabinData));
        // Takes the last compatible carburetor in content order, not the dearest, and throws if
        // there is none.
        truck.Add(
            new CarburetorData(Info.ByType<CarburetorInfo>().Last(info => info.CompatibleWith(truck))),
            select: true
        );
        AddOwnPanels(
            truck,
            typeof(FrontArchData),
            typeof(GrillData),
            typeof(HoodData),
            typeof(RearBumperData),
            typeof(TrayDoorData),
            typeof(RearData),
            typeof(FrontBumperData)
        );
        Finish(truck);
        return truck;
    }

    /// <summary>
    /// Whether a part is one of the wheels and tyres that pro trucks are known by. No used truck comes with them.
    /// </summary>
    internal static bool IsSignaturePart(PartInfo part) =>
        part is WheelInfo { Id: 14 or 16 or 18 } or TyreInfo { Id: 22 or 26 };

    /// <summary>The most expensive part, which is taken to be the best.</summary>
    private static T Dearest<T>(IEnumerable<T> parts)
        where T : PartInfo => parts.MaxBy(part => part.BasePrice)!;

    /// <summary>
    /// The order matters: the engine setup replaces the chassis, so its four channels are blackened
    /// afterwards, and Finish comes last because the setup needs the checks off.
    /// </summary>
    private static Truck FinishProTruck(Truck truck)
    {
        SetUpProTruckEngine(truck);
        (Color, Vector2) black = (Color.Black, Vector2.Zero);
        truck.Chassis!.SetColors(black, black, black, black);
        Finish(truck);
        return truck;
    }

    /// <summary>
    /// Adds a new selected part and returns it, so that callers can go on to colour it or turn the
    /// chassis. It doesn't take off what was there; SetUpProTruckEngine does that itself
    /// beforehand.
    /// </summary>
    private static T Fit<T>(Truck truck, int id)
        where T : PartData
    {
        T part = DataInfo.ById<T>(id);
        truck.Add(part, select: true);
        return part;
    }
}
