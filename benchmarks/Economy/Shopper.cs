using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// Spends as a keen player does: on the cheapest part that makes the truck better, as soon as possible. Instead of
/// parts of the last stage, the money is saved for a pro truck, which has them; tools, garages, decals and the other
/// pro truck come after it.
/// </summary>
internal sealed class Shopper
{
    private const int LastStage = 4;

    /// <summary>
    /// The kinds of part, each with the type that goes with it at the rear. There is a supercharger, and so no
    /// turbocharger.
    /// </summary>
    private static readonly (Type Front, Type? Rear)[] kinds =
    [
        (typeof(BlockData), null),
        (typeof(CarburetorData), null),
        (typeof(BlowerData), null),
        (typeof(SuperchargerData), null),
        (typeof(RadiatorData), null),
        (typeof(RockerData), null),
        (typeof(ExhaustData), null),
        (typeof(GearboxData), null),
        (typeof(ChassisData), null),
        (typeof(AxleFrontData), typeof(AxleRearData)),
        (typeof(SuspensionFrontData), typeof(SuspensionRearData)),
        (typeof(WheelFrontData), typeof(WheelRearData)),
        (typeof(TyreFrontData), typeof(TyreRearData)),
    ];

    private readonly Seed shelves;
    private readonly Queue<Truck> proTrucks = new(TruckGenerator.CreateProTrucks([]).OrderBy(truck => truck.Price));
    private readonly Queue<int> tools = new(Info.ByType<ToolUpgradeInfo>().Select(tool => tool.BasePrice).Order());
    private readonly Queue<int> rest = new(
        Info.ByType<GarageInfo>()
            .Select(garage => garage.Price)
            .Concat(Info.ByType<DecalInfo>().Select(decal => decal.BasePrice))
            .Order()
    );
    private readonly float allTools = Info.ByType<ToolUpgradeInfo>().Sum(tool => tool.BasePrice);
    private PartData? wanted;

    public Shopper(int seed)
    {
        shelves = new Seed(seed);
        Truck = TruckGenerator.MakeStartingTrucks(new Seed(seed), inTutorial: false)[seed % 3];
        Cash = GameModeGarageTutorial.INITIAL_CASH - Truck.Price;
        wanted = CheapestUpgrade();
    }

    /// <summary>
    /// What has to be paid for repairs until a tool has saved its price; the same for all, since each saves by its
    /// price.
    /// </summary>
    public float RepairsThatPayForTools => allTools / GarageConstants.MaxRepairDiscount;

    public Truck Truck { get; private set; }
    public int Cash { get; set; }
    public int Upgrades { get; private set; }
    public bool HasProTruck => Truck.Info.ProTruck;
    public bool HasTools => tools.Sum() < allTools;
    public bool HasEverything => proTrucks.Count + tools.Count + rest.Count == 0;

    /// <summary>Whether there is cash for a better part, a tool or a pro truck; decals don't count.</summary>
    public bool CanAffordSomething =>
        Cash >= wanted?.Price
        || (tools.TryPeek(out int tool) && Cash >= tool)
        || (proTrucks.TryPeek(out Truck? pro) && Cash >= pro.Price);

    public int RepairCost => Workshop.TotalDiscountedRepairCost;

    private RepairManager Workshop =>
        new(
            Truck.EquippedParts(),
            Truck,
            wallet: null!,
            (1f - tools.Sum() / allTools) * GarageConstants.MaxRepairDiscount,
            false
        );

    /// <summary>A truck of the yard, with the parts that were bought for it until it had this power.</summary>
    /// <param name="power">The power in kilowatts.</param>
    public static Truck BuyTruck(float power, int seed)
    {
        var shopper = new Shopper(seed);
        while (shopper.Truck.GetMaxPower(useWear: true) < power - 10f)
        {
            shopper.Cash += 500;
            shopper.Repair();
            shopper.Spend();
        }
        return shopper.Truck;
    }

    public void Repair()
    {
        if (TryPay(RepairCost))
            Workshop.RepairAllParts();
    }

    public void Spend()
    {
        while (wanted is not null && TryPay(wanted.Price))
            Fit(wanted);
        if (wanted is not null)
            return;
        if (!HasProTruck && TryPay(proTrucks.Peek().Price))
            Truck = proTrucks.Dequeue();
        if (!HasProTruck)
            return;
        foreach (Queue<int> prices in (Queue<int>[])[tools, rest])
            while (prices.TryPeek(out int price) && TryPay(price))
                prices.Dequeue();
        if (tools.Count + rest.Count == 0 && proTrucks.TryPeek(out Truck? other) && TryPay(other.Price))
            proTrucks.Dequeue();
    }

    public bool TryPay(int price)
    {
        if (price > Cash)
            return false;
        Cash -= price;
        return true;
    }

    private static int StageOf(PartData? part) => (part?.Info as IStageableUpgrade)?.UpgradeStage ?? -1;

    private void Fit(PartData part)
    {
        Truck.Add(part.Duplicate(), select: true);
        if (kinds.First(kind => kind.Front == part.GetType()).Rear is { } rear)
            Truck.Add(part.CloneAsPart(rear), select: true);
        Upgrades++;
        wanted = CheapestUpgrade();
    }

    private PartData? CheapestUpgrade() =>
        kinds
            .SelectMany(kind =>
            {
                var offers = new PartOffers(Truck, kind.Front, kind.Front, shelves);
                int fitted = StageOf(Truck.Equipped(kind.Front));
                return offers.Parts.Where(part =>
                    !Truck.OwnsPart(part)
                    && !offers.IsLocked(part)
                    && StageOf(part) > fitted
                    && StageOf(part) < LastStage
                );
            })
            .MinBy(part => part!.Price);
}
