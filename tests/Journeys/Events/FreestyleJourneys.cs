/*
 * Drives freestyle and practice runs from the garage and back, and checks that pay, wear, records
 * and statistics survive retries, early exits and a closed window. Each test begins with
 * StartInHub, and most then enter a mode with Enter, send input with Play and read the displays or
 * the player's data. RestartInGarage separates what was saved from what was only in memory, so
 * checks after it concern stored data. Tests that steer a combo or the clock call the running
 * phase directly, and therefore first wait until it is the active one.
 */
using System;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.SelfTest;
using JUXFramework;
using Newtonsoft.Json;
using Newtonsoft.Json.Linq;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

public sealed class FreestyleJourneys : EventJourney
{
    /// <summary>
    /// The same button is used for the throttle in a run and to move on through the pages after it,
    /// so taps left over from driving could press something there.
    /// </summary>
    private const string Tap = "pad press south";

    /// <summary>
    /// This property hides the class of the same name inside these tests, so the class has to be
    /// written as FOZ.Info.
    /// </summary>
    private static FreestyleEventInfo Info => AtHomestead<FreestyleEventInfo>("freestyle");
    /// <summary>
    /// The sum is read from the selected truck each time, so after a restart it shows the wear that
    /// was loaded again.
    /// </summary>
    private static float EngineWear =>
        Player.Trucks.Selected!.EquippedParts().OfType<EngineData>().OfType<IWearable>().Sum(static part => part.Wear);

    [Fact]
    public void ARetriedFreestyleRunPaysOnlyOnce()
    {
        StartInHub();
        // Kept from before both attempts: the retry must neither pay a prize for the first attempt
        // nor pay twice.
        long cash = Player.Cash;
        Enter(() => new GameModeFreestyle(Info, Easy(Info), false));
        Play("wait phase FreestyleStandings", "wait 2");
        // The rivals are noted before the first attempt, to be compared with the table after the
        // second.
        string[] toBeat = Rivals();
        Play("choose next", "wait phase FlyByCompetitors", "wait phase Freestyle", "key down W", "wait 6", "key up W");
        Pause();
        Assert.Equal(0f, Clock.TimeScale);
        // Closing the options must lead back to the pause menu and not into the run, and only
        // resuming sets the time going again.
        Play(
            "choose options",
            "wait screen OptionsMenu",
            "back",
            "wait screen PauseMenu",
            "choose resumeRun",
            "wait 1"
        );
        Assert.Equal(1f, Clock.TimeScale);
        Pause();
        // Nothing is pressed after the retry, so the truck stands still until the time is up. The
        // extra 0.3 seconds show that the countdown sound may ring out after the text has
        // appeared.
        Play("choose retryRun", "wait phase RaceStart", "wait phase Freestyle", "wait text Time's up", "wait 0.3");
        Assert.True(IsHeard(GameAudio.Clips.Countdown), "The last beep is cut off.");
        Play("wait 1");
        Assert.True(Shader.Globals.GetFloat("_Excitement") < 0.5f, "The stands cheer for a truck that never moved.");
        Play("wait phase FreestyleLeaderboard", "wait 2");
        Assert.Equal(toBeat, Rivals()); // the same as in the table before the run
        Assert.Equal(0f, ProgressOf("complete_freestyle_without_mud")); // only on the podium
        GoHome();

        // Reward 11 is the prize for twelfth place, paid a single time. The same sum is checked
        // again after a restart to show that it was saved.
        Assert.Equal(cash + Info.GetReward(11).Value, (long)Player.Cash);
        RestartInGarage();
        Assert.Equal(cash + Info.GetReward(11).Value, (long)Player.Cash);
    }

    [Theory]
    [InlineData(nameof(Phases.FreestyleLeaderboard))]
    [InlineData(nameof(Phases.UnlockScreen))]
    public void APlayerWhoClosesTheWindowAfterAFirstWinIsToldOnceOfTheNewVenue(string lastPage)
    {
        StartInHub();
        DifficultyCalculator weak = Easy(Info);
        // A modifier of 0 takes the rivals' points away, so the single stunt below is enough for a
        // first win.
        weak.ScoreModifier = 0f;
        Enter(() => new GameModeFreestyle(Info, weak, true));
        Play("wait phase Freestyle", "wait 6", "stunt height 8 speed 6 flip 320", "wait 9");
        EndRun();
        Play("wait phase FreestyleLeaderboard", "wait 1");
        // For the table the window closes right there, before the new venue has been announced. In
        // the other case the player has already reached the page that announces it.
        if (lastPage != nameof(Phases.FreestyleLeaderboard))
            Play("choose next", "wait phase " + lastPage, "wait 2");
        RestartInGarage();
        // The first restart must still bring the message, and the second must not, so showing it
        // has to be remembered beyond the session.
        Play("wait text New venue unlocked: " + FOZ.Info.ByType<LevelInfo>().ElementAt(1).Name);
        RestartInGarage();
        Play("wait 3");
        Assert.Null(SceneObject.FindFirst<NotificationDropdownUI>());
    }

    /// <summary>The player is a newcomer with a sponsor, who then comes back and is last.</summary>
    [Fact]
    public void AWinIsPaidRecordedAndUnlocksTheNextVenueOnce()
    {
        StartInHub();
        Player.HighScores.Submit(
            FOZ.Info.ByType<CareerInfo>().First(career => career is { IsChampionship: true, SponsorDivision: > 0 }),
            1f,
            0,
            won: true
        );
        long cash = (long)Player.Cash;
        int sponsor = Player.GetHighestSponsorReward();
        var statistics = Player.Statistics;
        // Skipping up to the event's own venue leaves that one first, so element 1 is the venue
        // after it: from A, B, C with the event at B, it is C.
        LevelInfo next = FOZ
            .Info.ByType<LevelInfo>()
            .SkipWhile(venue => !venue.Equals(Info.GetLevelInfo()))
            .ElementAt(1);
        DifficultyCalculator weak = Easy(Info);
        // The rivals are weak but not at zero as in the test above, because the display has to
        // name a score to beat.
        weak.ScoreModifier = 0.01f;
        Enter(() => new GameModeFreestyle(Info, weak, false));
        Play("wait phase FreestyleStandings", "wait 2");
        // Eleventh place is the one directly above the player, who starts twelfth, so its score
        // must be what the display names as next.
        string last = SceneObject
            .FindAll<EventLeaderboardScoreUI>()
            .Single(row => row.place.Text == "11th")
            .score2.Text;
        Play("choose next", "wait phase Freestyle", "wait 4.5");
        var hud = SceneObject.FindFirst<FreestyleModeHUDUI>()!;
        Assert.Equal(("12/12", "Next: " + Plain(last)), (Plain(hud.position.Text), hud.scoreToBeat.Text));
        Assert.True(AreKeysShown(), "A newcomer doesn't know the keys.");
        // Two presses of W, one of S and one of R are what the statistics must show after the run
        // as 2, 1 and 1.
        Play(
            "wait 1.5",
            "key press W",
            "wait 0.2",
            "key press W",
            "wait 0.2",
            "key press S",
            "wait 0.2",
            "key press R",
            "wait 3"
        );
        Play("stunt height 8 speed 6 flip 320", "wait 9");
        Assert.Equal(("1/12", "In the lead"), (Plain(hud.position.Text), hud.scoreToBeat.Text));
        // The total is noted before the next combo is started. That combo is never completed, so
        // its 1,200 points must not appear in the final score.
        string points = hud.total.Text;
        Do(() => ((Phases.Freestyle)ActivePhase!).Started(1200, new TrickAir(TruckInRun) { Name = "Air" }, 4));
        // The score is shown without the multiplier, 1,200 beside ×4 and not 4,800.
        Assert.Equal(("1,200", "×4"), (hud.score.Text, hud.multiplier.Text));
        Assert.StartsWith("Big air", hud.tricks.Text, StringComparison.OrdinalIgnoreCase);
        EndRun();
        Play("wait phase FreestyleLeaderboard", "wait 1");
        // The truck's position is taken in the camera's coordinates, where Z is the distance
        // ahead. Dividing X by Z gives a place in the picture that doesn't depend on the distance:
        // X of -3 at Z of 10 is -0.3, to one side of the middle.
        Vector3 seen = SceneObject
            .FindAll<SceneCamera>()
            .First(view => view.Enabled && view.Target is null)
            .Placement.InversePoint(TruckInRun.Placement.Position);
        Assert.True(
            seen.Z is > 7f and < 30f && seen.X / seen.Z is > -0.45f and < 0f,
            $"The truck stands at {seen}, and not beside the table."
        );
        EventLeaderboardScoreUI own = SceneObject.FindAll<EventLeaderboardScoreUI>().Single(row => row.mark.Enabled);
        Assert.Equal(("1st", points), (own.place.Text, Plain(own.score1.Text)));
        Assert.Equal(1f, ProgressOf("complete_freestyle_without_mud"));
        Assert.Equal((2, 1, 1), (statistics.TimesAccelerated, statistics.TimesBraked, statistics.TimesReset));
        Assert.InRange(statistics.TotalAirDistance, 3f, 30f);
        // The winner gets the sponsor's reward in full, while the last place further down only
        // gets a share of it.
        cash += Info.GetReward(0).Value + sponsor;
        Assert.Equal(cash, (long)Player.Cash);
        Play("choose next", "wait phase UnlockScreen", "wait 1");
        Assert.Same(AssetStore.Load<Sprite>(next.Logo), SceneObject.FindFirst<EventFinalScreenUI>()!.levelLogo.Sprite);
        Play("choose nextButton", "wait mode GameModeGarage");
        // Seeing the unlock page uses up the list of new venues, so a later run has nothing left
        // to announce.
        Assert.Empty(Player.NewLevels);

        // The distance is added directly to the statistics, which turns a newcomer into an
        // experienced driver for whom the key hints must stay hidden.
        statistics.AddTravelDistance(3000f);
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 4.5");
        Assert.False(AreKeysShown(), "He has driven for long enough.");
        EndRun();
        Play("wait phase FreestyleLeaderboard", "wait 2", "choose next");
        // The wait ends at whatever phase follows the table, so the check after it sees the very
        // next page.
        WaitUntil(() => ActivePhase is not Phases.FreestyleLeaderboard);
        Assert.IsNotType<Phases.UnlockScreen>(ActivePhase);
        HighscoreData results = Player.HighScores;
        float best = results.GetBestScore(Info);
        // The second, worse run adds a loss but must leave the best score and the best rank of the
        // win alone.
        Assert.Equal(
            (points, 1, 1, 1),
            (best.ToString("N0"), results.GetBestRank(Info), results.GetWins(Info), results.GetLosses(Info))
        );
        Assert.Equal((long)best, OnBoard(Info.GetLeaderboardInfo()).First());
        // The sponsor's share for twelfth place is its prize divided by the first prize, times the
        // sponsor's reward, rounded down.
        Assert.Equal(
            cash
                + Info.GetReward(11).Value
                + (int)((float)Info.GetReward(11).Value / Info.GetReward(0).Value * sponsor),
            (long)Player.Cash
        );
        Assert.True(Player.IsLevelUnlocked(next));

        // The hints may still be in the scene when hidden, so their opacity decides.
        static bool AreKeysShown() => SceneObject.FindFirst<InGameControlsUI>()!.drivingHints.Alpha > 0f;
    }

    [Fact]
    public void RivalsChangeForASecondShowAndSuitTheChampionshipLevel()
    {
        const int Championships = 4;
        StartInHub();
        Player.CareerLevel = Championships;
        // One earlier result at this event makes the coming show the second one, which is meeting
        // 1 when counted from zero.
        Player.HighScores.Submit(Info, 1f, 12, won: false);
        // Going through the menus lets the game choose the rivals' strength, which is the thing
        // under test here.
        Play(
            "patience 200",
            "choose SingleEventButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "choose selectButton",
            "wait phase FreestyleStandings",
            "wait 2"
        );
        string best = SceneObject.FindAll<EventLeaderboardScoreUI>().Single(row => row.place.Text == "1st").score2.Text;
        float strength = DifficultyCalculator.ForMeeting(Info, Championships, meeting: 1).ScoreModifier,
            most = Info.BaseMaxScore * strength;
        // The points between the weakest and the strongest score are split among eleven rivals,
        // and the best one draws from the top band. With a range of 1,000 to 12,000 a band is
        // 1,000 wide, so he must have 11,000 to 12,000, with a little room for rounding.
        float band = (most - Info.BaseMinScore * strength) / 11f; // each rival's range of points
        Assert.InRange(
            int.Parse(Plain(best), NumberStyles.Number, CultureInfo.InvariantCulture),
            most - band - 12f,
            most + 1f
        );
    }

    /// <param name="left">Seconds on the clock when the crowd takes the bonus time back.</param>
    /// <param name="isReset">Whether the truck is put back on its wheels, instead of a combo being lost.</param>
    [Theory]
    [InlineData(32f, false)]
    [InlineData(20f, true)]
    [InlineData(2f, false)] // the countdown sounds already
    public void TheCountdownEndsWithTheRunEvenIfBonusTimeIsLost(float left, bool isReset)
    {
        StartInHub();
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 5");
        var run = (Phases.Freestyle)ActivePhase!;
        UVTimer clock = SceneObject.FindFirst<FreestyleModeHUDUI>()!.timeValue;
        // Three combos with a multiplier of 5 and no points fill the bonus without touching the
        // score. The clock above 120 seconds below confirms that the extra time was given.
        Do(() =>
        {
            for (int i = 0; i < 3; i++)
                run.Started(0, new TrickAir(TruckInRun) { Name = "Air" }, 5);
        });
        Play("wait 1");
        Assert.True(clock.Seconds > 120f, "There is no bonus time.");
        WaitUntil(() => clock.Seconds < left);
        // Taken just before the loss, so the time until the end of the run can be measured from
        // it.
        float lostAt = Clock.Time;
        if (isReset)
            Play("key press R");
        else
            Do(run.Failed);
        // A pause only fits in if time remains after the loss. Otherwise the run is over at once
        // and the pause menu would come too late.
        if (left > BonusMeter.BONUSTIME_AMOUNT)
        {
            Play("wait 0.5");
            Pause();
            Play("wait 3", "choose resumeRun"); // the countdown stands still as well
        }
        Play("wait text Time's up");
        // What is left after the loss decides the end, but never less than zero, plus a second of
        // tolerance. If the bonus were 30 seconds, 32 on the clock would leave 2, and 20 would
        // leave none.
        Assert.InRange(Clock.Time - lostAt, 0f, MathF.Max(left - BonusMeter.BONUSTIME_AMOUNT, 0f) + 1f);
        // However the time was lost, the countdown must be at the same point of its sound when the
        // text appears. Single also fails if the sound is playing twice.
        Assert.InRange(
            SceneObject
                .FindAll<SoundSource>()
                .Single(source => source.IsPlaying && source.Clip?.Name == GameAudio.Clips.Countdown)
                .Time,
            4.2f,
            4.4f
        );
    }

    [Fact]
    public void ARunWhoseLastSecondsAreLostAsAPauseBeginsOnlyEndsAfterThePause()
    {
        StartInHub();
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 5");
        var run = (Phases.Freestyle)ActivePhase!;
        Do(() =>
        {
            for (int i = 0; i < 3; i++)
                run.Started(0, new TrickAir(TruckInRun) { Name = "Air" }, 5);
        });
        UVTimer clock = SceneObject.FindFirst<FreestyleModeHUDUI>()!.timeValue;
        // With a second less than the bonus on the clock, losing the bonus is sure to use up the
        // whole run.
        WaitUntil(() => clock.Seconds < BonusMeter.BONUSTIME_AMOUNT - 1f);
        // The key is sent and one frame is run by hand, so that the failure falls between the key
        // press and the opening of the menu. Waiting for the menu before calling Failed would miss
        // this case.
        Do(() => DeviceScript.Send("key press Escape"));
        EngineLoop.Frame(Clock.StepLength); // the menu comes with the next frame
        run.Failed();
        Play("wait screen PauseMenu", "wait 1");
        Assert.False(ShownScreens.ShowsText("Time's up"), "The menu offers to retry a run that is over.");
        Play("choose resumeRun", "wait text Time's up", "wait phase FreestyleLeaderboard");
    }

    /// <summary>
    /// A source without a clip never matches, since its name is then null.
    /// </summary>
    private static bool IsHeard(string clip) =>
        SceneObject.FindAll<SoundSource>().Any(source => source.IsPlaying && source.Clip?.Name == clip);

    [Fact]
    public void ClosingTheProgramDuringTheCountUpLosesNothing()
    {
        StartInHub();
        long cash = (long)Player.Cash;
        float wear = EngineWear;
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "key down W", "wait 6", "key up W");
        Pause();
        Play("choose retryRun", "wait phase RaceStart");
        // Wear is noted again after the retry, so that the final check concerns the second run
        // alone and not the wear carried over from the first.
        float retried = EngineWear;
        Assert.True(retried > wear, "A retry must not mend the engine.");
        Play("wait phase Freestyle", "key down W", "wait 6", "key up W");
        Pause();
        Play("choose endRun", "choose yesButton", "wait phase FreestyleLeaderboard", "wait 2");
        // The restart comes two seconds into the results page, so prize and wear must have been
        // saved without the player moving on.
        RestartInGarage();
        Assert.Equal(cash + Info.GetReward(11).Value, (long)Player.Cash);
        Assert.True(EngineWear > retried, "The wear of the run is lost.");
    }

    [Theory]
    [InlineData("retryRun")]
    [InlineData("mainMenu")]
    [InlineData("the window's cross")]
    public void PracticeStatisticsAreSavedHoweverTheRunEnds(string end)
    {
        StartInHub();
        Enter(() => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")));
        Play("wait phase Practice", "wait 6", "key down W", "wait 6", "key up W");
        // Closing the window goes straight to Quit, while the other two ways lead through the
        // pause menu. Of those, only leaving for the main menu asks for confirmation.
        if (end == "the window's cross")
            Quit();
        else
        {
            Pause();
            Play("choose " + end);
            if (end == "mainMenu")
                Play("choose yesButton");
            Play("wait 1");
        }
        // The file itself is read instead of the player's data in memory, so only what was really
        // written counts. Single fails unless the folder holds exactly one file.
        using var row = new JsonTextReader(
            File.OpenText(Directory.GetFiles(DataFolder + "/data/FOZ.Indexes.Statistics").Single())
        );
        var saved = JObject.Load(row);
        // The path finds the value at whatever depth it is stored, so the test doesn't depend on
        // how the file is nested.
        Assert.True((float)saved.SelectToken("$..TotalDistanceTravelled")! > 10f);
        Assert.True((int)saved.SelectToken("$..TimesAccelerated")! > 0);
    }

    [Fact]
    public void LeftoverThrottleTapsSkipNoResultsAndBuyNoRepair()
    {
        StartInHub();
        // Worn parts and plenty of cash make a repair both possible and affordable, so a stray tap
        // that bought one would show in the cash.
        foreach (PartData part in Player.Trucks.Selected!.EquippedParts())
            part.Wear = 0.3f;
        GiveCash(100_000);
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("use pad", "wait phase RaceStart", "wait phase Freestyle", "wait 5");
        EndRun();
        // The four taps come as soon as the table appears and must not skip it. After the wait
        // below, the same tap does move on.
        Play("wait phase FreestyleLeaderboard", Tap, Tap, Tap, Tap);
        Assert.IsType<Phases.FreestyleLeaderboard>(ActivePhase);

        Play("wait 2");
        long cash = Player.Cash;
        // Tapping continues page by page until the repairs are reached, whatever pages lie
        // between.
        while (ActivePhase is not Phases.GarageRepairs)
            Play(Tap, "wait 0.5");
        // One more tap on the repairs page must still buy nothing.
        Play("wait 1", Tap, "wait 1");
        Assert.Equal(cash, (long)Player.Cash);
    }

    [Fact]
    public void RepeatedlyLeavingARunLeaksNothing()
    {
        StartInHub();
        long cash = (long)Player.Cash;
        float wear = EngineWear;
        var counts = new int[4];
        for (int i = 0; i < counts.Length; i++)
        {
            Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
            Play("wait phase RaceStart", "wait phase Freestyle", "key down W", "wait 6", "key up W");
            Pause();
            Play("choose mainMenu", "choose yesButton", "wait phase GarageEntry", "wait 3");
            Assert.Equal(1f, Clock.TimeScale);
            // Inactive objects are counted too, so anything left behind but merely switched off is
            // noticed.
            counts[i] = SceneObject.FindAll<Placement>(includeInactive: true).Length;
        }
        // The first round isn't compared, as it may create things that are then kept for good.
        // From the second to the fourth the number has to stay the same.
        Assert.Equal(counts[1], counts[^1]);
        // Leaving for the main menu pays nothing, but the wear of the driving stays.
        Assert.Equal(cash, (long)Player.Cash);
        Assert.True(EngineWear > wear, "Who leaves in time has driven for nothing.");
    }

    [Fact]
    public void ARunMakesNoGarbage()
    {
        StartInHub();
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        // The truck drives and steers for a while before the measurement, so what is allocated
        // once at the start isn't counted.
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 4", "key down W", "wait 2", "key down D", "wait 12");
        Assert.InRange(GarbageOfAFrame(), 0, 0);
    }

    [Fact]
    public void TheGamepadCanPauseAndDisconnectingItAlsoPauses()
    {
        StartInHub();
        Enter(() => new GameModeFreestyle(Info, Easy(Info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "use pad", "wait 4", "left", "wait 0.5");
        var run = ActivePhase;
        // The first time the focus moves down and the menu is closed by going back. The second
        // time submit is pressed at once, and it must resume, so the menu may not remember the old
        // focus.
        Play("pad press start", "wait screen PauseMenu", "wait 0.5", "down", "back", "wait gone PauseMenu", "wait 0.5");
        Play("pad press start", "wait screen PauseMenu", "wait 0.5", "submit", "wait gone PauseMenu", "wait 0.5");
        Assert.Same(run, ActivePhase); // the look at "Retry" is forgotten
        Assert.Equal(1f, Clock.TimeScale);
        // Nothing else is pressed after the unplugging, so the menu that follows can only come
        // from the lost gamepad.
        DeviceScript.Send("pad unplug");
        Play("wait screen PauseMenu");
        Assert.Equal(0f, Clock.TimeScale);
    }

    [Fact]
    public void PracticeHasNoClock()
    {
        StartInHub();
        Enter(() => new GameModePractice(FOZ.Info.ByType<PracticeEventInfo>().First()));
        Play("wait phase FlyByCompetitors", "wait phase Practice", "wait 6");
        Assert.False(SceneObject.FindFirst<PracticeEventHUDUI>()!.timeValue.ActiveAndEnabled);
        // Faster time makes a hidden limit run out during the wait. The scale is shared by
        // whatever reads Clock, so it is set back to 1 afterwards.
        Clock.TimeScale = 100f;
        Play("wait 40");
        Clock.TimeScale = 1f;
        Assert.IsType<Phases.Practice>(ActivePhase);
    }

    [Fact]
    public void PracticeLeavesTheTruckAsItWas()
    {
        StartInHub();
        // The snapshot is compared as text after the return to the garage, so a change that is
        // only made when the run ends is caught as well.
        string before = Belongings();
        Enter(() => new GameModePractice(FOZ.Info.ByType<PracticeEventInfo>().First()));
        Play("wait phase Practice", "key down W", "wait 20", "key up W");
        Pause();
        Play("choose endRun", "choose yesButton", "wait phase GarageEntry");
        Assert.Equal(before, Belongings());
    }
}
