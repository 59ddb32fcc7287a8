using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>What the garage's camera shows on each page, whatever the player did with it before.</summary>
public sealed class CameraJourneys : GarageJourney
{
    private static SceneCamera Eye =>
        SceneObject.FindAll<SceneCamera>().First(static camera => camera is { ActiveAndEnabled: true, Target: null });

    [Fact]
    public void TurningTheTruckDoesNotTurnTheViewOfAPartThatIsOpenedLater()
    {
        StartInHub();
        Play("choose UpgradesButton", "choose Parts", "wait phase EnginePartCategorySelection", "wait 2");
        Vector3 view = Eye.Placement.Position;
        Play(
            "choose Back",
            "wait phase UpgradesCategorySelection",
            "wait 2",
            "mouse move 640 300",
            "mouse down left",
            "wait 0.1",
            "mouse move 900 300",
            "wait 0.1",
            "mouse up left",
            "choose Parts",
            "wait phase EnginePartCategorySelection",
            "wait 2"
        );
        Assert.Equal(0f, Vector3.Distance(view, Eye.Placement.Position), 0.02f);
    }

    [Theory]
    [InlineData("UpgradesButton")]
    [InlineData("UpgradesButton Repairs")]
    [InlineData("UpgradesButton Decals")]
    public void ThePagesOfTheWorkshopShowTheWholeTruckAfterZoomingIn(string way)
    {
        StartInHub();
        foreach (string step in way.Split(' '))
            Play("mouse move 640 300", "mouse scroll 5", "wait 1", "choose " + step, "wait 1");
        Bounds truck = SceneObject.FindFirst<VehicleTruck>()!.Bounds(enabledOnly: true);
        foreach (Vector3 end in (Vector3[])[truck.Min, truck.Max])
        {
            Vector3 place = Eye.WorldToViewport(end);
            Assert.InRange(place.X, 0f, 1f);
            Assert.InRange(place.Y, 0f, 1f);
        }
    }

    [Fact]
    public void TheShopDoesNotHideTyresBehindTheirDescription()
    {
        StartInHub();
        Play("choose UpgradesButton", "choose Parts", "choose Tyres", "choose Front tyres", "wait 2");
        var tyres = SceneObject.FindFirst<VehicleTruck>()!.GetPartEntities(typeof(TyreFrontData), true);
        const float besideCard = 760f / 2560f; // the right edge of the description, as a share of the window
        Assert.All(tyres.SelectMany(static tyre => Framing.CornersOf(tyre.Placement.Bounds())), static corner =>
            Assert.InRange(Eye.WorldToViewport(corner).X, besideCard, 1f)
        );
    }
}
