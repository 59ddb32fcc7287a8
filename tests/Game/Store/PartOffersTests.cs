/*
 * Walks through the part shop: which parts are offered, at what price, and which stay locked until
 * an earlier stage is owned. Offers builds a list from a fixed seed, so that two lists for one
 * truck can be compared. BuyAll buys the first open part, takes it off and fits it again, and then
 * builds the offers anew, because owning a stage opens the next.
 */
using System;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class PartOffersTests : GameTest
{
    [Fact]
    public void EveryPartOnOfferForEveryTruckCanBeBoughtFittedAndTakenOff()
    {
        PartCategoryInfo[] categories =
        [
            .. Info.ByType<EnginePartCategoryInfo>(),
            .. Info.ByType<BodyPartCategoryInfo>(),
        ];
        // Infos can share a Truck value, so one of each is tried, leaving out pro trucks.
        foreach (
            var model in Info.ByType<TruckInfo>()
                .Where(static info => !info.ProTruck)
                .DistinctBy(static info => info.Truck)
        )
        {
            Truck truck = TruckGenerator.MakeNewTruck(model, addDefaultPanels: true);
            foreach (var category in categories)
                BuyAll(truck, [.. PartData.PartTypesFromCategory(category, includeAbstract: false, ordered: true)]);
        }
    }

    [Fact]
    public void APurchaseChangesNoOtherOffer()
    {
        Truck truck = GiveTruck();
        // Made an array at once: a lazy query would ask OwnsPart only after the purchase and lose
        // the bought part.
        var before = Offers(truck, typeof(BlockData)).Parts.Where(part => !truck.OwnsPart(part)).ToArray();
        truck.Add(before[0]!.Duplicate(), select: true);
        var after = Offers(truck, typeof(BlockData)).Parts.Where(part => !truck.OwnsPart(part));
        Assert.Equal(
            before.Where(part => part!.Info != before[0]!.Info).Select(static part => part!.Price),
            after.Select(static part => part!.Price)
        );
    }

    [Fact]
    public void OnlyTheNextUpgradeStageIsUnlocked()
    {
        Truck truck = GiveTruck();
        foreach (Type kind in new[] { typeof(BlockData), typeof(RadiatorData), typeof(TyreFrontData) })
        {
            truck.GetUpgradeStage(kind, out int owned);
            var offers = Offers(truck, kind);
            var open = offers
                .Parts.Where(part => !offers.IsLocked(part))
                .Select(static part => (part?.Info as IStageableUpgrade)?.UpgradeStage);
            // Several parts may share the next stage, hence Distinct. An empty offer has a null
            // stage, which never counts as greater.
            Assert.Single(open.Where(stage => stage > owned).Distinct());
        }
    }

    private static PartOffers Offers(Truck truck, Type mount) => new(truck, mount, mount, new Seed(7));

    private static void BuyAll(Truck truck, Type[] mounts)
    {
        var offers = Offers(truck, mounts[0]);
        Assert.Equal(offers.Parts.Length, offers.Describe(null, new DecalTextureCache()).Length); // each is tried on for it
        // Ends because each round makes one more part owned.
        while (
            offers.Parts.FirstOrDefault(part => part is not null && !truck.OwnsPart(part) && !offers.IsLocked(part))
                is { } part
        )
        {
            Assert.Null(truck.GetCompatibilityRestrictionForPart(part));
            truck.Add(part.Duplicate(), select: true);
            // Adds the counterparts for the other mounts, so that Single below finds one for each.
            truck.AddTwins(part, mounts);
            foreach (Type mount in mounts)
            {
                PartData twin = truck
                    .AllParts()
                    .Single(owned => owned.GetType() == mount && owned.Info.Id == part.Info.Id);
                // Remembered because taking off an intercooler removes the turbocharger too.
                var turbocharger = truck.Turbocharger;
                // A null first offer means that the mount may stay empty; other mounts are not
                // emptied.
                if (offers.Parts[0] is null)
                    truck.Unequip(mount);
                Assert.True(
                    offers.Parts[0] is not null || !truck.HasEquipped(mount),
                    $"{part.Info.Name} stays on the {truck.Info.Truck}."
                );
                if (twin is IntercoolerData)
                    truck.Equip(turbocharger!); // it has gone with its cooler
                truck.Equip(twin);
                Assert.True(
                    twin == truck.Equipped(mount),
                    $"{part.Info.Name} ({mount.Name}) does not go on the {truck.Info.Truck}."
                );
            }

            offers = Offers(truck, mounts[0]);
        }

        // With everything open bought, a part still locked could never be reached.
        Assert.DoesNotContain(offers.Parts, offers.IsLocked);
    }
}
