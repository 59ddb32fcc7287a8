using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using Xunit;

namespace FOZ.UnitTests.CameraWork;

public sealed class CabSightTests : GameTest
{
    /// <summary>With the tallest engine that fits before him.</summary>
    [Fact]
    public void ADriverSeesTheRoadFromEveryBody()
    {
        ProvingGround.Make();
        var blind = Info.ByType<TruckInfo>().Select(body =>
        {
            Truck truck = TruckGenerator.MakeNewTruck(body, addDefaultPanels: true);
            truck.Tune(ChassisType.Front);
            var (driven, eyes) = CabSight.Seat(truck);
            var sight = new CabSight(driven, eyes, Event.DriversLens);
            driven.Destroy();
            return (body.Name, sight.World, sight.NearestRoad);
        }).Where(seen => seen.World < 0.4f || seen.NearestRoad > 30f);
        Assert.Empty(blind);
    }
}
