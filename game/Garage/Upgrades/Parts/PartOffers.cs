using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using JUXFramework;

namespace FOZ;

/// <summary>
/// What the shop lists for one kind of part: those that the truck owns, and one to three used copies of each other one
/// that fits. The same seed gives the same copies.
/// </summary>
public sealed class PartOffers
{
    private const float PriceVariation = 0.2f;

    private readonly Truck truck;
    private readonly Type mainType;
    private readonly int nextUpgradeStage; // the only one above the owned stages that can be bought

    /// <param name="stageType">The type whose owned parts say how far the truck has come.</param>
    public PartOffers(Truck truck, Type mainType, Type stageType, Seed seed)
    {
        this.truck = truck;
        this.mainType = mainType;
        Parts = GetUpgradeParts(seed);
        if (!truck.GetUpgradeStage(stageType, out int owned))
            owned = -1; // some kinds begin at a later stage
        nextUpgradeStage = Parts.Select(StageOf).Where(stage => stage > owned).Min() ?? int.MaxValue;
    }

    /// <summary>Null stands for taking the fitted one off.</summary>
    public PartData?[] Parts { get; }

    public bool IsLocked(PartData? part) => StageOf(part) > nextUpgradeStage;

    /// <summary>
    /// The place of a part in the list. An owned part is found by its kind, a copy for sale only by itself.
    /// </summary>
    public int IndexOf(PartData? part) =>
        Array.FindIndex(Parts, listed => truck.OwnsPart(part) ? listed.SafeCompare(part) : Equals(listed, part));

    /// <param name="decals">The decals that the panels show.</param>
    public UpgradeListItemSettings[] Describe(IDecalSettings? decals, DecalTextureCache decalCache) =>
        Array.ConvertAll(Parts, part =>
        {
            var state =
                (truck.OwnsPart(part) ? DisplayState.Owned : DisplayState.None)
                | (part.SafeCompare(truck.Equipped(mainType)) ? DisplayState.Equipped : DisplayState.None)
                | (IsLocked(part) ? DisplayState.Locked : DisplayState.None);
            if (part is null)
                return new UpgradeListItemSettings(null, state | DisplayState.Empty, null, Comparison.Equal, null);
            var restriction = truck.GetCompatibilityRestrictionForPart(part);
            var comparison = truck.CompareToEquipped(part);
            return part.IsPaintable()
                ? new UpgradeListItemDecalSettings(
                    part,
                    truck,
                    decals,
                    decalCache,
                    null,
                    state,
                    restriction,
                    comparison,
                    part
                )
                : new UpgradeListItemSettings(part, truck, null, state, restriction, comparison, part);
        });

    private static int? StageOf(PartData? part) => (part?.Info as IStageableUpgrade)?.UpgradeStage;

    private PartData?[] GetUpgradeParts(Seed seed)
    {
        PartData[] catalogue = [.. DataInfo.ByType<PartData>(mainType).Where(static part => part.Info.Id >= 0)];
        List<PartData?> parts = catalogue.FirstOrDefault() is IOptional { IsUserRemovable: true } ? [null] : [];

        // Both seeds move on for owned parts too, so that a purchase changes no other offer.
        Seed copies = new(seed.Value),
            quantities = new(seed.Value);
        copies.Mutate();
        foreach (PartData part in catalogue.Where(part => part.CompatibleWith(truck)))
        {
            if (truck.OwnsPart(part))
                parts.Add(truck.AllParts().First(part.SafeCompare));
            else
                parts.AddRange(
                    PartGenerator.GetParts(
                        part,
                        new SeededRandom(quantities.Value).Next(1, 4),
                        PriceVariation,
                        new Seed(copies.Value)
                    )
                );
            copies.Mutate();
            quantities.Mutate();
        }

        return [.. parts];
    }
}
