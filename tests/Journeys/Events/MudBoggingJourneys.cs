using System.Linq;
using EngineLayer;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests.Journeys;

public sealed class MudBoggingJourneys : EventJourney
{
    [Fact]
    public void ACourseIsDrivenScoredAndPaid()
    {
        StartInHub();
        long cash = Player.Cash;
        var bog = AtHomestead<MudBoggingEventInfo>("mudbogging");
        Enter(() => new GameModeMudBogging(bog, Easy(bog), false));
        Play("wait phase MudBoggingStandings", "choose next", "wait phase MudBogging", "wait 6");

        var line = Entity.First<MudBoggingLevelSpawn>()!.Track;
        var tracker = new TrackProgressTracker(TruckInRun.Placement, line, bog.MaximumTrackSkip, ignoreY: true);
        var driver = new AIVehicleController(TruckInRun, Player.Trucks.Selected!, line, tracker, Info.ByType<DriverTraitInfo>().Last()) { IsEnabled = true };
        WaitUntil(() => Shader.Globals.GetFloat("_Excitement") > 0.6f);
        Assert.True(tracker.CurrentProgress < line.Path.Length * 0.8f, "The stands cheer at the finish, but not for gates.");
        Play("wait phase MudBoggingBreakdown");
        driver.Destroy();
        tracker.Destroy();
        var card = SceneObject.FindFirst<MudBoggingBreakdownUI>()!;
        Assert.InRange(int.Parse(card.gatesPassed.Text), SceneObject.FindAll<MudBoggingGate>().Length / 2, 999);

        Play("choose skipButton", "choose nextButton", "wait phase MudBoggingLeaderboard");
        GoHome();
        Assert.True(Player.Cash > cash);
        Assert.True(Player.HighScores.HasScore(bog));
    }

    [Fact]
    public void ClosingTheProgramAtTheBreakdownLosesNothing()
    {
        StartInHub();
        long cash = Player.Cash;
        var bog = AtHomestead<MudBoggingEventInfo>("mudbogging");
        Enter(() => new GameModeMudBogging(bog, Easy(bog), true));
        Play("wait phase MudBogging", "wait 4");
        ((TrackReferee.IListener)ActivePhase!).OnPenaltyApplied(bog.Duration * 0.5f);
        EndRun();
        Play("wait phase MudBoggingBreakdown", "wait 1");
        Assert.Contains("1.4", SceneObject.FindFirst<MudBoggingBreakdownUI>()!.timeBonus.Text); // a penalty counts as if it had been driven
        RestartInGarage();
        Assert.Equal(cash + bog.GetReward(11).Value, (long)Player.Cash);
    }
}
