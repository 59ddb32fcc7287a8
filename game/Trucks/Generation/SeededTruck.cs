/*
 * Turns a seed, a stage and a price range into a finished truck. The constructor seeds the random
 * source and draws the model; Build then buys block and chassis, adds panels, upgrades body and
 * engine, applies wear and colour, and validates the result before any dents. The steps share the
 * truck, the random source and the money left, so each depends on those before it. Build goes on
 * from that state, so an instance serves for one call.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// Builds one used truck. Saves keep only the seeds of the trucks in the yard and of a career's opponents, so every
/// random draw and its place in the order must stay as they are, even the odd ones: otherwise those trucks change under
/// the player's eyes.
/// </summary>
internal sealed class SeededTruck
{
    private const int MIN_HITS_LOW_TRUCK = 3,
        MAX_HITS_LOW_TRUCK = 8,
        MAX_PRICE_LOW_TRUCK = 50000;
    private const float MIN_DAMAGE_SIZE = 0.5f,
        MAX_DAMAGE_SIZE = 1f,
        MIN_DAMAGE_POWER = 0.25f,
        MAX_DAMAGE_POWER = 0.5f;
    /// <summary>
    /// A pass without candidates spends nothing, so without this cap the loop in UpgradeEngine
    /// might never end.
    /// </summary>
    private const int MostEnginePasses = 50;

    // Indexed by stage.
    private static readonly float[] MinWears = [0.4f, 0.2f, 0f],
        MaxWears = [0.6f, 0.5f, 0.3f];

    // Keys of the categories that money is spent on.
    private static readonly string[] BodyPartShuffler =
    [
        "hood",
        "frontarch",
        "canopy",
        "grill",
        "rear",
        "seat",
        "rearbumper",
    ];
    /// <summary>
    /// Categories are drawn from this array, so adding, removing or moving a key changes what
    /// existing seeds produce.
    /// </summary>
    private static readonly string[] EnginePartShuffler =
    [
        "axle",
        "block",
        "exhaust",
        "fueltank",
        "gearbox",
        "radiator",
        "rocker",
        "suspension",
        "wheel",
        "tyre",
    ];

    /// <summary>
    /// Full width, height and length; Dent halves them to get the faces around the centre.
    /// </summary>
    private static readonly Vector3 bodySize = new(2.4f, 1.5f, 5f);

    private readonly SeededRandom random;
    private readonly Truck truck;
    private readonly int stage;
    private readonly TruckGeneratorConfig config;
    /// <summary>
    /// Samples by part type, kept for this truck's many upgrade passes. They are never fitted
    /// themselves.
    /// </summary>
    private readonly Dictionary<Type, PartData[]> partCache = [];
    /// <summary>
    /// The budget stays fixed once Build has drawn it. The remainder falls with each purchase in
    /// Buy, and after an upgrade it is worked out afresh from the truck's price.
    /// </summary>
    private int budget,
        remaining;

    public SeededTruck(Seed seed, int stage, TruckGeneratorConfig config)
    {
        random = new SeededRandom(seed.Value);
        this.stage = stage;
        this.config = config;
        TruckInfo model = Info.ByType<TruckInfo>().Where(info => !info.ProTruck).GetRandomValue(random);
        truck = TruckGenerator.MakeNewTruck(new TruckData(model, seed), addDefaultPanels: false);
        // Lets parts be exchanged one by one while the truck is half built. Until Finish turns the
        // checks on again, the CompatibleWith filters here do the choosing.
        truck.IgnoreCompatibilityChecks = true;
    }

    public Truck Build(int minCash, int maxCash, bool missingPanels, bool generateColors)
    {
        remaining = budget = (int)Between(minCash, maxCash);
        BuyBlock();
        BuyChassis();
        AddPanels(missingPanels);
        UpgradeBody();
        UpgradeEngine();

        // Taken before the rear partners exist, so the wear, colour and paint steps below go over
        // this list alone.
        PartData[] parts = [.. truck.AllParts()];
        WearAndColor(parts, generateColors);
        AddRearPartners(parts);
        if (generateColors)
        {
            GlossPaintData paint = PartColors.DrawPaint(random);
            foreach (PartData part in parts.Where(part => part.IsPaintable()))
                part.Paint = (PaintData)paint.Clone();
        }
        TruckGenerator.Finish(truck);

        // Finish may swap parts, so the damage records are made only now, one for each equipped
        // part. Dent writes into them and must come after.
        foreach (PartData part in truck.EquippedParts())
            truck.Damage![part.PartID] = new MudDamageReplayData { PartID = part.PartID };
        if (truck.Price < MAX_PRICE_LOW_TRUCK)
            Dent();
        return truck;
    }

    private void BuyBlock()
    {
        // Stage 0 keeps the block it came with. The price of a better one isn't checked against
        // the budget.
        if (stage is not (1 or 2))
            return;
        CylinderType cylinders = stage == 1 ? CylinderType.Six : CylinderType.Eight;
        if (Info.ByType<BlockInfo>().FirstOrDefault(block => block.Cylinders == cylinders) is { } info)
            Buy(new BlockData(info));
    }

    private void BuyChassis()
    {
        // With a budget of 30000, a block of 4000 and a truck that now costs 12000, remaining is
        // 26000 and cash 14000, although 18000 is unspent.
        int cash = remaining - truck.Price; // deducts a newly bought block twice
        bool isStandard = truck.Compatibility.CompatibleWith(Compatibility.Standard);
        // Chassis of stage 0 pass at any price, so there can be something to draw from even when
        // cash is negative. The stage limit holds only for trucks compatible with Standard.
        Buy(
            new ChassisData(
                Info.ByType<ChassisInfo>()
                    .Where(info =>
                        info.Compatibility.CompatibleWith(truck.Compatibility)
                        && (!isStandard || info.UpgradeStage <= stage)
                    )
                    .Where(info => info.BasePrice < cash || info.UpgradeStage == 0)
                    .ToArray()
                    .GetRandomValue(random)
            )
        );

        // At a percentage of 30, draws of 0 to 29 give a front mount and 30 to 99 a rear one. A
        // chassis without this adjustable makes no draw at all.
        truck
            .Chassis!.GetAdjustables()
            .OfType<ChassisMountAdjustable>()
            .FirstOrDefault()
            ?.SetValue(config.FrontMountPercentage <= random.Next(100) ? ChassisType.Rear : ChassisType.Front);
    }

    private void AddPanels(bool missingPanels)
    {
        foreach (BodyPartCategoryInfo category in Info.ByType<BodyPartCategoryInfo>())
        {
            Type type = TypesOf(category)[0];
            if (missingPanels && GarageConstants.MissingParts.Contains(type))
                continue;
            // Takes the first fitting sample without a random draw. The remaining money isn't
            // updated here; the first upgrade does that.
            if (Fitting(type).FirstOrDefault() is { } panel)
                Fit(panel);
        }
    }

    // A quarter of the money is kept for the engine.
    private void UpgradeBody()
    {
        int reserve = (int)(budget * 0.25f);
        // Makes 3, 6 or 9 passes for stages 0, 1 and 2. A pass that finds nothing still counts and
        // still uses up a draw.
        for (int pass = 0; pass < 3 * stage + 3; pass++)
        {
            Type type = DrawCategory(BodyPartShuffler)[0];
            PartData[] candidates = Upgrades(type, priceBelow: remaining - reserve);
            if (candidates.Length > 0)
            {
                // Stage 0 takes the cheapest upgrade and makes no draw for it.
                PartData chosen =
                    stage == 0 ? candidates.MinBy(part => part.Price)! : candidates.GetRandomValue(random);
                truck.RemoveAll(type, includeBound: false);
                Fit(chosen);
                // Worked out from the whole truck, so what the replaced part was worth can be
                // spent again.
                remaining = budget - truck.Price;
            }
            if (remaining <= reserve)
                return;
        }
    }

    private void UpgradeEngine()
    {
        int threshold = (int)(budget * 0.01f);
        // Stops at one percent of the budget: with 40000, once 400 or less is left.
        for (int pass = 0; pass < MostEnginePasses && remaining > threshold; pass++)
        {
            Type[] types = DrawCategory(EnginePartShuffler);
            PartData[] candidates = Upgrades(types[0], priceBelow: remaining);
            if (candidates.Length == 0)
                continue;
            PartData chosen = candidates.GetRandomValue(random);
            // Takes off the rear part as well, though only the front one is fitted again;
            // AddRearPartners fills the gap later.
            foreach (Type type in types)
                truck.TryRemove(truck.Equipped(type), includeBound: false, suppressExceptions: true);
            Fit(chosen);
            remaining = budget - truck.Price;
        }
    }

    // Front and rear of a pair look alike.
    private void WearAndColor(PartData[] parts, bool generateColors)
    {
        foreach (var alike in parts.GroupBy(part => part.Info))
        {
            float wear = Between(MinWears[stage], MaxWears[stage]);
            // The set is drawn for each group except tyres, even if its parts turn out not to be
            // colourable, so the number of draws doesn't depend on that. An empty set colours
            // nothing.
            var colors = generateColors && alike.Key is not TyreInfo ? PartColors.DrawSet(random) : [];
            foreach (PartData part in alike)
            {
                part.Wear = wear;
                (part as IChanelColorable)?.SetColors(colors);
            }
        }
    }

    // Only the front running gear was upgraded, so the rear gets its match.
    private void AddRearPartners(PartData[] parts)
    {
        foreach (
            PartData part in parts
                .GroupBy(part => part.Info, (_, alike) => alike.First())
                .Where(part => !part.BindOnEquip)
        )
        {
            Type[] types = TypesOf(part.Info.GetCategory());
            // Only the front type of a category is copied, so single parts and rear ones add
            // nothing.
            if (types[0] != part.GetType())
                continue;
            foreach (Type partner in types[1..])
                truck.AddIfNotOwned(part.CloneAsPart(partner), select: truck.IsEquipped(part));
        }
    }

    private void Dent()
    {
        for (int hits = random.Next(MIN_HITS_LOW_TRUCK, MAX_HITS_LOW_TRUCK); hits > 0; hits--)
        {
            var aim = new Vector3(Between(-1f, 1f), Between(-1f, 1f), Between(-0.5f, 1f)) * bodySize;
            // Aims reach past the body and are pulled back to its faces: a sideways draw of 0.8
            // gives 1.92, which becomes 1.2. Many hits therefore land on the outside. The negated
            // point then directs the blow at the centre.
            var point = Vector3.Clamp(aim, -bodySize / 2f, bodySize / 2f);
            float size = Between(MIN_DAMAGE_SIZE, MAX_DAMAGE_SIZE);
            float power = Between(MIN_DAMAGE_POWER, MAX_DAMAGE_POWER);
            foreach (MudDamageReplayData replay in truck.Damage!)
                replay.OnCollision(LayerTable.T4m, point, size, -point, power);
        }
    }

    private void Buy(PartData part)
    {
        // Deducts only when the part was really added, and gives no credit for a part it replaces.
        if (truck.AddIfNotOwned(part, select: true))
            remaining -= part.Price;
    }

    /// <summary>Fits a new record of the sample's part. The cached samples only serve to choose from.</summary>
    private void Fit(PartData sample) =>
        truck.AddIfNotOwned(sample.Info.ToData<PartData>(sample.GetType()), select: true);

    private IEnumerable<PartData> Fitting(Type type)
    {
        if (!partCache.TryGetValue(type, out PartData[]? samples))
            partCache[type] = samples = [.. DataInfo.ByType<PartData>(type)];
        // Filtered afresh on each call, because every part fitted may change what is compatible.
        return samples.Where(part => part.CompatibleWith(truck));
    }

    /// <summary>
    /// Both price limits are strict, so a part of equal price is no upgrade, and a limit of zero or
    /// less leaves nothing to buy.
    /// </summary>
    private PartData[] Upgrades(Type type, int priceBelow)
    {
        int present = truck.Equipped(type).GetPriceOrDefault();
        return
        [
            .. Fitting(type)
                .Where(part =>
                    part.Price > present && part.Price < priceBelow && !TruckGenerator.IsSignaturePart(part.Info)
                ),
        ];
    }

    private Type[] DrawCategory(string[] keys) => TypesOf(Info.ByKey<PartCategoryInfo>(keys.GetRandomValue(random)));

    /// <summary>
    /// Uses one draw even when both ends are equal, so a fixed price shifts no later draw.
    /// </summary>
    private float Between(float min, float max) => Numbers.Lerp(min, max, (float)random.NextDouble());

    /// <summary>The part types of a category, front before rear.</summary>
    private static Type[] TypesOf(PartCategoryInfo category) =>
        [.. PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)];
}
