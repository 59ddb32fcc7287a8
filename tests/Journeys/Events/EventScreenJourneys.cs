/*
 * Plays whole events by scripted input and checks what the screens show against the money,
 * records, photos and backups that remain. Each test begins with StartInHub, enters a game mode
 * with Enter, and moves on with Play steps that wait for a phase before the test reads its
 * objects. The helpers at the end and the two table properties search the live scene whenever they
 * are called, so they are only meaningful while the right phase is showing. Values needed for a
 * later comparison, such as cash or names, are copied into locals before the step that may change
 * them.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using JUXFramework;
using JUXFramework.IoC;
using Xunit;
using Directory = System.IO.Directory;
using File = System.IO.File;

namespace FOZ.UnitTests;

/// <summary>
/// Reads the screens on the way through an event, and compares them with what was driven and what the player then has.
/// </summary>
public sealed class EventScreenJourneys : EventJourney
{
    /// <summary>
    /// The scene is searched on each access, and sorting by sibling index makes Table[0] the first
    /// row of the table. To compare with an earlier table, copy the values first, because the rows
    /// read later are those then in the scene.
    /// </summary>
    private static EventLeaderboardScoreUI[] Table =>
        [.. SceneObject.FindAll<EventLeaderboardScoreUI>().OrderBy(row => row.Placement.SiblingIndex)];
    /// <summary>
    /// Names come in the order of Table, so an index found here also serves there, as long as the
    /// table doesn't change between the two reads.
    /// </summary>
    private static string[] Names => [.. Table.Select(row => row.playerName.Text)];

    [Fact]
    public void QuarterMileOpponentsMatchTheTablesAndSecondPlaceIsPaid()
    {
        // The player qualifies on the second try, wins two knockout rounds and loses the final, so
        // the pay and the records must be those of second place.
        StartInHub();
        // A won championship with a sponsor division gives the player a sponsor, whose reward is
        // read below. With a reward of zero the bonus check at the end would prove nothing.
        Player.HighScores.Submit(
            Info.ByType<CareerInfo>().First(career => career is { IsChampionship: true, SponsorDivision: > 0 }),
            1f,
            0,
            won: true
        );
        var strip = AtHomestead<QuarterMileEventInfo>("quartermile");
        long cash = (long)Player.Cash;
        int sponsor = Player.GetHighestSponsorReward();
        Enter(() => new GameModeQuarterMile(strip, Easy(strip), false));
        Play("wait phase DragStandings", "wait 2");
        string[] field = Names;
        // "Mud Hen" is the player's own name. Nobody has seen a run of his yet, so he stands last
        // and field[^2] is the rival directly above him.
        Assert.Equal("Mud Hen", field[^1]);
        Play("choose next");
        Skip("FlyByCompetitors", "RaceStart");
        Skip("RaceStart", "Drag");
        // The rival for the qualifier is the one directly above the player in the table.
        Assert.Equal(field[^2], Opponent());
        Play("wait 4");
        Pause();
        Play("choose retryRun");
        Decide(wins: true);
        Play("wait phase DragStandings", "wait 2");
        Assert.Equal(field.Order(), Names.Order()); // a retry brings nobody new
        // The winning run puts the player first with 3 seconds. His rival's place may have
        // changed, so the row with the 6 seconds is found by the name kept from the first table.
        Assert.Equal(("Mud Hen", "0:03.000"), (Names[0], Plain(Table[0].score2.Text)));
        Assert.Equal("0:06.000", Plain(Table[Names.IndexOf(field[^2])].score2.Text));
        Play("choose next");

        // Rounds 0, 1 and 2 are the quarter final, the semi final and the final.
        for (int round = 0; round < 3; round++)
        {
            Play("wait phase DragKnockout", "wait 2");
            var tree = SceneObject.FindFirst<DragQualifierMenuUI>()!;
            // The names are copied while the tree is on screen, since the next step leaves it and
            // the rival is only known once the race has begun.
            string[] plates =
            [
                .. (
                    round switch
                    {
                        0 => tree.quaterFinal,
                        1 => tree.semiFinal,
                        _ => tree.final,
                    }
                ).Select(plate => plate.CompetitorName),
            ];
            Play("choose nextButton", "wait phase RaceStart", "wait phase Drag");
            // Neighbouring plates race each other, and the XOR with 1 turns an index into that of
            // its partner: 4 becomes 5, and 5 becomes 4. This holds only while pairs begin at even
            // indexes.
            Assert.Equal(plates[plates.IndexOf("Mud Hen") ^ 1], Opponent());
            // The least mud is 0.15, 0.30 and 0.45 for the three rounds.
            Assert.InRange(((Drag)ActivePhase!).opponentLane.Truck.UnderCarriageMud, 0.15f * (round + 1), 1f); // from races that the opponent won
            Play("wait text Late start", "wait 3");
            if (round == 0)
            {
                // The first dialog is closed by going back with Yes in focus, which must count as
                // No. The second is submitted without moving the focus, so it must open on No and
                // not remember Yes. The race has to survive both, and the refused retry after
                // them.
                Pause();
                Play(
                    "use keys",
                    "choose mainMenu",
                    "wait text forfeit the whole knockout",
                    "focus yesButton",
                    "back",
                    "wait gone ConfirmDialog"
                );
                Play(
                    "choose mainMenu",
                    "wait text forfeit the whole knockout",
                    "wait 0.5",
                    "submit",
                    "wait gone ConfirmDialog"
                ); // No again
                Play(
                    "use mouse",
                    "choose retryRun",
                    "wait text Start again from the qualifier",
                    "choose noButton",
                    "choose resumeRun",
                    "wait 0.5"
                );
            }
            // Times of 1 second win the first two rounds against 2 seconds, and 50 seconds lose
            // the final.
            float seconds = round < 2 ? 1f : 50f;
            // All four wheels are broken at the end of each round below, so from the second round
            // on this shows that the truck was made whole in between.
            VehicleTruck truck = ((Drag)ActivePhase!).playerLane.Truck;
            Assert.False(truck.AllWheelsBroken, "The wheels of the last round are still missing.");
            Do(() =>
            {
                Array.ForEach([0, 1, 2, 3], truck.BreakWheel);
                ((Drag)ActivePhase!).EndWith(seconds, 2f, 2f);
            });
            Play("wait phase DragResults", "choose nextButton");
        }

        Play("wait phase DragEndResults", "wait 4");
        // Rewards are indexed from zero, so 1 is second place. The sponsor pays in proportion to
        // the prize, rounded down: with half of the first prize and a sponsor reward of 1,001, the
        // bonus is 500. The cast to float comes before the division, so no fraction is lost there.
        int prize = strip.GetReward(1).Value,
            bonus = (int)((float)prize / strip.GetReward(0).Value * sponsor);
        // Single also fails if no row or more than one is marked as the player's.
        var own = Table.Single(row => row.mark.Enabled);
        Assert.Equal(
            ("2nd", "Mud Hen", prize.ToString("N0")),
            (own.place.Text, own.playerName.Text, Plain(own.score2.Text))
        );
        var screen = SceneObject.FindFirst<EventLeaderboardUI>()!;
        Assert.Equal(
            (prize.ToString("N0"), bonus.ToString("N0")),
            (Plain(screen.playerRewardValue.Text), Plain(screen.careerRewardValue.Text))
        );
        GoHome();
        Play("wait phase GarageRepairs");

        HighscoreData results = Player.HighScores;
        Assert.Equal(cash + prize + bonus, (long)Player.Cash);
        // The best score is the 3 seconds, as less is better here and the slow final must not
        // replace it. Second place is stored as rank 2 and counts as a loss, not as a win.
        Assert.Equal(
            (3f, 2, 0, 1),
            (results.GetBestScore(strip), results.GetBestRank(strip), results.GetWins(strip), results.GetLosses(strip))
        );
        // The board holds whole numbers, 3,000 for each second given to EndWith: 1 becomes 3,000
        // and 50 becomes 150,000. Distinct folds the repeated times into one.
        Assert.Equal([3_000, 150_000], OnBoard(strip.GetLeaderboardInfo()).Distinct());
        // The quarter mile must not leave a score under the ordinary drag race of the same venue.
        Assert.False(results.HasScore(AtHomestead<DragEventInfo>("drag")));
    }

    [Fact]
    public void EachRunPhotoIsSavedOnceAndTheSharedOneIsMarked()
    {
        StartInHub();
        var info = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(info, Easy(info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 4");
        var hud = SceneObject.FindFirst<FreestyleModeHUDUI>()!;
        // The two calls give running totals, not gains: after 1,000 and then 1,500 the display
        // must show the difference of 500.
        Do(() => Array.ForEach([1000, 1500], ((Phases.Freestyle)ActivePhase!).Succeeded));
        Assert.Equal("+500", hud.banked.Text); // what the last combo has added
        // Losing all four wheels finishes the run, which is a quick way to the results without
        // waiting for the clock.
        Do(() => Array.ForEach([0, 1, 2, 3], TruckInRun.BreakWheel));
        Assert.True(Context.Current.Get<IAudio>().IsMusicHeldBack);
        Play("wait phase FreestyleLeaderboard");
        Assert.False(Context.Current.Get<IAudio>().IsMusicHeldBack);
        // Read at the table, when the run has already worn the truck, so that wear added again on
        // the way through the photo page to the garage would show.
        float wear = Player.Trucks.Selected!.GetOverallWear();
        Play("choose next", "wait phase EndPhotoScreen", "choose previews[1]");
        // The same photo is shared twice, and the second time must neither save another file nor
        // mark another one.
        for (int time = 0; time < 2; time++)
            Play(
                "wait text Share this one",
                "choose uploadButton",
                "wait text saved here",
                "choose noButton",
                "wait 1"
            );
        Play("choose EventEndPhotoScreen.continueButton", "wait mode GameModeGarage", "wait 1");
        Assert.Equal(wear, Player.Trucks.Selected.GetOverallWear()); // the run has worn it once
        var gallery = Context.Current.Get<Screenshots>();
        // Three photos belong to the run, and the shared one is told from the others by the ending
        // of its file name.
        Assert.Equal(
            (3, 1),
            (gallery.Count, gallery.Count(photo => photo.Name.EndsWith("_wanted", StringComparison.Ordinal)))
        );
    }

    /// <summary>
    /// The place says how far the player gets before the window closes, and the two numbers bound
    /// the photos found after the restart. For "photos" one is shared beforehand, so exactly three
    /// also means that it isn't saved again.
    /// </summary>
    [Theory]
    [InlineData("finish", 3, 3)]
    [InlineData("results", 3, 3)]
    [InlineData("photos", 3, 3)] // one of them is in the gallery already
    [InlineData("loading", 2, 3)] // one may be on its way to the disk at that moment
    [InlineData("loading", 0, 0)] // the disk is gone, which is no fault of the game
    public void RunPhotosOutliveAWindowThatIsClosedBeforeTheGarage(string place, int fewest, int most)
    {
        StartInHub();
        string disk = IOPath.Combine(DataFolder, "disk");
        // The real folder is moved aside and a symbolic link takes its place. Moving the target
        // later leaves the link pointing nowhere, which looks to the game like a disk that has
        // gone.
        Directory.Move(Screenshots.FolderPath, disk);
        File.CreateSymbolicLink(Screenshots.FolderPath, disk);
        var info = AtHomestead<FreestyleEventInfo>("freestyle");
        Enter(() => new GameModeFreestyle(info, Easy(info), true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 4");
        Do(() => Array.ForEach([0, 1, 2, 3], TruckInRun.BreakWheel));
        // "finish" stops five seconds after the wheels have broken, without waiting for the table.
        // The other places go on from the table.
        Play(place == "finish" ? "wait 5" : "wait phase FreestyleLeaderboard");
        if (place is "photos" or "loading")
            Play("choose next", "wait phase EndPhotoScreen");
        if (place == "photos")
            Play("choose previews[1]", "choose uploadButton", "wait text saved here", "choose noButton", "wait 1");
        if (place == "loading")
        {
            Play("choose EventEndPhotoScreen.continueButton");
            // The loading is caught by watching the state machine, since the window has to close
            // while it is still under way.
            WaitUntil(() => GameModeMachine.IsLoading);
        }
        // This must come before the restart, so that photos still to be written find no folder
        // behind the link.
        if (most == 0)
            Directory.Move(disk, disk + " elsewhere");
        RestartInGarage();
        // The gallery is fetched after the restart, so the count is what the new session found and
        // not what the old one remembered.
        Assert.InRange(Context.Current.Get<Screenshots>().Count, fewest, most);
    }

    [Fact]
    public void RunsStartOnGreenAndEndingOneWarnsWhatItCosts()
    {
        // Four modes go through the same steps: a pause during the lights, the start, the clock, a
        // pause in the run, both warnings refused, and at last the end of the run.
        StartInHub();
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        var bog = AtHomestead<MudBoggingEventInfo>("mudbogging");
        var race = AtHomestead<DragEventInfo>("drag");
        (
            Func<IGameMode> Mode,
            string Phase,
            float Begins,
            float Direction,
            string End,
            string Leave,
            string Next
        )[] runs =
        [
            (
                () => new GameModeFreestyle(arena, Easy(arena), true),
                "Freestyle",
                arena.Duration,
                -1f,
                "scored so far counts",
                "will not count",
                "FreestyleLeaderboard"
            ),
            (
                () => new GameModeMudBogging(bog, Easy(bog), true),
                "MudBogging",
                0f,
                1f,
                "scored so far counts",
                "will not count",
                "MudBoggingBreakdown"
            ),
            (
                () => new GameModeDrag(race, Easy(race), true),
                "Drag",
                0f,
                1f,
                "lowest prize of this round",
                "will not count",
                "DragStandings"
            ),
            (
                () => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")),
                "Practice",
                0f,
                0f,
                "End practice",
                "End practice",
                "GarageEntry"
            ),
        ];
        // Begins and Direction describe the clock. Freestyle counts down from its duration, mud
        // bogging and drag count up from zero, and practice has direction 0 because it has no
        // clock to compare.
        foreach (var (mode, phase, begins, direction, end, leave, next) in runs)
        {
            Enter(mode);
            Play("wait phase " + phase, "wait 0.5");
            Pause();
            // The pause is long enough for lights that kept running to reach green.
            Play("wait 4");
            Assert.False(IsGreen(), "The lights don't wait for the end of a pause.");
            Play("choose resumeRun");
            // The key goes down before green, so the speed check below shows that the truck is
            // held until the start, and the distance check shows that the same key press then
            // takes effect.
            if (phase != "Drag")
                Play("key down W"); // a race allows that, for a penalty
            WaitUntil(IsGreen);
            var truck = SceneObject.FindAll<VehicleTruck>().First();
            Assert.Contains(SceneObject.FindAll<SoundSource>(), source =>
                source.IsPlaying && source.Clip?.Name == GameAudio.Clips.StartHorn
            );
            // The position has to be taken at green, before the three seconds of driving that are
            // measured from it.
            Vector3 start = truck.Placement.Position;
            Assert.InRange(truck.Speed, -0.5f, 0.5f);
            Play("wait 3", "key up W");
            Assert.False(IsGreen(), "The lights are still in the way.");
            if (phase != "Drag")
                Assert.InRange(Vector3.Distance(start, truck.Placement.Position), 2f, 100f);
            // Whichever display is present supplies the clock. It may be null, and is only used
            // below if the direction isn't 0.
            UVTimer? clock = SceneObject.FindFirst<ScoreEventHUDUI>()?.timeValue
                ?? SceneObject.FindFirst<DragModeHUDUI>()?.time;
            // Three seconds after green, a run of 120 seconds would show 117 and a race 3, give or
            // take 0.3.
            if (direction != 0f)
                Assert.Equal(begins + 3f * direction, clock!.Seconds, 0.3f);

            var audio = Context.Current.Get<IAudio>();
            // The engine is heard and the music held back during a run, and a pause must turn both
            // round.
            Assert.True(IsHeard(truck) && audio.IsMusicHeldBack);
            Pause();
            Assert.False(
                SceneObject.FindAll<VehicleTruck>().Any(IsHeard),
                "An engine goes on while the game stands still."
            );
            Assert.False(audio.IsMusicHeldBack);
            // Both warnings are answered with No first, and the game must still be paused
            // afterwards. Only the second "choose endRun" is confirmed.
            Play(
                "choose mainMenu",
                "wait text " + leave,
                "choose noButton",
                "choose endRun",
                "wait text " + end,
                "choose noButton",
                "wait screen PauseMenu"
            );
            Assert.Equal(0f, Clock.TimeScale);
            Play("choose endRun", "choose yesButton", "wait phase " + next, "wait 0.5");
            // Practice leads straight to the garage, where no truck may sound. The other three
            // modes end on a page with results.
            Assert.Equal(next != "GarageEntry", SceneObject.FindAll<VehicleTruck>().Any(IsHeard)); // it idles beside the results
        }
    }

    /// <summary>The camera after each press of the key, and its distance from the truck in metres.</summary>
    private static readonly (VehicleCameraMode Camera, float Nearest, float Furthest)[] cameras =
    [
        (VehicleCameraMode.Follow, 4f, 12f),
        (VehicleCameraMode.Driver, 0f, 3f),
        (VehicleCameraMode.TV, 5f, 500f),
        (VehicleCameraMode.Bonnet, 0f, 3.5f),
        (VehicleCameraMode.Cabin, 0f, 3f),
        (VehicleCameraMode.FollowSimple, 6f, 20f),
    ];

    [Fact]
    public void KeysCycleThroughAllCamerasAndTakePhotosInARun()
    {
        // The order of the list is part of the test: the first press must give its first camera,
        // the sixth its last, and a seventh change starts again at the top.
        StartInHub();
        Enter(() => new GameModePractice(AtHomestead<PracticeEventInfo>("practice")));
        Play("wait phase Practice", "wait 6");
        var eyes = new List<Vector3>();
        foreach (var (camera, nearest, furthest) in cameras)
        {
            Play("key press C", "wait 0.5");
            Assert.Equal(camera, Player.CameraMode);
            // Cameras with a Target are passed over, so that the one filling the screen is
            // measured.
            Placement view = SceneObject
                .FindAll<SceneCamera>()
                .First(view => view.Enabled && view.Target is null)
                .Placement;
            Vector3 eye = view.Position,
                toTruck = CameraFocus.Of(TruckInRun).Position - eye;
            Assert.InRange(toTruck.Length(), nearest, furthest);
            // A limit of 0.85 allows about 32 degrees between the wanted direction and the view.
            // For cameras that may sit at the truck, the direction towards it means little, so the
            // truck's own forward is used.
            Vector3 wanted = nearest == 0f ? TruckInRun.Placement.Forward : Vectors.Normalise(toTruck); // from the truck it looks ahead
            Assert.True(Vector3.Dot(wanted, view.Forward) > 0.85f, $"{camera} looks past it.");
            // The eye is turned into the truck's coordinates, so that the truck's movement alone
            // can't make two equal cameras seem different. Views closer than 0.1 count as the
            // same.
            eye = TruckInRun.Placement.InversePoint(eye);
            Assert.DoesNotContain(eyes, other => Vector3.Distance(other, eye) < 0.1f);
            eyes.Add(eye);
        }
        var gallery = Context.Current.Get<Screenshots>();
        Play("key press F10");
        // The photo isn't there at once after the key, so the count is polled.
        WaitUntil(() => gallery.Count == 1);
        Assert.EndsWith("_wanted", gallery.Single().Name);

        // The buttons over the picture do the same.
        Play("choose cameraSwitch", "wait 0.5");
        // The button wraps round to the first camera and must not take a photo. The check after
        // the next photo shows the opposite, that taking one doesn't change the camera.
        Assert.Equal((cameras[0].Camera, 1), (Player.CameraMode, gallery.Count));
        Play("choose takeScreenshot");
        WaitUntil(() => gallery.Count == 2);
        Assert.Equal(cameras[0].Camera, Player.CameraMode);
        Play("choose InGameControls.pause", "wait screen PauseMenu");
    }

    [Fact]
    public void AfterAChampionshipBetterRivalsComeToSingleEvents()
    {
        StartInHub();
        CareerInfo career = Info.ByType<CareerInfo>().ElementAt(2);
        var arena = AtHomestead<FreestyleEventInfo>("freestyle");
        var last = (FreestyleEventInfo)career.GetEventInfos().Last();
        // The career is stored with its last event as the current one, so a single run finishes
        // the whole championship. The same object becomes the player's current career and is
        // saved.
        Saves.Save(
            Player.CurrentCareer = new CareerData(career, new Seed(1), 11, Player.Trucks.Selected!)
            {
                CurrentEventIndex = career.Events.Length - 1,
            }
        );
        Enter(() => new GameModeCareer(Player.CurrentCareer!, skipIntro: true));
        Play("wait phase RaceStart", "wait phase Freestyle", "wait 4");
        EndRun();
        Play("wait phase FreestyleLeaderboard");
        PassResults();
        // The single event is chosen through the menus instead of Enter, so the game picks the
        // difficulty itself and not the test.
        Play(
            "wait phase CareerRankingScreen",
            "choose next",
            "wait phase FinalScreen",
            "choose nextButton",
            "wait phase GarageRepairs",
            "wait 1",
            "back",
            "wait phase UpgradesCategorySelection",
            "wait 1",
            "back",
            "choose SingleEventButton",
            "choose selectButton",
            "wait screen GameModesUI",
            "choose selectButton",
            "wait phase FreestyleStandings",
            "wait 2"
        );
        // The championship run counts as a loss at its event but not as a meeting, which is why
        // the strength below is worked out for meeting 0.
        Assert.Equal((1, 0), (Player.HighScores.GetLosses(last), Player.HighScores.GetMeetings(last)));
        // With scores from zero up, the highest of eleven equal bands begins at 10/11 of the best
        // score, about 0.909. The limits leave a little room for rounding.
        float best = DifficultyCalculator.ForMeeting(arena, career.Level, 0).ScoreModifier * arena.BaseMaxScore;
        // The best score is drawn from the highest of eleven bands.
        Assert.InRange(
            float.Parse(Plain(Table[0].score2.Text), NumberStyles.Number, CultureInfo.InvariantCulture) / best,
            0.905f,
            1.001f
        );
    }

    [Fact]
    public void FailingToQualifyPaysForThePlaceAndEndsTheEvent()
    {
        StartInHub();
        // The expected total is built from the cash before the event, since the prize is paid
        // while the results are showing.
        long cash = (long)Player.Cash;
        var race = AtHomestead<DragEventInfo>("drag");
        Enter(() => new GameModeDrag(race, Easy(race), true));
        Decide(wins: false);
        // The long wait on the results gives a backup time to appear, so the zero below means that
        // none is made before the player goes home.
        Play(
            "wait phase DragStandings",
            "wait text Not qualified",
            "choose next",
            "wait phase DragEndResults",
            "wait 30"
        );
        Assert.Equal("12th", Table.Single(row => row.mark.Enabled).place.Text);
        Play("wait text " + Player.Cash.ToString("#,###", CultureInfo.InvariantCulture)); // in the wallet
        Assert.Equal(0, Backups());
        GoHome();
        Play("wait 90");
        Assert.Equal(1, Backups()); // soon after each event, but not during one
        // Twelfth place is rank 12 but reward 11, because ranks count from one and rewards from
        // zero.
        Assert.Equal((cash + race.GetReward(11).Value, 12), ((long)Player.Cash, Player.HighScores.GetBestRank(race)));
    }

    /// <summary>
    /// The count leaves the asynchronous call through a captured local, so it is right only if Run
    /// returns after the call has ended.
    /// </summary>
    private int Backups()
    {
        int count = 0;
        Run(async () => count = (await Context.Current.Get<IRemoteStorage>().GetSaveFilesAsync()).files.Count);
        return count;
    }

    /// <summary>
    /// Without lights in the scene the answer is false, so the same method serves to wait for green
    /// and to check that the lights have gone.
    /// </summary>
    private static bool IsGreen() =>
        SceneObject.FindFirst<DragLightsUI>() is { } lights
        && lights
            .lightGroup.GetComponentsInChildren<DragLightUI>()
            .Any(lamp => lamp.lights.Enabled && lamp.lights.Sprite == lights.greenLightsOn);

    /// <summary>
    /// A source counts as heard if it is playing anywhere below the truck; its volume isn't looked
    /// at.
    /// </summary>
    private static bool IsHeard(VehicleTruck truck) =>
        truck.GetComponentsInChildren<SoundSource>().Any(source => source.IsPlaying);

    /// <summary>
    /// The cast fails outside a Drag phase, so wait for that phase first. The quarter mile uses the
    /// same phase for its races.
    /// </summary>
    private static string Opponent() => ((Drag)Phase.GetActivePhase()!).opponentLane.Result.Competitor.Name;

    /// <summary>Skips a phase by its button, long before it would end by itself.</summary>
    private void Skip(string phase, string next)
    {
        Play("wait phase " + phase, "wait 0.5", "choose continueButton");
        // The time is taken after the press, so the wait before it doesn't count towards the half
        // second allowed.
        float pressed = Clock.Time;
        Play("wait phase " + next);
        Assert.InRange(Clock.Time - pressed, 0f, 0.5f);
    }
}
