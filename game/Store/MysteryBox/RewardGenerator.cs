using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ.MysteryBox;

/// <summary>
/// Draws for the air-freight crate: first a tier, then a kind, then one of that kind which is as dear as the tier is
/// rare. Decals are ones that the player lacks, and parts are upgrades that the selected truck can take and is no worse
/// with; where there are none, it is cash.
/// </summary>
public class RewardGenerator(IRewardData rewardData) : IRewardGenerator
{
    private const int TierCount = (int)Tier.Legendary + 1;
    private const int MostStagesAhead = 2;
    private const float CashSpread = 0.2f;

    private static readonly float[] cashModifiers = [1f, 1.6f, 2.5f, 3f, 5f];

    private TieredReward? drawn;
    private TieredReward[] fakes = [];

    protected enum Kind
    {
        Cash,
        Decal,
        Part,
    }

    /// <summary>Seeded from the game's shared source, so that tests can repeat what a crate holds.</summary>
    public Random Random { get; set; } = new(Numbers.Random.Next());

    /// <summary>
    /// How often a tier comes up, as a share of the one below it, for a player who scores 0. A full score adds 0.2.
    /// </summary>
    protected virtual float TierRatio => 0.38f;

    public void GenerateRewards(float score, int additionalRewardCount)
    {
        DecalData[] decals = MissingDecals();
        PartData[] parts = Upgrades();
        drawn = Draw(DrawPrizeKind(), DrawTier(score), decals, parts);
        Count(drawn);

        // The other rewards are only for show, but no two may look alike. The loop ends, because the tiers alone give
        // five different amounts.
        var shown = new Dictionary<string, TieredReward> { [drawn.ToString()!] = drawn };
        for (int tries = 0; shown.Count <= additionalRewardCount && tries < 1000; tries++)
        {
            TieredReward other = Draw((Kind)Random.Next(3), DrawTier(score), decals, parts);
            shown.TryAdd(other.ToString()!, other);
        }
        fakes = [.. shown.Values.Where(other => other != drawn)];
    }

    public TieredReward GetReward() =>
        drawn ?? throw new InvalidOperationException("No rewards have been generated yet.");

    public TieredReward[] GetFakeRewards() => fakes;

    public void GetRewards(out TieredReward reward, out TieredReward[] otherRewards) =>
        (reward, otherRewards) = (GetReward(), fakes);

    /// <summary>A kind grows likelier with every crate that didn't hold it.</summary>
    protected virtual Kind DrawPrizeKind() =>
        (Kind)DrawIndex([
            2f + rewardData.BoxCashCounter,
            1f + 0.4f * rewardData.BoxDecalCounter,
            1f + 0.4f * rewardData.BoxPartCounter,
        ]);

    /// <summary>The decals that the player lacks, the cheapest first. None if they only have pro trucks.</summary>
    protected virtual DecalData[] MissingDecals() =>
        rewardData.Trucks.Count > 0 && rewardData.Trucks.All(truck => !truck.Info.Customizable)
            ? []
            : [.. PlainDecals().Where(decal => !rewardData.Owns(decal))];

    protected static IEnumerable<DecalData> PlainDecals() =>
        DataInfo
            .ByType<DecalData>()
            .Where(decal => decal is { IsIAP: false, Price: > 0, Info.IsCustomizableDecal: false })
            .OrderBy(decal => decal.Price);

    private TieredReward Draw(Kind kind, Tier tier, DecalData[] decals, PartData[] parts)
    {
        float rank = ((int)tier + Random.NextSingle()) / TierCount; // from 0 for the cheapest to 1 for the dearest
        return kind switch
        {
            Kind.Decal when decals.Length > 0 => new DecalReward(decals[At(decals.Length)], tier),
            Kind.Part when parts.Length > 0 => new PartReward(
                parts[At(parts.Length)],
                rewardData.Trucks.Selected!,
                tier
            ),
            _ => DrawCash(tier, rank),
        };

        int At(int count) => Math.Min((int)(rank * count), count - 1);
    }

    private CashReward DrawCash(Tier tier, float rank)
    {
        var offerings = Info.ByType<CashOfferingInfo>().OrderBy(offering => offering.ChampionshipLevel).ToList();
        var amounts = (
            offerings.FindLast(offering => offering.ChampionshipLevel <= rewardData.CareerLevel) ?? offerings[0]
        )
            .WeightedCash.OrderBy(amount => amount.Key)
            .ToList();
        int plain = amounts[IndexAt(rank, [.. amounts.Select(amount => amount.Value)])].Key;
        float modifier = cashModifiers[(int)tier] * (1f + CashSpread * (2f * Random.NextSingle() - 1f));
        return new CashReward((int)MathF.Round(plain * modifier / 10f) * 10, modifier, tier);
    }

    private Tier DrawTier(float score)
    {
        float ratio = TierRatio + 0.2f * Math.Clamp(score, 0f, 1f);
        return (Tier)DrawIndex([.. Enumerable.Range(0, TierCount).Select(tier => MathF.Pow(ratio, tier))]);
    }

    private int DrawIndex(float[] weights) => IndexAt(Random.NextSingle(), weights);

    private static int IndexAt(float share, float[] weights)
    {
        float left = share * weights.Sum();
        int index = 0;
        while (index < weights.Length - 1 && left >= weights[index])
            left -= weights[index++];
        return index;
    }

    private void Count(TieredReward prize)
    {
        const int longest = 10; // or a kind that has run out would crowd out all others, and turn them into cash
        rewardData.BoxCashCounter = prize is CashReward ? 0 : Math.Min(rewardData.BoxCashCounter + 1, longest);
        rewardData.BoxDecalCounter = prize is DecalReward ? 0 : Math.Min(rewardData.BoxDecalCounter + 1, longest);
        rewardData.BoxPartCounter = prize is PartReward ? 0 : Math.Min(rewardData.BoxPartCounter + 1, longest);
    }

    /// <summary>The parts that would upgrade the selected truck, the cheapest first.</summary>
    private PartData[] Upgrades() =>
        rewardData.Trucks.Selected is not { } truck
            ? []
            :
            [
                .. GarageConstants
                    .EquipableEngineParts.DistinctBy(Info.TypeFromData)
                    .SelectMany(DataInfo.ByType<PartData>)
                    .Where(part => IsUpgrade(part, truck) && CanFit(part, truck) && !IsSetback(part, truck))
                    .OrderBy(part => part.Price),
            ];

    private static bool IsUpgrade(PartData part, Truck truck)
    {
        truck.GetUpgradeStage(part.GetType(), out int owned);
        return part is { IsIAP: false, Price: > 0, Info: IStageableUpgrade { UpgradeStage: var stage } }
            && stage > owned
            && stage <= owned + MostStagesAhead;
    }

    // Even a far better exhaust is no prize for a truck that would lose its turbocharger to it.
    private static bool IsSetback(PartData part, Truck truck) => truck.CompareToEquipped(part) == Comparison.Smaller;

    private static bool CanFit(PartData part, Truck truck)
    {
        if (!part.CompatibleWith(truck) || truck.GetCompatibilityRestrictionForPart(part) is not null)
            return false;
        try
        {
            using (truck.WithTemporaryPart(part.GetType(), part.Duplicate()))
                return truck.IsEquipped(part);
        }
        catch (InvalidOperationException)
        {
            // The part needs others, which the truck doesn't own.
            return false;
        }
    }
}
