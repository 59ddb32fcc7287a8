/*
 * Plays mud runs to their end and checks what remains of them: score, bonus, place, reward, wear,
 * statistics and saved records. One journey lets an AI controller drive a full run and compares
 * the HUD, the breakdown card, the leaderboard and the player's save with one another, so values
 * noted before and during the run are needed long after it. The others carry the truck to a last
 * gate, or restart in the garage before the results have been clicked through and expect the
 * reward to be paid all the same.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using System.Text.RegularExpressions;
using EngineLayer;
using FOZ.Tests;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;

namespace FOZ.UnitTests;

public sealed class MudBoggingJourneys : EventJourney
{
    [Fact]
    public void AMudRunIsScoredPaidAndRecorded()
    {
        StartInHub();
        long cash = (long)Player.Cash;
        float wear = Player.Trucks.Selected!.GetOverallWear();
        var bog = AtHomestead<MudBoggingEventInfo>("mudbogging");
        Enter(() => new GameModeMudBogging(bog, Easy(bog), false));
        Play("wait phase MudBoggingStandings", "wait 2");
        string[] toBeat = Rivals();
        Play("choose next", "wait phase FlyByCompetitors", "wait phase MudBogging", "wait 4");
        Pause();
        // Retrying starts a phase of the same type, so the wait below compares references to tell
        // the new run from the one that was left.
        IPhase? first = ActivePhase;
        Play("choose retryRun");
        WaitUntil(() => ActivePhase is Phases.MudBogging && ActivePhase != first);
        Play("wait 6");

        var line = Entity.First<MudBoggingLevelSpawn>()!.Track;
        var tracker = new TrackProgressTracker(TruckInRun.Placement, line, bog.MaximumTrackSkip, ignoreY: true);
        var driver = new AIVehicleController(
            TruckInRun,
            Player.Trucks.Selected!,
            line,
            tracker,
            Info.ByType<DriverTraitInfo>().Last()
        )
        {
            IsEnabled = true,
        };
        // The penalties add up to 3.5 s, which is the lower bound asked of the smallest shown time
        // further down.
        Do(() => Array.ForEach([1.5f, 2f], ((TrackReferee.IListener)ActivePhase!).OnPenaltyApplied));
        Do(() => TruckInRun.SetBodyCoverage(1f, 0f));
        WaitUntil(() => Shader.Globals.GetFloat("_Excitement") > 0.6f);
        Assert.True(
            tracker.CurrentProgress < line.Path.Length * 0.8f,
            "The stands cheer at the finish, but not for gates."
        );
        var hud = SceneObject.FindFirst<MudBoggingModeHUDUI>()!;
        WaitUntil(() => hud.multiplierParent.Active);
        // The row is broken on purpose once a multiplier shows; the next gate must then pay the
        // bare GatePassScore.
        Do(() => ((TrackReferee.IListener)ActivePhase!).OnOffTrackPenaltyApplied(0.5f));
        string oneGate = Config.Get<MudBoggingConfig>().GatePassScore.ToString(CultureInfo.InvariantCulture);
        WaitUntil(() => hud.score.Text == oneGate);
        Assert.False(hud.multiplierParent.Active, "A penalty ends the row of gates.");
        int gatePoints = 0;
        float clock = 0f;
        string bonusShown = "",
            placeShown = "";
        // The HUD may be gone once the breakdown is active, so its values are copied at each check
        // while it exists, and the last copy is compared with the card.
        WaitUntil(() =>
        {
            if (hud.Exists())
                (placeShown, clock) = (Plain(hud.position.Text), hud.timeValue.Seconds);
            if (hud.Exists())
                (gatePoints, bonusShown) = (
                    int.Parse(hud.total.Text, NumberStyles.Number, CultureInfo.InvariantCulture),
                    hud.scoreToBeat.Text
                );
            return ActivePhase is Phases.MudBoggingBreakdown;
        });
        driver.Destroy();
        tracker.Destroy();
        var card = SceneObject.FindFirst<MudBoggingBreakdownUI>()!;
        Assert.Equal(card.timeTaken.Text, clock.ToFormattedTime());
        Assert.InRange(int.Parse(card.gatesPassed.Text), SceneObject.FindAll<MudBoggingGate>().Length / 2, 999);
        Play("choose skipButton", "wait 8"); // its count goes on
        float bonus = float.Parse(card.timeBonus.Text.TrimStart('×'), CultureInfo.InvariantCulture);
        Assert.Equal(
            bonus,
            float.Parse(Regex.Match(bonusShown, @"\d\.\d").Value, CultureInfo.InvariantCulture),
            0.101f
        );
        int total = int.Parse(card.totalScore.Text, NumberStyles.Number, CultureInfo.InvariantCulture);
        Assert.InRange(ShownTimes().Min(), 3.5f, 30f); // the penalties, which count like the time that was driven
        // The bonus is 2 less the share of Duration used, cut down to one decimal: with 27.5 s of
        // 50, 2 - 0.55 = 1.45 is shown as 1.4, and the difference of 0.05 lies in the range.
        Assert.InRange(2f - ShownTimes().Sum() / bog.Duration - bonus, -0.001f, 0.101f);
        // The total is likewise cut to a whole number: 333 points times 1.5 is 499.5, shown as
        // 499, a difference of -0.5.
        Assert.InRange(total - gatePoints * bonus, -1.01f, 0.01f);

        Assert.Equal(1f, ProgressOf("mud_party"));
        Statistics driven = Player.Statistics;
        Assert.InRange(driven.TotalDistanceTravelled, 0.9f * line.Path.Length, 1.5f * line.Path.Length);
        Assert.InRange(driven.TimeInMud, 0.2f * ShownTimes().Max(), ShownTimes().Max() + 5f); // it rolls on behind the finish

        Play("choose nextButton", "wait phase MudBoggingLeaderboard", "wait 1");
        Assert.Equal(toBeat, Rivals());
        EventLeaderboardScoreUI own = SceneObject.FindAll<EventLeaderboardScoreUI>().Single(row => row.mark.Enabled);
        // [..^2] cuts the two letters of the ordinal, so 3rd gives 3. Places count from one but
        // rewards from zero, which is why the payment below asks for place - 1.
        int place = int.Parse(own.place.Text[..^2]);
        Assert.Equal(total.ToString("N0", CultureInfo.InvariantCulture), Plain(own.score1.Text));
        Assert.Equal(place + "/12", placeShown);
        Play("choose next", "wait phase EndPhotoScreen", "wait 1");
        Assert.Equal(
            3,
            SceneObject.FindFirst<EventEndPhotoScreenUI>()!.previews.Count(photo => photo.SceneObject.Active)
        );
        GoHome();
        Assert.Equal(cash + bog.GetReward(place - 1).Value, (long)Player.Cash);
        Assert.True(Player.Trucks.Selected.GetOverallWear() > wear);
        WaitUntil(() => Context.Current.Get<Screenshots>().Count == 3); // one for each split
        Assert.Equal(
            (total, place, place == 1 ? 1 : 0),
            (
                (int)Player.HighScores.GetBestScore(bog),
                Player.HighScores.GetBestRank(bog),
                Player.HighScores.GetWins(bog)
            )
        );
        Assert.Equal([total], OnBoard(bog.GetLeaderboardInfo()));
    }

    [Fact]
    public void TheGateInWhichATruckCrossesTheFinishLineCounts()
    {
        StartInHub();
        var bog = Info.ByKey<MudBoggingEventInfo>("event_mudbogging_venue7_single"); // its last gate stands just before the line
        Enter(() => new GameModeMudBogging(bog, Easy(bog), true));
        Play("wait phase MudBogging", "wait 4");
        var line = Entity.First<MudBoggingLevelSpawn>()!.Track;
        float finish = line.GetTrackDistanceToPoint(line.Finish!.position);
        // Takes the truck along the track in steps of 5 m, so that its progress makes no large
        // jump, but 20 m up, where no gate counts. With the finish at 203 the last step is at 190,
        // and the truck is then set down at 193 to roll through the last gate.
        for (float way = 0f; way < finish - 10f; way += 5f)
        {
            Carry(way, height: 20f); // above the gates
            EngineLoop.Advance(0.05f);
        }
        Do(() =>
        {
            Carry(finish - 10f, height: 0f);
            TruckInRun.SetRolling(10f);
        });
        Play("key down W", "wait phase MudBoggingBreakdown", "key up W", "wait 8");
        Assert.Equal("1", SceneObject.FindFirst<MudBoggingBreakdownUI>()!.gatesPassed.Text);

        void Carry(float way, float height)
        {
            var place = line.Path.GetPointOnSpline(way);
            TruckInRun.Move(
                Phases.Event.FindClosestTerrainLocation(place.closestPoint) + Vector3.UnitY * height,
                Rotations.Look(place.direction.RemoveY(), Vector3.UnitY)
            );
        }
    }

    [Fact]
    public void ClosingTheGameAtTheScoreBreakdownLosesNothing()
    {
        StartInHub();
        long cash = Player.Cash;
        var bog = Info.ByKey<MudBoggingEventInfo>("event_mudbogging_venue3_single"); // gates stand close to the camera of its results
        Enter(() => new GameModeMudBogging(bog, Easy(bog), true));
        Play("wait phase MudBogging", "wait 4");
        ((TrackReferee.IListener)ActivePhase!).OnPenaltyApplied(bog.Duration * 0.5f);
        EndRun();
        Play("wait phase MudBoggingBreakdown", "wait 1");
        // Half of Duration as a penalty leaves 2 - 0.5 = 1.5, and the few seconds driven bring it
        // just below, so one decimal shows 1.4.
        Assert.Contains("1.4", SceneObject.FindFirst<MudBoggingBreakdownUI>()!.timeBonus.Text); // a penalty counts as if it had been driven
        Vector3 eye = SceneObject.FindFirst<Level>()!.GateCameraPos.Position;
        float way = Vector3.Distance(eye, TruckInRun.Placement.Position);
        // No pole may stand nearer to the results camera than the truck does, or it could hide the
        // truck.
        Assert.DoesNotContain(SceneObject.FindAll<MudBoggingPole>(), pole =>
            Vector3.Distance(eye, pole.Placement.Position) < way
        );
        RestartInGarage();
        // Index 11 is the reward of the twelfth and last place. It must be paid although the
        // breakdown was never left.
        Assert.Equal(cash + bog.GetReward(11).Value, (long)Player.Cash);
    }

    [Fact]
    public void ClosingTheGameBehindTheFinishLineLosesNothing()
    {
        StartInHub();
        long cash = Player.Cash;
        var bog = AtHomestead<MudBoggingEventInfo>("mudbogging");
        Enter(() => new GameModeMudBogging(bog, Easy(bog), true));
        Play("wait phase MudBogging", "wait 6");
        // Reports the finish to the phase directly, so the run ends without driving; the restart a
        // second later comes before any result is clicked through.
        Do(() => ((CheckpointManager.IListener)ActivePhase!).OnFinishRace(TruckInRun));
        Play("wait 1");
        RestartInGarage();
        Assert.Equal(cash + bog.GetReward(11).Value, (long)Player.Cash);
        Assert.Equal(1, Player.HighScores.GetLosses(bog));
    }
}
