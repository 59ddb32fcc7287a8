/*
 * Checks which model a garage tool shows beside a bay, and how much play time a session counts.
 * Time passes by moving the player's login time back, so the tests need not wait.
 */
using System;
using EngineLayer;
using Xunit;

namespace FOZ.UnitTests;

public sealed class GarageToolTests : GameTest
{
    /// <summary>There is a truck in the first bay, and none in the second.</summary>
    [Theory]
    [InlineData(0, true, true)]
    [InlineData(0, false, false)]
    [InlineData(1, true, false)]
    public void AToolUsesASpecificModelBesideTrucksThatNeedIt(int bay, bool fits, bool isSpecific)
    {
        // The second bay has to exist for the case in which it is empty.
        Player.Trucks.SetTruckSpaces(2);
        Truck truck = GiveTruck();
        var tool = new SceneObject("Tool").AddComponent<TruckSpecificGarageUpgrade>();
        tool.item = new SceneObject("Usual").Placement;
        tool.specificItem = new SceneObject("Specific").Placement;
        tool.spawnIndex = bay;
        // The complement shares no flag with the truck, so the tool can't match it.
        tool.compatibility = fits ? truck.Compatibility : ~truck.Compatibility;
        tool.SetActive(true);
        Assert.Equal((!isSpecific, isSpecific), (tool.item.SceneObject.Active, tool.specificItem.SceneObject.Active));
        tool.SetActive(false);
        Assert.Equal((false, false), (tool.item.SceneObject.Active, tool.specificItem.SceneObject.Active));
    }

    /// <summary>An hour of play, a pause, another hour, and a pause during which the game is closed.</summary>
    [Fact]
    public void PausedTimeDoesNotCountAsPlayTime()
    {
        var session = new SessionController();
        // Four hours pass in all. Pausing after the first and third counts them; the second and
        // fourth are spent paused, which leaves two hours in two sessions.
        foreach (bool isPaused in (bool[])[true, false, true])
        {
            Player.CurrentLoginTime -= TimeSpan.FromHours(1);
            session.OnApplicationPause(isPaused);
        }
        Player.CurrentLoginTime -= TimeSpan.FromHours(1);
        session.OnApplicationQuit();
        Assert.Equal(2f, Player.Statistics.TotalPlayTime / 3600f, 0.01f);
        Assert.Equal(2, Player.Statistics.TotalPlaySessions);
    }
}
