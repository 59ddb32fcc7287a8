using FOZ.SelfTest;
using Xunit;

namespace FOZ.UnitTests.Journeys.Garage;

/// <summary>The garage's home screen and what lies around it.</summary>
public sealed class HubJourneys : GarageJourney
{
    [Theory]
    [InlineData("keys", "SingleEventButton", "up")]
    [InlineData("pad", "CareerButton", "right")]
    public void TheIconsLeadBackToWhereThePlayerCameFrom(string device, string button, string way)
    {
        StartInHub();
        Play("use " + device, "focus " + button, way, "right");
        Assert.False(ShownScreens.FindControl(button)!.IsSelected);
        Play("down");
        Assert.True(ShownScreens.FindControl(button)!.IsSelected);
    }
}
