using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

// Wrecks for players who have nothing.
public static partial class TruckGenerator
{
    public const int TUTORIAL_TRUCK_PRICE = 14500;

    private const int SKIPPED_TUTORIAL_PARTS = 2,
        StartingTyreInches = 36;

    /// <summary>
    /// Makes the three trucks that the player chooses the first one from, each a little cheaper than the money new
    /// players get. Main thread only.
    /// </summary>
    /// <param name="seed">Advances with each truck. It decides everything but wear and price.</param>
    /// <param name="inTutorial">Whether the trucks come in colours, as they only do in the tutorial.</param>
    public static Truck[] MakeStartingTrucks(Seed seed, bool inTutorial)
    {
        var tyres = new GrabBag<TyreInfo>(
            Cheapest<TyreInfo>().Where(tyre => tyre.Diameter == StartingTyreInches),
            seed
        );
        var wheels = new GrabBag<WheelInfo>(Cheapest<WheelInfo>(), seed);
        return Array.ConvertAll([TruckType.Truck04, TruckType.Truck05, TruckType.Truck06], body =>
        {
            seed.Mutate();
            return MakeStartingTruck(body, tyres.Next(), wheels.Next(), new SeededRandom(seed.Value), inTutorial);
        });
    }

    /// <summary>
    /// A bare, worn-out truck for a player who has none and can't afford any. It costs what it is worth, or all the
    /// money they have if that is less.
    /// </summary>
    public static Truck CreateFailsafeTruck(float maxPrice)
    {
        Truck truck = MakeNewTruck(Info.ByType<TruckInfo>().First(), addDefaultPanels: false);
        foreach (PartData part in truck.AllParts())
            part.Wear = 1f;
        int worth = truck.Price;
        if (worth <= maxPrice)
            return truck;
        truck.PriceModifier = maxPrice / worth;
        if (truck.Price < (int)maxPrice)
            truck.PriceModifier = MathF.BitIncrement(truck.PriceModifier); // the division was rounded down
        return truck;
    }

    private static Truck MakeStartingTruck(
        TruckType body,
        TyreInfo tyre,
        WheelInfo wheel,
        SeededRandom random,
        bool isColored
    )
    {
        Truck truck = Begin(body);
        foreach (
            PartData part in (PartData[])
                [new TyreFrontData(tyre), new TyreRearData(tyre), new WheelFrontData(wheel), new WheelRearData(wheel)]
        )
        {
            truck.RemoveAll(part.GetType(), includeBound: false);
            truck.AddIfNotOwned(part, select: true);
        }
        AddOwnPanels(truck, typeof(CabinData), typeof(HoodData));
        GlossPaintData paint = PartColors.DrawPaint(random);
        List<Type> panels =
        [
            typeof(FrontArchData),
            typeof(GrillData),
            typeof(RearBumperData),
            typeof(TrayDoorData),
            typeof(RearData),
        ];
        AddOwnPanels(truck, panels.Shuffle(random).Skip(SKIPPED_TUTORIAL_PARTS));
        if (isColored)
            Paint(truck, paint, random);

        foreach (PartData part in truck.AllParts())
            part.Wear = Numbers.Random.Next(0.7f, 1f);
        (truck.RearTyres!.Wear, truck.RearWheels!.Wear) = (truck.FrontTyres!.Wear, truck.FrontWheels!.Wear);
        (truck.Gearbox!.Wear, truck.Radiator!.Wear) = (0.5f, 0.6f);
        DropWhatDoesNotFit(truck);
        if (truck.Price != TUTORIAL_TRUCK_PRICE)
            truck.PriceModifier = (float)TUTORIAL_TRUCK_PRICE / truck.Price - Numbers.Random.Next(0f, 0.1f);
        return truck;
    }

    private static void Paint(Truck truck, GlossPaintData paint, SeededRandom random)
    {
        (Color, Vector2)[] wheels = new (Color, Vector2)[PartColors.Channels],
            axles = new (Color, Vector2)[PartColors.Channels];
        for (int chanel = 0; chanel < PartColors.Channels; chanel++)
            (wheels[chanel], axles[chanel]) = (PartColors.Draw(random), PartColors.Draw(random));
        foreach (PartData part in truck.EquippedParts())
        {
            if (part.IsPaintable())
                part.Paint = (PaintData)paint.Clone();
            if (part is IChanelColorable colored and not TyreData)
                colored.SetColors(
                    part switch
                    {
                        WheelData => wheels,
                        AxleData => axles,
                        _ => PartColors.DrawSet(random),
                    }
                );
        }
    }

    private static IEnumerable<T> Cheapest<T>()
        where T : PartInfo => Info.ByType<T>().GroupBy(part => part.BasePrice).MinBy(same => same.Key)!;

    /// <summary>Starts a truck from the first model with this body, without panels.</summary>
    private static Truck Begin(TruckType body)
    {
        Truck truck = MakeNewTruck(Info.ByType<TruckInfo>().First(info => info.Truck == body), addDefaultPanels: false);
        truck.IgnoreCompatibilityChecks = true;
        return truck;
    }

    /// <summary>Fits, for each part type, the first panel that is made for this very body.</summary>
    private static void AddOwnPanels(Truck truck, params IEnumerable<Type> partTypes)
    {
        foreach (Type type in partTypes)
            truck.Add(
                DataInfo.ByType<BodyData>(type).First(panel => panel.Info.Truck == truck.TruckType),
                select: true
            );
    }
}
