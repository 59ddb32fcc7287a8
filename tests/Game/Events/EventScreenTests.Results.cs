/*
 * Checks the tables shown before and after a run, and the screens that give out prizes, unlocks
 * and photos. A test builds its scores by hand from the shared rivals, player and prizes, passes a
 * screen factory to Open, lets engine time run and compares what ScreenReader reads with a literal
 * text. Open also ends the screen before it, so whatever is asked of a screen has to come before
 * the next Open. In the tables a leading * marks the player's row, and ~ marks rivals who are not
 * going through.
 */
using System.Linq;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using JUXFramework.IoC;
using JUXFramework.Lights;
using Xunit;

namespace FOZ.UnitTests;

// The tables before and after a run, and the awards.
public sealed partial class EventScreenTests
{
    /// <summary>
    /// The same scores feed both screens: first with the player at 0, which reads as a dash, then
    /// with a real result that lifts the player from 12th to 3rd.
    /// </summary>
    [Fact]
    public void FreestyleTablesShowTheScoresToBeatAndThenThePrizes()
    {
        // The sponsor cash below is drawn from these prizes. Third place reads 500, which equals
        // 1,000 × 600 / 1,200.
        var info = new FreestyleEventInfo { EventRewards = prizes };
        var scores = new EventScores<FreestyleScore>(true);
        // The scores fall by 1,003 a place, from 11,111 for No. 1 to 11,111 - 10 × 1,003 = 1,081
        // for No. 11.
        foreach (var (index, rival) in rivals.Index())
            scores.Add(new FreestyleScore(rival, 11_111 - 1003 * index, null!));
        scores.Add(new FreestyleScore(player, 0, null!));
        Open(() => new FreestyleStandings(scores, player, view, Venues[2], Globals, 0f, this));
        ScreenReader.Expect(
            """
            Standings
            [Harbour Yard Logo]
            Place | Name | Score
            1st | No. 1 | 11,111
            2nd | No. 2 | 10,108
            3rd | No. 3 | 9,105
            4th | No. 4 | 8,102
            5th | No. 5 | 7,099
            6th | No. 6 | 6,096
            7th | No. 7 | 5,093
            8th | No. 8 | 4,090
            9th | No. 9 | 3,087
            10th | No. 10 | 2,084
            11th | No. 11 | 1,081
            *12th | *Mud Hen | *-
            Next | [Right]
            ENTER | Select
            """
        );
        // This takes the place of the player's 0: the next table still has twelve rows and a
        // single Mud Hen. 9,876 falls between No. 2 with 10,108 and No. 3 with 9,105, so the
        // rivals from No. 3 down slip one place and one prize.
        scores.Add(new FreestyleScore(player, 9876, null!));
        // The expected text is that of the finished table, so the screen gets five seconds instead
        // of the default 1.5.
        Open(
            () =>
                new FreestyleLeaderboard(
                    scores,
                    player,
                    prizes,
                    GameModuleEvent.SponsorRewardsOf(info, 600),
                    view,
                    Venues[2],
                    this,
                    Globals,
                    this
                ),
            5f
        );
        ScreenReader.Expect(
            """
            3rd place
            [Harbour Yard Logo]
            Winnings
            [money] | *1,000
            Sponsor cash
            [money] | *500
            Place | Name | Score | Prize
            1st | No. 1 | 11,111 | 1,200
            2nd | No. 2 | 10,108 | 1,100
            *3rd | *Mud Hen | *9,876 | *1,000
            4th | No. 3 | 9,105 | 900
            5th | No. 4 | 8,102 | 800
            6th | No. 5 | 7,099 | 700
            7th | No. 6 | 6,096 | 600
            8th | No. 7 | 5,093 | 500
            9th | No. 8 | 4,090 | 400
            10th | No. 9 | 3,087 | 300
            11th | No. 10 | 2,084 | 200
            12th | No. 11 | 1,081 | 100
            Next | [Right]
            ENTER | Select
            """
        );
    }

    [Fact]
    public void TheMudRunBreakdownRevealsOneFigureAtATime()
    {
        // The total is given and not worked out here, so the test is about how figures are
        // written: 83.25 seconds become 1:23.250, and 3.5 seconds of penalty become -0:03.500.
        var result = new Phases.MudBogging.Result
        {
            gatesPassed = 17,
            polesSmashed = 4,
            scoreMultiplier = 1.6f,
            totalScore = 1360,
            timeTaken = 83.25f,
            penaltyTime = 3.5f,
        };
        // One second is enough for the first two figures and too short for the rest, so the text
        // has no total yet and offers Skip in place of Next.
        Open(() => new MudBoggingBreakdown(result, Venues[2], Globals, view, this), 1f);
        ScreenReader.Expect(
            """
            Event complete
            [Harbour Yard]
            [Harbour Yard Logo]
            Gates passed | 17
            Gates knocked down | 4
            Skip | [Right]
            ENTER | Select
            """
        );
        Press("skipButton");
        Assert.NotNull(ShownScreens.FindControl("nextButton"));
        EngineLoop.Advance(1.5f); // only the total is still counting up
        ScreenReader.Expect(
            """
            Event complete
            [Harbour Yard]
            [Harbour Yard Logo]
            Gates passed | 17
            Gates knocked down | 4
            Time taken | 1:23.250
            Penalties | -0:03.500
            Time bonus | +×1.6
            Total score | *1,360
            Next | [Right]
            ENTER | Select
            """
        );
        // The player's 1,360 is just above the best rival's 1,350. The rivals go down by 103 a
        // place, to 1,350 - 10 × 103 = 320.
        var scores = new EventScores<MudBoggingScore>(true) { new(player, 1360, null!) };
        foreach (var (index, rival) in rivals.Index())
            scores.Add(new MudBoggingScore(rival, 1350 - 103 * index, null!));
        // With null for the sponsor rewards, the sponsor section that the freestyle table has is
        // left out.
        Open(() => new MudBoggingLeaderboard(scores, player, prizes, null, view, Venues[4], this, Globals, this), 5f);
        ScreenReader.Expect(
            """
            1st place
            [Saltline Logo]
            Winnings
            [money] | *1,200
            Place | Name | Score | Prize
            *1st | *Mud Hen | *1,360 | *1,200
            2nd | No. 1 | 1,350 | 1,100
            3rd | No. 2 | 1,247 | 1,000
            4th | No. 3 | 1,144 | 900
            5th | No. 4 | 1,041 | 800
            6th | No. 5 | 938 | 700
            7th | No. 6 | 835 | 600
            8th | No. 7 | 732 | 500
            9th | No. 8 | 629 | 400
            10th | No. 9 | 526 | 300
            11th | No. 10 | 423 | 200
            12th | No. 11 | 320 | 100
            Next | [Right]
            ENTER | Select
            """
        );
    }

    /// <summary>
    /// Follows one tournament from the times to beat to the prizes. ownRun and table are carried
    /// from step to step, so a change to the player's splits alters the expected text of the later
    /// screens too.
    /// </summary>
    [Fact]
    public void TournamentScreensShowTheTimesOfEachRound()
    {
        // No. 1 to No. 10 get 19 + Id seconds, that is 20 to 29. No. 11 and the player have no
        // splits, which reads as a dash. The array is already in order of place.
        DragBracketResult[] toBeat =
        [
            .. rivals[..10].Select(rival => Timed(rival, 19f + rival.Id)),
            new(rivals[10], null!),
            new(player, null!),
        ];
        // The 8 appears in the headline and sets the limit from which rivals are marked ~. The
        // player keeps the * even at 12th.
        Open(() => new DragStandings(toBeat, player, view, Venues[2], Globals, 0f, 8, this));
        ScreenReader.Expect(
            """
            Standings
            The 8 quickest go through to the knockout
            [Harbour Yard Logo]
            Place | Name | Time
            1st | No. 1 | 0:20.000
            2nd | No. 2 | 0:21.000
            3rd | No. 3 | 0:22.000
            4th | No. 4 | 0:23.000
            5th | No. 5 | 0:24.000
            6th | No. 6 | 0:25.000
            7th | No. 7 | 0:26.000
            8th | No. 8 | 0:27.000
            ~9th | ~No. 9 | ~0:28.000
            ~10th | ~No. 10 | ~0:29.000
            ~11th | ~No. 11 | ~-
            *12th | *Mud Hen | *-
            Next | [Right]
            ENTER | Select
            """
        );
        // own starts with three empty splits that are filled one by one, while other gets its
        // three at once: 7.1 + 8.2 + 8.4 = 23.7 seconds.
        DragSplits own = new(3),
            other = new([7.1f, 8.2f, 8.4f]);
        // The values are the lengths of the sections, not readings of a running clock: 6.1 + 7.2 +
        // 8.3 = 21.6 seconds, or 24.1 with the penalty.
        own.RegisterCheckpoint(0, 6.1f);
        // Added between the first two checkpoints, the penalty counts towards the second split and
        // is shown there as +2.5. At another point in the sequence it would land on another split.
        own.AddPenalty(2.5f);
        own.RegisterCheckpoint(1, 7.2f);
        own.RegisterCheckpoint(2, 8.3f);
        DragBracketResult ownRun = new(player, own, null!);
        // No. 11 now has splits but no checkpoint, which reads as Did not finish and not as a
        // dash.
        DragBracketResult[] table =
        [
            .. rivals[..10].Select(rival => Timed(rival, 19f + rival.Id)),
            ownRun,
            new(rivals[10], new DragSplits(3), null!),
        ];
        // ownRun is eleventh in the list, but its 24.1 seconds belong between No. 5 with 24 and
        // No. 6 with 25. The prize screen later takes the player's place from the index in this
        // array, so it must be sorted first.
        table = [.. table.OrderBy(result => result.Score)];
        Open(() => new DragStandings(table, player, view, Venues[2], Globals, 0f, 8, this));
        ScreenReader.Expect(
            """
            Qualified
            The 8 quickest go through to the knockout
            [Harbour Yard Logo]
            Place | Name | Penalties | Time
            1st | No. 1 | 0:20.000
            2nd | No. 2 | 0:21.000
            3rd | No. 3 | 0:22.000
            4th | No. 4 | 0:23.000
            5th | No. 5 | 0:24.000
            *6th | *Mud Hen | *+0:02.500 | *0:24.100
            7th | No. 6 | 0:25.000
            8th | No. 7 | 0:26.000
            ~9th | ~No. 8 | ~0:27.000
            ~10th | ~No. 9 | ~0:28.000
            ~11th | ~No. 10 | ~0:29.000
            ~12th | ~No. 11 | ~Did not finish
            Next | [Right]
            ENTER | Select
            """
        );
        var tournament = new KnockoutTournament(rivals, player);
        // This leaves No. 1 to No. 7 and the player, paired as neighbours: 1 and 2, 3 and 4, 5 and
        // the player, 6 and 7.
        tournament.CompleteRound(table);
        // Runs the quarter-finals, and must come after qualifying so that GetCurrentCompetitors
        // yields the eight. Odd Ids get 30 - 5 + Id × 0.1 and even ones 30 + Id × 0.1, so No. 1
        // with 25.1 beats No. 2 with 30.2. The player's 20 beats No. 5 with 25.5.
        tournament.CompleteRound(
            tournament
                .GetCurrentCompetitors()
                .Select(who => Timed(who, who == player ? 20f : 30f + who.Id % 2 * -5f + who.Id * 0.1f))
        );
        Open(() => new DragKnockout(tournament, player, Venues[2], view, Globals, this), 3f);
        // A time stands beside the round it led to: the quarter-final column holds the qualifying
        // times, and the semi-final column those of the quarter-finals.
        ScreenReader.Expect(
            """
            Knockout
            Quarter-final | Semi-final | Final
            No. 1 | 0:20.000
            No. 2 | 0:21.000 | No. 1 | 0:25.100 | [Harbour Yard Logo]
            No. 3 | 0:22.000 | No. 3 | 0:25.300
            No. 4 | 0:23.000
            No. 5 | 0:24.000
            Mud Hen | 0:24.100 | Mud Hen | 0:20.000
            No. 6 | 0:25.000 | No. 7 | 0:25.700
            No. 7 | 0:26.000
            Next | [Right]
            ENTER | Select
            """
        );
        // The screen takes the two results as they are, so the pair need not match the bracket,
        // where No. 4 went out. The player drove faster, 21.6 against 23.7 seconds, but loses with
        // 24.1 through the penalty.
        Open(() =>
            new Phases.DragResults(
                DragRoundType.Final,
                new(rivals[3], other, null!),
                ownRun,
                Venues[2],
                view,
                Globals,
                this
            )
        );
        ScreenReader.Expect(
            """
            Final
            [Harbour Yard Logo]
            No. 4 | +Winner
            Split 1 | Split 2 | Split 3
            0:07.100 | 0:08.200 | 0:08.400
            Total | 0:23.700
            VS
            *Mud Hen | Out
            Split 1 | Split 2 | Split 3
            0:06.100 | 0:07.200 +2.5 | 0:08.300
            Time taken | 0:21.600 | Penalties | -+0:02.500
            Total | 0:24.100
            Next | [Right]
            ENTER | Select
            """
        );
        // The index counts from 0: the player is at 5, which reads as 6th and earns prizes[5],
        // 1200 - 5 × 100 = 700.
        Open(
            () => new DragEndResults(table, prizes, table.IndexOf(player), null, view, Venues[2], this, Globals, this),
            5f
        );
        ScreenReader.Expect(
            """
            6th place
            [Harbour Yard Logo]
            Winnings
            [money] | *700
            Place | Name | Prize
            1st | No. 1 | 1,200
            2nd | No. 2 | 1,100
            3rd | No. 3 | 1,000
            4th | No. 4 | 900
            5th | No. 5 | 800
            *6th | *Mud Hen | *700
            7th | No. 6 | 600
            8th | No. 7 | 500
            9th | No. 8 | 400
            10th | No. 9 | 300
            11th | No. 10 | 200
            12th | No. 11 | 100
            Next | [Right]
            ENTER | Select
            """
        );
    }

    /// <summary>
    /// Places go into these screens counted from 0, so 1 reads as 2nd.
    /// </summary>
    [Fact]
    public void EndScreensShowThePlaceAndWhatItUnlocked()
    {
        Open(() => new UnlockScreen(1, Venues[3], view, Globals, this), 4f);
        ScreenReader.Expect(
            """
            Event complete
            [Trophy 2]
            *2nd place
            New venue unlocked
            [Pine Ridge]
            [Pine Ridge Logo]
            Next | [Right]
            ENTER | Select
            """
        );
        // The second number is the earlier best, and 2 reads as belt3_third. Second place in
        // Careers[2] pays 2 × 2000 + 1100 = 5,100, and the stage it opens offers 3 × 2000 + 1200 =
        // 7,200.
        Open(() => new Phases.Career.FinalScreen(1, 2, nextUnlocked: true, Careers[2], view, this, Globals, this), 7f);
        ScreenReader.Expect(
            """
            Championship complete
            [belt3_second]
            *2nd place
            [money] | *5,100
            Stage 4 is open
            Stage 4 | First prize | [money] | *7,200
            Night Circuit | [Fairground Logo] | [Old Quarry Logo]
            [Star] | [Flag] | [Gauge] | [Drop] | [belt4_none]
            Freestyle | Dragrace | Quartermile | Mudbogging
            Previous best | [belt3_third]
            Next | [Right]
            ENTER | Select
            """
        );
        // On the podium the confetti has been fired and hangs as children under the cannons.
        Assert.All(SceneObject.FindFirst<CareerFinalScreenUI>()!.ConfettiCannons, cannon =>
            Assert.NotEmpty(cannon.Placement.Children)
        );
        // With int.MaxValue as the earlier best there is no Previous best line. No stage follows
        // the last one, so the screen shows stage 5 itself with the belt just won.
        Open(
            () =>
                new Phases.Career.FinalScreen(
                    0,
                    int.MaxValue,
                    nextUnlocked: false,
                    Careers[^1],
                    view,
                    this,
                    Globals,
                    this
                ),
            7f
        );
        ScreenReader.Expect(
            """
            Championship complete
            [belt5_first]
            *1st place
            [money] | *9,200
            Number one in the world!
            Stage 5 | First prize | [money] | *9,200
            The Big One | [Fairground Logo] | [Old Quarry Logo] | [Riverbend Logo]
            [Star] | [Flag] | [Drop] | [belt5_first]
            Freestyle | Dragrace | Mudbogging
            Next | [Right]
            ENTER | Select
            """
        );
        // An earlier best of 3 is fourth place, off the podium, and is not shown either. The next
        // stage stays locked, so its lines carry a ~.
        Open(() => new Phases.Career.FinalScreen(5, 3, nextUnlocked: false, Careers[1], view, this, Globals, this), 7f);
        ScreenReader.Expect(
            """
            No podium this time
            [belt2_none]
            *6th place
            [money] | *2,700
            Tune up and try again
            ~Stage 3 | ~First prize | ~[money] | ~*5,200
            ~Timber Trophy | ~[Pine Ridge Logo] | ~[Saltline Logo]
            ~*Finish the previous stage in the top three.
            ~[Star] | ~[Flag] | ~[Gauge] | ~[Drop] | ~[belt3_none] | ~[Lock]
            ~Freestyle | ~Dragrace | ~Quartermile | ~Mudbogging
            Next | [Right]
            ENTER | Select
            """
        );

        // The player's 40 points lie between No. 3 with 47 - 2 × 3 = 41 and No. 4 with 38.
        var scores = new EventScores<CareerEventScore>(sortByDescending: true) { new(player, 40) };
        foreach (var (index, rival) in rivals.Index())
            scores.Add(new CareerEventScore(rival, 47 - 3 * index));
        // This still concerns the sixth place above, whose screen stays until the next Open: no
        // confetti was fired.
        Assert.All(SceneObject.FindFirst<CareerFinalScreenUI>()!.ConfettiCannons, cannon =>
            Assert.Empty(cannon.Placement.Children)
        );
        // The event number is printed as given, so it counts from 1, unlike the places above.
        Open(() =>
            new CareerRankingScreen(scores, player, 2, 5, view, Assets.Load<Sprite>(Venues[5].Logo), Globals, this)
        );
        ScreenReader.Expect(
            """
            Overall standings
            After event 2 of 5
            [Fairground Logo]
            Place | Name | Points
            1st | No. 1 | 47
            2nd | No. 2 | 44
            3rd | No. 3 | 41
            *4th | *Mud Hen | *40
            5th | No. 4 | 38
            6th | No. 5 | 35
            7th | No. 6 | 32
            8th | No. 7 | 29
            9th | No. 8 | 26
            10th | No. 9 | 23
            11th | No. 10 | 20
            12th | No. 11 | 17
            Next | [Right]
            ENTER | Select
            """
        );
    }

    [Fact]
    public void ThePlayerCanShareOneOrAllPhotosOfARun()
    {
        // The widths differ so that a photo can be recognised in the gallery. The null is a slot
        // without a picture, and the later slots keep their indexes.
        RenderTexture?[] photos = [new(160, 90), null, new(176, 99), new(192, 108)];
        var gallery = Context.Current.Get<Screenshots>();
        Open(() => new EndPhotoScreen(photos, view, Globals, this));
        ScreenReader.Expect(
            """
            Caught on camera
            Share them all, or pick one
            [Share] | Share all
            Continue | [Right]
            """
        );
        Press("previews[2]");
        ScreenReader.Expect(
            """
            Caught on camera
            Share them all, or pick one
            [Check]
            [Share] | Share this one
            Continue | [Right]
            ESC | Back
            """
        );
        Share();
        Press("previews[2]"); // deselects the photo
        Share();
        // The picked photo went first. Sharing all then added the other two in slot order, without
        // the null and without a second copy of the one 176 wide.
        Assert.Equal([176, 160, 192], gallery.Select(photo => photo.Width));
        Press("continueButton");
        // There is one flag per slot, including the empty one, which stays false.
        Assert.Equal([true, false, true, true], Assert.IsType<EndPhotoScreen.Continue>(end).UploadedPhotos);

        // Shares the selected photo, or all when none is selected. It waits for the message
        // however long saving takes, then closes the dialog so that the next press reaches the
        // photo screen.
        static void Share()
        {
            Press("uploadButton");
            RunUntil(() => ShownScreens.ShowsText("saved here"));
            EngineLoop.Advance(1f);
            Press("noButton");
        }
    }
}
