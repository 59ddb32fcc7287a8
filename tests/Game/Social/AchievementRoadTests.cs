/*
 * Checks against the game's real trucks, parts and prices that three goals can be reached, so a
 * change of balance that puts one out of reach fails here.
 */
using System;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>Achievements that depend on what trucks, shops and prices can give: there must be a way to each.</summary>
public sealed class AchievementRoadTests : GameTest
{
    [Fact]
    public void AMinuteInDeepMudCoversTheWholeUnderside()
    {
        using var trial = new Trial(TestTrucks.Starter());
        trial.AddMud(4f, 600);
        // The steering value pulls the truck back toward X = 0: at X = 3, heading straight, it is
        // -0.3, and the Forward.X term damps the swing. The drive has 60 seconds to reach 0.99.
        Assert.True(
            trial.Drive(
                60f,
                () =>
                    trial.Truck.Hold(
                        1f,
                        Numbers.Clamp(-trial.Position.X * 0.1f - trial.Truck.Placement.Forward.X * 2f, -0.9f, 0.9f)
                    ),
                () => trial.Truck.UnderCarriageMud >= 0.99f
            )
        );
    }

    [Fact]
    public void BuyingEveryPartOnOfferEarnsDeckedOut()
    {
        Truck truck = GiveTruck();
        bool won = false;
        Globals.Achievements.Won += info => won |= info.AchievementCode == "decked_out";
        // The offers are built anew after each part, and the loop leaves a kind only when nothing
        // on offer is both unlocked and not yet owned.
        foreach (Type kind in GarageConstants.AllEquipableParts)
            while (
                new PartOffers(truck, kind, kind, new Seed(1)) is var offers
                && Array.Find(offers.Parts, part => part is not null && !truck.OwnsPart(part) && !offers.IsLocked(part))
                    is { } part
            )
                truck.Add(part, select: false);
        Globals.Achievements.CheckDeckedOut(truck);
        Assert.True(won);
    }

    [Fact]
    public void SomeTrucksCostEnoughForBigSpender() =>
        Assert.Contains(TruckGenerator.CreateProTrucks([]), truck => truck.Price >= 200_000);
}
