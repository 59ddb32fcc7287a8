/*
 * Builds each truck body with default panels and a tuned front chassis, then measures the view
 * from the driver's eyes or over the hood. A truck fails if it shows too little of the world or if
 * the nearest visible road is too far away.
 */
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests;

public sealed class CabSightTests : GameTest
{
    /// <summary>The tallest engine that fits stands in front of the driver.</summary>
    [Theory]
    [InlineData(false, Event.DriversLens, 0.4f, 30f)]
    [InlineData(true, Event.DrivingLens, 0.7f, 15f)]
    public void TheRoadIsVisibleFromTheCabOfEveryTruck(
        bool looksOverHood,
        float lens,
        float leastWorld,
        float nearestRoad
    )
    {
        ProvingGround.Make();
        // Failing trucks are collected with their measurements instead of stopping at the first,
        // so the failed assertion names the bodies to look at.
        var blind = Info.ByType<TruckInfo>()
            .Select(body =>
            {
                Truck truck = TruckGenerator.MakeNewTruck(body, addDefaultPanels: true);
                truck.Tune(ChassisType.Front);
                var (driven, eyes) = CabSight.Seat(truck);
                var sight = new CabSight(driven, looksOverHood ? driven.ChassisEntity.BonnetView : eyes, lens);
                driven.Destroy();
                return (body.Name, sight.World, sight.NearestRoad);
            })
            .Where(seen => seen.World < leastWorld || seen.NearestRoad > nearestRoad);
        Assert.Empty(blind);
    }
}
