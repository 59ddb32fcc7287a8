/*
 * Runs drag tournaments, a quarter mile and the graphics benchmark in the live game, and checks
 * results, display, cameras, prizes and saved progress. Each test calls StartInHub first and then
 * loads a mode, mostly through Enter. Where GameModeDrag gets false as its last argument, the test
 * begins at the standings or the final; with true it begins with the player's qualifier. Races are
 * either decided outright or shortened by PutBeforeFinish, which sets a truck rolling just before
 * the line. The Drag phase must be active before its lanes are read, and a phase or lane taken
 * from one race is of no use in the next.
 */
using System;
using System.Linq;
using System.Numerics;
using System.Threading.Tasks;
using EngineLayer;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class DragJourneys : EventJourney
{
    /// <summary>
    /// This property hides the type of the same name within the class, which is why the type has to
    /// be written FOZ.Info further down.
    /// </summary>
    private static DragEventInfo Info => AtHomestead<DragEventInfo>("drag");

    [Fact]
    public void WinningATournamentPaysThePrizeAndIsRecorded()
    {
        StartInHub();
        long cash = Player.Cash;
        Enter(() => new GameModeDrag(Info, Easy(Info), false));
        Play("wait phase DragStandings", "wait 2");
        // Sibling order is the order on screen; without the sort, the check for ascending times
        // would depend on how the search returns the rows.
        string[] toBeat =
        [
            .. SceneObject
                .FindAll<EventLeaderboardScoreUI>()
                .OrderBy(row => row.Placement.SiblingIndex)
                .Select(row => Plain(row.score2.Text)),
        ];
        Assert.Equal([.. toBeat[..10].Order(StringComparer.Ordinal), "-", "-"], toBeat); // the opponent and the player have no time yet
        WinTournament();
        Play("wait 1");
        EventLeaderboardScoreUI[] table = [.. SceneObject.FindAll<EventLeaderboardScoreUI>()];
        // Twelve different names show that no competitor is listed twice or dropped.
        Assert.Equal(12, table.Select(row => row.playerName.Text).Distinct().Count());
        Assert.Equal("1st", table.Single(row => row.mark.Enabled).place.Text);
        GoHome();
        Assert.Equal(cash + Info.GetReward(0).Value, (long)Player.Cash);
        Assert.Equal(
            (1, 1, 3f, 1),
            (
                Player.Statistics.DragsWon,
                Player.Statistics.TotalDragsCompleted,
                Player.HighScores.GetBestScore(Info),
                Player.HighScores.GetBestRank(Info)
            )
        );
    }

    [Fact]
    public void ClosingTheGameRightAfterWinningAFinalLosesNothing()
    {
        StartInHub();
        long cash = Player.Cash;
        // Races 0 to 98 are wins and the other 21 losses, so the final below is the hundredth win
        // and brings drag_master to exactly 1.
        for (int race = 0; race < 120; race++)
            Player.Statistics.AddDragCompleted(victory: race < 99);
        Enter(() => new GameModeDrag(Info, Easy(Info), false));
        WinFinal();
        // Restarting straight after the final, without passing the results, means that prize,
        // statistics and achievement must already be saved by then.
        RestartInGarage();
        Assert.Equal(
            (cash + Info.GetReward(0).Value, 100, 1f),
            ((long)Player.Cash, Player.Statistics.DragsWon, ProgressOf("drag_master"))
        );
        Assert.Equal(1, Player.HighScores.GetWins(Info));
    }

    [Fact]
    public void ALostQuarterFinalPaysFifthToEighthPlace()
    {
        StartInHub();
        long cash = (long)Player.Cash;
        float wear = Player.Trucks.Selected!.GetOverallWear();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        // The throttle is held while the qualifier is decided, so the truck is really driven
        // before its wear is compared at the end.
        Play("key down W");
        Decide(wins: true);
        Play("key up W", "wait phase DragStandings", "choose next", "wait phase DragKnockout", "choose nextButton");
        Decide(wins: false);
        Play("wait phase DragResults", "choose nextButton", "wait phase DragEndResults");
        GoHome();
        // Rewards are indexed from zero, so fifth to eighth place are 4 to 7. The smaller prize is
        // the lower bound, and both bounds are included.
        Assert.InRange(Player.Cash - cash, Info.GetReward(7).Value, Info.GetReward(4).Value);
        Assert.True(Player.Trucks.Selected.GetOverallWear() > wear);
        Assert.Equal([3_000, 150_000], OnBoard(Info.GetLeaderboardInfo())); // each race once, in milliseconds
        Assert.Equal(3f, Player.HighScores.GetBestScore(Info)); // the qualifier was quicker than the lost race
        // The qualifier and the lost race together count as one completed drag, not two.
        Assert.Equal((0, 1), (Player.Statistics.DragsWon, Player.Statistics.TotalDragsCompleted));
    }

    [Fact]
    public void RetryingInTheKnockoutAsksBeforeRestartingTheQualifier()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Decide(wins: true);
        Play(
            "wait phase DragStandings",
            "choose next",
            "wait phase DragKnockout",
            "wait 2",
            "choose nextButton",
            "wait phase RaceStart",
            "wait phase Drag",
            "wait 4"
        );
        Pause();
        // After "no" the pause menu is still open, so retryRun can be chosen again without another
        // pause. After "yes" the tournament is back in the qualifier.
        Play(
            "choose retryRun",
            "choose noButton",
            "choose retryRun",
            "choose yesButton",
            "wait phase RaceStart",
            "wait phase Drag",
            "wait 4"
        );
        Pause();
        Play("choose retryRun", "wait phase RaceStart"); // in the qualifier nothing is lost, and so nothing asked
    }

    /// <summary>Metres by which the player's nose leads at the finish, and seconds of penalty.</summary>
    private static readonly (float Lead, float Own, float Other, bool IsWon)[] finishes =
    [
        (1f, 0f, 0f, true),
        (-1f, 0f, 0f, false),
        (4f, 2f, 0f, false),
        (-4f, 0f, 2f, true),
    ];

    [Fact]
    public void TheRaceWinnerIsDecidedByTimeIncludingPenalties()
    {
        StartInHub();
        foreach (var (lead, own, other, isWon) in finishes)
        {
            Enter(() => new GameModeDrag(Info, Easy(Info), true));
            Play("wait phase RaceStart", "wait phase Drag", "wait 4");
            var race = (Drag)ActivePhase!;
            var hud = SceneObject.FindFirst<DragModeHUDUI>()!;
            Run(() =>
            {
                // Only the truck that is behind is moved back. A lead of 1 puts the player at 4
                // metres and the opponent at 5; a lead of -4 puts them at 8 and 4.
                PutBeforeFinish(race.playerLane, 4f + MathF.Max(-lead, 0f));
                PutBeforeFinish(race.opponentLane, 4f + MathF.Max(lead, 0f));
                race.playerLane.Splits.AddPenalty(own);
                race.opponentLane.Splits.AddPenalty(other);
                return Task.CompletedTask;
            });
            // Both must have finished, as the times subtracted below are complete only then.
            WaitUntil(() => !race.playerLane.Splits.DidNotFinish && !race.opponentLane.Splits.DidNotFinish);
            Play("wait 0.2");
            // Recorded time leaves penalties out, so its sign follows the lead alone. With a lead
            // of 4 and 2 seconds of penalty, the player is about 0.2 seconds ahead here.
            float late = race.opponentLane.Splits.TotalRecordedTime - race.playerLane.Splits.TotalRecordedTime;
            Assert.Equal(MathF.Sign(lead), MathF.Sign(late));
            if (MathF.Abs(lead) < 2f)
                Assert.InRange(MathF.Abs(late), 0.01f, 0.09f); // 0.05, but no two trucks roll quite alike
            // Here penalties do count: those 0.2 seconds less 2 make -1.8, so the player who
            // crossed first has lost.
            Assert.Equal(isWon, KnockoutTournament.IsWonByPlayer(race.playerLane.Result, race.opponentLane.Result));
            Assert.StartsWith(isWon ? "1" : "2", hud.positionValue.Text);
            Play("wait phase DragStandings");
            Assert.Equal(1f, ProgressOf("photo_finish")); // already won with the first race
        }
    }

    [Fact]
    public void PenaltiesChangeThePlaceEvenIfTheOpponentNeverFinishes()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 4");
        var race = (Drag)ActivePhase!;
        var hud = SceneObject.FindFirst<DragModeHUDUI>()!;
        Run(() =>
        {
            PutBeforeFinish(race.playerLane, 4f);
            race.playerLane.Splits.AddPenalty(100f);
            // A frozen truck can never reach the line, so the change of place has to come about
            // without a finishing time for the opponent.
            race.opponentLane.Truck.rigidbody.Frozen = FrozenAxes.All;
            return Task.CompletedTask;
        });
        WaitUntil(() => !race.playerLane.Splits.DidNotFinish);
        // Right after crossing, the player is still shown first in spite of the 100 seconds.
        Assert.StartsWith("1", hud.positionValue.Text);
        Assert.Equal(race.playerLane.Splits.TotalTime, hud.time.Seconds, 0.001f);
        Assert.Equal((true, false), (IsGreenAtFinish(race.playerLane), IsGreenAtFinish(race.opponentLane)));
        // The wait also ends if the race phase does. The check after it then tells the two apart:
        // the place has to change while the race is still active.
        WaitUntil(() => hud.positionValue.Text.StartsWith('2') || ActivePhase != race);
        Assert.Same(race, ActivePhase);
    }

    private static bool IsGreenAtFinish(DragLane lane)
    {
        var posts = SceneObject.FindFirst<LevelDragSplits>()!;
        // A lane does not say which row of posts is its own, so the last pair of each track is
        // compared and the one whose midpoint is nearest the lane's finish is taken.
        DragSplitsPair pair = new[] { posts.Track1Lights[^1]!, posts.Track2Lights[^1]! }.MinBy(pair =>
            Vector3.Distance(
                (pair.Left!.Placement.Position + pair.Right!.Placement.Position) / 2f,
                lane.Line.Finish!.position
            )
        )!;
        return pair.Left!.greenLights[0]!.Active;
    }

    [Fact]
    public void AFinishedTruckBrakesAndRespawnsBeyondTheLine()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 4", "key down W");
        DragLane lane = ((Drag)ActivePhase!).playerLane;
        // At 20 metres a second the 4 metres take about 0.2 seconds, with W held down all the
        // while.
        Do(() => PutBeforeFinish(lane, 4f));
        WaitUntil(() => !lane.Splits.DidNotFinish);
        Play("wait 0.2");
        // W is still down, yet the throttle reads 0 and the handbrake 1: crossing the line
        // overrides the held key.
        Assert.Equal((0f, 1f), (lane.Truck.Controls.Accelerator, lane.Truck.Controls.Handbrake));
        // A fresh press hands control back to the player; merely holding on does not.
        Play("key up W", "wait 0.1", "key down W", "wait 0.1");
        Assert.Equal((1f, 0f), (lane.Truck.Controls.Accelerator, lane.Truck.Controls.Handbrake));
        Play("key up W", "key press R", "wait 0.5");
        Vector3 fromLine = lane.Truck.Placement.Position - lane.Line.Finish!.position;
        // The dot product measures distance along the track only. A negative value would mean a
        // respawn before the line.
        Assert.InRange(Vector3.Dot(fromLine, WayOverFinish(lane)), 0f, 50f);
    }

    /// <summary>Puts a truck's nose this many metres before the line, at 20 metres a second.</summary>
    private static void PutBeforeFinish(DragLane lane, float metres)
    {
        TrackNode finish = lane.Line.Finish!;
        Vector3 way = WayOverFinish(lane);
        // This first move only turns the truck towards the line. The bounds read next depend on
        // its heading, so they have to be measured after the turn.
        lane.Truck.Move(
            Event.FindClosestTerrainLocation(finish.position - way * 20f),
            Rotations.Look(way, Vector3.UnitY)
        );
        Bounds shape = lane.Truck.collider.Bounds;
        // Distance from the truck's origin to its front along the way: the offset of the centre
        // plus half the size. With a centre 0.5 ahead and a length of 6 it is 3.5, so for 4 metres
        // the origin goes 7.5 before the line.
        float nose =
            Vector3.Dot(shape.Center - lane.Truck.Placement.Position, way)
            + Vector3.Dot(shape.Size / 2f, Vector3.Abs(way));
        Vector3 place = finish.position - way * (metres + nose);
        lane.Truck.Move(Event.FindClosestTerrainLocation(place), Rotations.Look(way, Vector3.UnitY));
        lane.Truck.SetRolling(20f);
        // The truck has jumped over most of the track, so its tracker is moved to the same spot;
        // otherwise progress would still belong to the old place.
        lane.Tracker.MoveTo(lane.Line.GetTrackDistanceToPoint(place));
    }

    /// <summary>
    /// Level unit direction in which the finish is crossed. Subtracting the incoming tangent from
    /// the outgoing one points forwards: (0, 0, 2) less (0, 0, -2) is (0, 0, 4), which becomes (0,
    /// 0, 1). The two must differ horizontally, or there is nothing to normalise.
    /// </summary>
    private static Vector3 WayOverFinish(DragLane lane)
    {
        TrackNode finish = lane.Line.Finish!;
        return Vectors.Normalise((finish.outTangent - finish.inTangent).RemoveY());
    }

    [Fact]
    public void AnOpponentsRaceTimeMatchesItsQualifyingTime()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 5");
        Run(() =>
        {
            ((Drag)ActivePhase!).EndWith(playerSplit: 1f, opponentSplit: 50f, opponentLastSplit: 50f); // the first meets the second
            return Task.CompletedTask;
        });
        Play("wait phase DragStandings", "wait 3");
        // The player's 1 second is the quickest time, so the second in order belongs to the rival
        // met in the knockout.
        float listed = ShownTimes().Order().ElementAt(1);
        Play(
            "choose next",
            "wait phase DragKnockout",
            "wait 2",
            "choose nextButton",
            "wait phase RaceStart",
            "wait phase Drag"
        );
        var lane = ((Drag)ActivePhase!).opponentLane;
        var hud = SceneObject.FindFirst<DragModeHUDUI>()!; // the player never sets off
        // The opponent has to be well under way before the place is read, so that it is clearly
        // ahead of the standing player.
        WaitUntil(() => lane.Tracker.CurrentProgress > 50f);
        Assert.Equal('2', hud.positionValue.Text[0]);
        WaitUntil(() => !lane.Splits.DidNotFinish);
        // The race may differ by 5 percent: a listed 10 seconds allows 9.5 to 10.5.
        Assert.InRange(lane.Splits.TotalTime / listed, 0.95f, 1.05f);
        Play("wait 0.5");
        Assert.Equal(
            ('2', '-', ThemeColors.Bad),
            (hud.positionValue.Text[0], hud.leadValue.Text[0], hud.time.TintColor)
        );
    }

    [Fact]
    public void SwitchingToAnotherWindowPausesTheRace()
    {
        StartInHub();
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "window leave", "wait phase Drag", "wait screen PauseMenu"); // as soon as it can be paused
        Play("wait 1", "window return", "choose resumeRun", "wait 3");
        // A time scale of 1 shows that the pause was fully lifted, not just that its menu was
        // closed.
        Assert.Equal(1f, Clock.TimeScale);

        Play("window minimise", "wait screen PauseMenu", "window restore", "use pad", "choose resumeRun", "wait 1");
        Assert.Equal(1f, Clock.TimeScale);

        Pause();
        // Losing focus while paused by hand must not add a second pause, so a single "back" has to
        // be enough to set time going again.
        Play("window leave", "wait 0.5", "window return", "wait 0.5", "back", "wait 1"); // it stood still already
        Assert.Equal(1f, Clock.TimeScale);
    }

    [Theory]
    [InlineData(VehicleCameraMode.TV, true)] // the last run was watched on television
    [InlineData(VehicleCameraMode.Driver, false)] // the view was the driver's, who is switched off now
    public void ARaceStartsBehindTheTruckIfTheSavedCameraIsUnusable(VehicleCameraMode camera, bool hasDriver)
    {
        StartInHub();
        Player.CameraMode = camera;
        Saves.QualitySettings.DisplayDriver = hasDriver;
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 4");
        var truck = ((Drag)ActivePhase!).playerLane.Truck.Placement;
        // The eye is expressed in the truck's own space, where negative Z is behind it. The camera
        // must be over 6 metres back and less than 1 metre to either side.
        Vector3 eye = truck.InversePoint(
            SceneObject
                .FindAll<SceneCamera>()
                .First(camera => camera.Enabled && camera.Target is null)
                .Placement.Position
        );
        Assert.True(eye.Z < -6f && MathF.Abs(eye.X) < 1f, $"It is seen from {eye}.");
    }

    [Fact]
    public void TheCabCameraSwitchesOutsideAfterTheFinish()
    {
        StartInHub();
        Player.CameraMode = VehicleCameraMode.Driver;
        Enter(() => new GameModeDrag(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Drag", "wait 5");
        var race = (Drag)ActivePhase!;
        var truck = race.playerLane.Truck;
        Assert.InRange(Distance(), 0f, 2.5f);
        ((CheckpointManager.IListener)race).OnFinishRace(truck);
        // One second of frames, each of them checked: the view must be outside from the very first
        // frame and may neither glide there nor flick back.
        for (int frame = 0; frame < 60; frame++)
        {
            EngineLoop.Frame(1.0 / 60.0);
            Assert.InRange(Distance(), 5f, 14f);
        }

        // Measures from the truck's focus to the enabled camera that has no Target, and looks the
        // camera up anew each time because the switch may enable another one.
        float Distance() =>
            Vector3.Distance(
                CameraFocus.Of(truck).Position,
                SceneObject
                    .FindAll<SceneCamera>()
                    .First(camera => camera.Enabled && camera.Target is null)
                    .Placement.Position
            );
    }

    [Fact]
    public void AQuarterMileCanBeDrivenAndAFalseStartIsPenalised()
    {
        StartInHub();
        var strip = AtHomestead<QuarterMileEventInfo>("quartermile");
        Enter(() => new GameModeQuarterMile(strip, Easy(strip), true));
        // W goes down as soon as the Drag phase begins, ahead of the green light, which earns the
        // false start checked at the end.
        Play("wait phase RaceStart", "wait phase Drag", "key down W");
        var race = (Drag)ActivePhase!;
        WaitUntil(() => race.playerLane.Timer.ElapsedTime > 0f);
        Assert.Equal(0f, race.opponentLane.Truck.Speed, 0.3f); // the opponent waits for the green light
        Play("wait 0.9");
        // From here a computer driver steers the player's lane. W is released only after it is
        // enabled, so the truck is not left without a driver.
        var driver = race.playerLane.MakeDriver(Easy(strip));
        driver.IsEnabled = true;
        Play("key up W", "wait 4");
        Assert.InRange(race.opponentLane.Truck.Speed, 3f, 40f);
        // The median of 200 frames must allocate nothing. The call also advances the race by those
        // frames, a little over 3 seconds.
        Assert.InRange(GarbageOfAFrame(), 0, 0);
        // The next split being 2 means that split 1 has just been recorded, and the clock must be
        // showing that value.
        WaitUntil(() => race.playerLane.Splits.NextSplitIndex == 2);
        Play("wait 0.1");
        var clock = SceneObject.FindFirst<DragModeHUDUI>()!.time;
        Assert.Equal(race.playerLane.Splits.GetSplit(1), clock.Seconds, 0.001f);
        // Ten penalties of zero seconds, spread over about 3 seconds, disturb the display without
        // changing the result.
        for (int i = 0; i < 10; i++)
        {
            Do(() => ((TrackReferee.IListener)race).OnOffTrackPenaltyApplied(0f));
            Play("wait 0.3");
        }
        Assert.Equal(race.playerLane.Timer.ElapsedTime, clock.Seconds, 0.1f); // it goes on, however many penalties follow the split
        Play("wait phase DragStandings");
        driver.Destroy();

        Assert.False(race.playerLane.Splits.DidNotFinish);
        // The false start comes first in the list because it was given before the zero penalties
        // above.
        Assert.Equal(Drag.FALSE_START_PENALTY, race.playerLane.Splits.Penalties[0]);
        Assert.False(race.opponentLane.Splits.DidNotFinish);
    }

    [Fact]
    public void TheBenchmarkFinishesAndChangesNoProgress()
    {
        StartInHub();
        // Both snapshots are taken before the benchmark is loaded, so anything it earned, spent or
        // unlocked would show as a difference.
        string before = Belongings();
        float achieved = Achieved();
        Enter(() =>
            GameModeBenchmark.For(
                new OptionsScreen.Benchmark(Saves.QualitySettings.Clone(), Saves.QualitySettings.Clone())
            )
        );
        Play("wait phase DragBenchmark", "wait 3");
        Assert.Equal(0f, SceneObject.FindFirst<InGameControlsUI>()!.drivingHints.Alpha); // nobody drives
        Play("wait phase BenchmarkResults", "choose discardButton", "wait phase GarageEntry");
        Assert.Equal(before, Belongings());
        Assert.Equal(achieved, Achieved());

        // Adds up the progress of every achievement, so even a partial step in one of them is
        // noticed.
        static float Achieved() => FOZ.Info.ByType<AchievementInfo>().Sum(Scoring.GetAchievementProgress);
    }

    [Fact]
    public void SettingsChangedAfterABenchmarkAreTriedAgainAndKept()
    {
        StartInHub();
        Play("wait 1", "choose leftButton", "wait control BuyTruckButton"); // it needs no truck of the player's
        Play(
            "patience 200",
            "choose Options",
            "choose graphicsButton",
            "use keys",
            "choose benchmark",
            "use mouse",
            "wait phase BenchmarkResults"
        );
        // The new preset starts a second benchmark, and only applying its result leads back to the
        // garage.
        Play(
            "choose changeButton",
            "choose options_quality_preset",
            "choose doneButton",
            "wait phase DragBenchmark",
            "choose applyButton",
            "wait phase GarageEntry"
        );
        RestartInGarage();
        // Read after a restart, so the preset must have been saved and not just applied to the
        // running game.
        Assert.Equal(QualityPreset.Low, Saves.QualitySettings.Preset);
    }
}
