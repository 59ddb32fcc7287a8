/*
 * Opens the screens for choosing a venue, an event or a championship, and compares what they read
 * as with literal text. The constructor sets the language, truck, prices and prizes on which the
 * expected numbers rest. A test passes a factory to Open, which keeps the current screen in phase,
 * and clicks through it with Press. The class is itself the owner that screens report to, and
 * OnEnd leaves their result in end. xUnit makes a new object for each test, so these fields do not
 * carry over.
 */
using System;
using System.Linq;
using System.Numerics;
using EngineLayer;
using FOZ.Phases;
using FOZ.SelfTest;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

/// <summary>
/// All that a player reads between the choice of an event and its prize, screen by screen. No two values are alike, so
/// that none can stand for another.
/// </summary>
public sealed partial class EventScreenTests : GameTest, IPhaseOwner, ICashDisplay, EventTypeCareer.IListener
{
    private readonly Placement view = new SceneObject("View").Placement;
    private readonly Truck truck;
    private readonly CompetitorData player;
    /// <summary>
    /// The Ids 1 to 11 make the names No. 1 to No. 11, so rivals[3] is No. 4. With the player they
    /// fill a table of twelve.
    /// </summary>
    private readonly CompetitorData[] rivals = [.. Enumerable.Range(1, 11).Select(id => new Rival(id))];
    /// <summary>
    /// Indexed by place from 0: 1,200 for the winner, down to 1200 - 11 × 100 = 100 for the
    /// twelfth.
    /// </summary>
    private readonly EventReward[] prizes =
    [
        .. Enumerable.Range(0, 12).Select(place => (EventReward)(1200 - 100 * place)),
    ];
    /// <summary>
    /// The screen opened last. It is null until the first Open, which therefore has nothing to hide
    /// or end.
    /// </summary>
    private IPhase? phase;
    /// <summary>
    /// It is not cleared between screens, so null means that no screen has reported a result so far
    /// in the test.
    /// </summary>
    private IData? end;

    public EventScreenTests()
    {
        // The expected texts are in English, whatever language was set before.
        Language.Current = SystemLanguage.English;
        truck = GiveTruck();
        truck.TruckName = "Mud Hen";
        Player.Trucks.Selected = truck;
        player = new PlayerCompetitorData(truck, 0);

        // The test has its own prices and prizes, so that the game's may change. The content is read anew at the next
        // start.
        foreach (var (index, venue) in Venues.Index())
            venue.ToSingleEventInfo<FreestyleEventInfo>().EventRewards = [1300 + 10 * index];
        // Passes and venues share an index: the venue at 2 costs 12,000 + 2 × 1,000 = 14,000 to
        // unlock, and offers 1300 + 2 × 10 = 1,320 as its first prize.
        foreach (var (index, pass) in Info.ByType<LevelUnlockPassInfo>().Index())
            pass.BasePrice = 12_000 + 1000 * index;
        foreach (var (index, career) in Careers.Index())
        {
            // The championships lie 2,000 apart: the one at index 2 pays its winner 2 × 2000 +
            // 1200 = 5,200.
            career.EventRewards = [.. prizes.Select(prize => (EventReward)(2000 * index + prize.Value))];
            // The sponsor bonus in the venue browser is the championship prize divided by this:
            // 5,200 / 10 = 520.
            career.SponsorDivision = 10;
        }
    }

    /// <summary>
    /// The array is built at each access, but the infos in it are shared, which is how the prizes
    /// set in the constructor reach the screens. The tests pick venues by index and so depend on
    /// the order of ByType.
    /// </summary>
    private static LevelInfo[] Venues => [.. Info.ByType<LevelInfo>()];
    private static CareerInfo[] Careers => [.. Info.ByType<CareerInfo>()];

    [Fact]
    public void TheVenueBrowserShowsResultsAndHowToUnlockAVenue()
    {
        HighscoreData results = Player.HighScores;
        // Place 1 is second and brings a bonus of 1,100 / 10 = 110. The win in Careers[2] brings
        // 520, the highest earned, so that championship is the one named. Stages without a result
        // show the bonus for a win, marked ~.
        results.Submit(Careers[0], 60f, 1, won: false);
        results.Submit(Careers[2], 61f, 0, won: true);
        // The better results must stand after the worse ones. Dividing by 0.9 makes a time longer,
        // 31.5 / 0.9 = 35, and multiplying makes a score lower, 48,250 × 0.9 = 43,425. Of the
        // eight results the first drag race is the one win, hence 7 losses; the championships are
        // not counted.
        foreach (bool isSecond in (bool[])[false, true]) // the second results are worse
        {
            float share = isSecond ? 0.9f : 1f;
            results.Submit(
                Venues[2].ToSingleEventInfo<DragEventInfo>(),
                31.5f / share,
                isSecond ? 4 : 1,
                won: !isSecond
            );
            results.Submit(
                Venues[2].ToSingleEventInfo<QuarterMileEventInfo>(),
                18.75f / share,
                isSecond ? 4 : 3,
                won: false
            );
            results.Submit(
                Venues[2].ToSingleEventInfo<FreestyleEventInfo>(),
                48_250f * share,
                isSecond ? 4 : 2,
                won: false
            );
            results.Submit(
                Venues[2].ToSingleEventInfo<MudBoggingEventInfo>(),
                712f * share,
                isSecond ? 6 : 5,
                won: false
            );
        }
        // The browser opens at the venue played last, here one that is still locked. The cash
        // below covers its price.
        Player.LastLevelIndex = 2;
        Player.Cash = 50_000;
        Open(() => new EventSelectSingle(Venues, Globals, this));
        ScreenReader.Expect(
            """
            Choose a venue
            First prize | 1,320
            +1 win | 7 losses
            *[Trophy] | Drag race | 0:31.500
            [Trophy] | Quarter mile | 0:18.750
            [Trophy] | Freestyle | 48,250
            [Trophy] | Mud bogging | 712
            Max. sponsor bonus: Timber Trophy | 520
            [belt1_second] | [belt2_none] | [belt3_first] | [belt4_none] | [belt5_none]
            110 | ~320 | 520 | ~720 | ~920
            [Lock]
            [Harbour Yard Logo]
            Win an event at the previous venue, or buy your way in.
            [Left] | [Harbour Yard] | [Right]
            [Harbour Yard_circuit]
            [SmallDot] | [SmallDot] | [Dot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot]
            ~Select | ~[Right]
            ESC | Back
            Unlock | [money] | *14,000
            """
        );
        Press("unlockButton");
        ScreenReader.Expect(
            """
            Unlock this venue for 14,000?
            No | Yes
            """
        );
        // After No the venue must still be for sale, because the next press needs the unlock
        // button again.
        Press("noButton");
        Press("unlockButton");
        Press("yesButton");
        ScreenReader.Expect(
            """
            Choose a venue
            First prize | 1,320
            +1 win | 7 losses
            *[Trophy] | Drag race | 0:31.500
            [Trophy] | Quarter mile | 0:18.750
            [Trophy] | Freestyle | 48,250
            [Trophy] | Mud bogging | 712
            Max. sponsor bonus: Timber Trophy | 520
            [belt1_second] | [belt2_none] | [belt3_first] | [belt4_none] | [belt5_none]
            110 | ~320 | 520 | ~720 | ~920
            [Harbour Yard Logo]
            [Left] | [Harbour Yard] | [Right]
            [Harbour Yard_circuit]
            [SmallDot] | [SmallDot] | [Dot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot]
            Select | [Right]
            ESC | Back
            """
        );
        // Buying one venue does not open the next: index 3 is locked, at 12,000 + 3 × 1,000 =
        // 15,000, and has no results to show.
        Press("rightButton");
        ScreenReader.Expect(
            """
            Choose a venue
            First prize | 1,330
            +0 wins | 0 losses
            [Trophy] | Drag race | -:--.---
            [Trophy] | Quarter mile | -:--.---
            [Trophy] | Freestyle | -
            [Trophy] | Mud bogging | -
            Max. sponsor bonus: Timber Trophy | 520
            [belt1_second] | [belt2_none] | [belt3_first] | [belt4_none] | [belt5_none]
            110 | ~320 | 520 | ~720 | ~920
            [Lock]
            [Pine Ridge Logo]
            Win an event at the previous venue, or buy your way in.
            [Left] | [Pine Ridge] | [Right]
            [Pine Ridge_circuit]
            [SmallDot] | [SmallDot] | [SmallDot] | [Dot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot]
            ~Select | ~[Right]
            ESC | Back
            Unlock | [money] | *15,000
            """
        );
        // The browser stands at index 3. A pull to the left, with a negative x, leads on to 4 and
        // then 5, and one to the right leads back to 4, so the steps depend on their order.
        foreach (var (way, venue) in ((float, int)[])[(-300f, 4), (-300f, 5), (300f, 4)]) // a finger pulls the next one in from the side
        {
            SwipeInputZone zone = SceneObject.FindFirst<SinglePlayerEventSelectUI>()!.SwipeZone;
            var finger = new PointerEvent
            {
                Position = zone.SceneObject.Rect!.GetScreenCentre(),
                Delta = new Vector2(way, 0f),
            };
            // No engine time passes between these calls, so the index must have changed by the
            // time the finger is lifted.
            zone.OnPointerDown(finger);
            zone.OnDrag(finger);
            zone.OnPointerUp(finger);
            Assert.Equal(venue, Player.LastLevelIndex);
        }
    }

    [Fact]
    public void EventTypesAreShownSideBySide()
    {
        // Index 3 is Mudbogging, which comes up in the middle with Quartermile and Practice beside
        // it. The event types are reached through Select in the venue browser, so that is opened
        // first.
        Player.LastEventTypeIndex = 3;
        Open(() => new EventSelectSingle(Venues, Globals, this));
        Press("selectButton");
        ScreenReader.Expect(
            """
            Choose an event
            [posterTruck]
            [posterTruck] | [posterTruck]
            [Left] | [Right]
            Quartermile | Practice
            Mudbogging
            Flat out down a straight, but round the mud where you can. | No clock and no rivals. The whole arena is yours.
            Plough through the gates, and whatever you do, keep moving.
            [SmallDot] | [SmallDot] | [SmallDot] | [Dot] | [SmallDot]
            Select | [Right]
            ESC | Back
            """
        );
        // One step to the left brings index 2 to the middle, and Dragrace moves in at its side
        // while Practice drops out of the text.
        Press("leftButton");
        ScreenReader.Expect(
            """
            Choose an event
            [posterTruck]
            [posterTruck]
            [posterTruck] | [posterTruck]
            [Left] | [Right]
            Dragrace | Mudbogging
            Quartermile
            Side by side over jumps and bends. Win, or you are out. | Plough through the gates, and whatever you do, keep moving.
            Flat out down a straight, but round the mud where you can.
            [SmallDot] | [SmallDot] | [Dot] | [SmallDot] | [SmallDot]
            Select | [Right]
            ESC | Back
            """
        );
        Press("practiceIcon"); // from the side it only comes to the middle
        Assert.Null(end);
        Press("practiceIcon");
        // The result is the info of the chosen event itself, so its type tells which one was
        // picked.
        Assert.Equal((typeof(PracticeEventInfo), 4), (end?.GetType(), Player.LastEventTypeIndex));
    }

    /// <summary>
    /// Goes through the questions asked before a championship under way is lost. Which one appears
    /// depends on the stage in view, the selected truck and Player.CurrentCareer, so the changes
    /// between the presses are part of the test.
    /// </summary>
    [Fact]
    public void TheCareerScreenShowsProgressAndWarnsBeforeLosingIt()
    {
        Player.HighScores.Submit(Careers[0], 60f, 1, won: false);
        Player.HighScores.Submit(Careers[1], 61f, 2, won: false);
        // The index counts from 0, so 1 reads as Event 2 of 4. The truck given here is the one the
        // championship is tied to, which matters further down.
        Player.CurrentCareer = new CareerData(Careers[2], new Seed(1), 11, truck) { CurrentEventIndex = 1 };
        Player.LastCareerIndex = 2;
        Open(() => new EventTypeCareer(Careers, Globals, this, this));
        ScreenReader.Expect(
            """
            Career
            Continue | Event 2 of 4
            Stage 3 | First prize | [money] | *5,200
            [Pine Ridge Logo] | [Saltline Logo] | ~Stage 4
            ~[Harbour Yard Logo] | Timber Trophy
            [Left] | [Right]
            [belt3_none] | ~[Star]
            [Star] | [Flag] | [Gauge] | [Drop] | ~Freestyle
            Freestyle | Dragrace | Quartermile | Mudbogging
            [SmallDot] | [SmallDot] | [Dot] | [SmallDot] | [SmallDot]
            Select | [Right]
            ESC | Back | R | Restart
            """
        );
        Press("restartButton");
        ScreenReader.Expect(
            """
            Start this championship again? Your points so far are lost.
            No | Yes
            """
        );
        Press("noButton");
        // Stage 2 is not the one under way, so it shows neither Continue nor Restart, and
        // selecting it asks whether to give up the other.
        Press("topLeftArrow");
        ScreenReader.Expect(
            """
            Career
            Stage 2 | First prize | [money] | *3,200
            [Copper Bowl Logo] | [Harbour Yard Logo] | ~Stage 3
            ~[Homestead Logo] | Iron and Salt
            [Left] | [Right]
            [belt2_third] | ~[Star]
            [Star] | [Flag] | [Gauge] | [Drop] | ~Freestyle
            Freestyle | Dragrace | Quartermile | Mudbogging
            [SmallDot] | [Dot] | [SmallDot] | [SmallDot] | [SmallDot]
            Select | [Right]
            ESC | Back
            """
        );
        Press("selectButton");
        ScreenReader.Expect(
            """
            You are in the middle of another championship. Give it up, and start this one?
            No | Yes
            """
        );
        Press("noButton");
        Open(() => new EventTypeCareer(Careers, Globals, this, this));
        Assert.Equal(1, Player.LastCareerIndex); // where the player was before leaving
        // The championship was entered with the first truck. Once another is selected, going on
        // needs a decision, and the dialog names both.
        Player.Trucks.Selected = GiveTruck(2);
        Player.Trucks.Selected.TruckName = "Tin Lizard";
        // The new screen opened at stage 2, so one step to the right leads back to the
        // championship under way.
        Press("topRightArrow");
        Press("selectButton");
        ScreenReader.Expect(
            """
            You entered this championship with Mud Hen, so you have to finish it in the same truck.
            Continue with Mud Hen
            Start again with Tin Lizard
            Cancel
            """
        );
        // Cancelling leaves the championship as it was, which the next step needs.
        Press("CareerSwitchTruckDialogUI.noButton");
        Player.CurrentCareer.PlayerTruckID = 0; // sold
        // With the entered truck gone, continuing is no longer on offer, and the question is just
        // whether to restart.
        Press("selectButton");
        ScreenReader.Expect(
            """
            The truck you entered is gone. Start this championship again?
            No | Yes
            """
        );
        // The question is still up here, so the Open below also checks that it hides and comes
        // back with its screen.
        Player.CurrentCareer.CurrentEventIndex = 0;
        Open(() => new EventTypeCareer(Careers, Globals, this, this));
        Assert.DoesNotContain("Continue", ScreenReader.Read()); // nothing has been driven yet, and so nothing would be lost
        // Before the first event Select goes straight through, although the entered truck is gone
        // and another is selected.
        Press("selectButton");
        Assert.Equal(Careers[2], Assert.IsType<EventTypeCareer.SelectCareer>(end).Info);
    }

    [Fact]
    public void TheNextEventAndStandingsAreShownBetweenCareerEvents()
    {
        // The amount is set by hand and must still read 4,321 after both results are submitted.
        var career = new CareerData(Careers[2], new Seed(1), 11, truck) { TotalEarnedCash = 4321 };
        // The career supplies the rivals, so the expected text takes their names from this array.
        // Indexes 0 to 10 are the rivals, and the player comes last.
        CompetitorData[] field = career.GetCompetitors(player);
        // The times equal the indexes, except for the player's 2.5, which is third behind field[1]
        // and field[2]. field[0] has 0 seconds, and the table expects it last, not first.
        career.Submit(
            field.Select((who, place) => Timed(who, who == player ? 2.5f : place)).OrderBy(result => result.Score)
        );
        // Now 0.5 wins for the player. The expected points fit 24 for a win and 2 less for each
        // place below: field[1] has 22 + 24 = 46, the player 20 + 24 = 44, field[2] 22 + 20 = 42,
        // and field[0] 2 + 2 = 4.
        career.Submit(
            field.Select((who, place) => Timed(who, who == player ? 0.5f : place)).OrderBy(result => result.Score)
        );
        Open(() => new EventSelectCareer(career, Globals, this));
        ScreenReader.Expect(
            $"""
            Event 3 of 4
            Quarter mile
            [Saltline Logo]
            [Saltline]
            [Saltline_circuit]
            Start | [Right]
            ESC | Back
            Won so far  4,321
            1st | {field[1].Name} | 46
            *2nd | *Mud Hen | *44
            3rd | {field[2].Name} | 42
            4th | {field[3].Name} | 36
            5th | {field[4].Name} | 32
            6th | {field[5].Name} | 28
            7th | {field[6].Name} | 24
            8th | {field[7].Name} | 20
            9th | {field[8].Name} | 16
            10th | {field[9].Name} | 12
            11th | {field[10].Name} | 8
            12th | {field[0].Name} | 4
            """
        );
        // The flag changes two texts: the label for going on, and what the question on leaving
        // says can be picked up later.
        Open(() => new CareerUpgradePrompt(inChampionship: true, Globals, this));
        ScreenReader.Expect(
            """
            In the pits
            [Flag] | Next event
            [Wrench] | Workshop
            ESC | Back | ENTER | Select
            """
        );
        Press("leaveButton");
        ScreenReader.Expect(
            """
            Back to the garage? You can pick up the championship later.
            Continue | Leave
            """
        );
        // The question on leaving is still open, so it goes through the hiding and showing in Open
        // along with its prompt.
        Open(() => new CareerUpgradePrompt(inChampionship: false, Globals, this));
        ScreenReader.Expect(
            """
            In the pits
            [Flag] | Continue career
            [Wrench] | Workshop
            ESC | Back | ENTER | Select
            """
        );
        Press("leaveButton");
        ScreenReader.Expect(
            """
            Back to the garage? You can pick up your career later.
            Continue | Leave
            """
        );
    }

    [Fact]
    public void SubscribersAreShownTheirDoubledPrizes()
    {
        Player.IsSubbed = true;
        Player.HighScores.Submit(Careers[0], 60f, 1, won: false);
        // The venue's 1,300 reads as 2,600, while the sponsor bonuses keep their plain values,
        // such as 1,100 / 10 = 110.
        Open(() => new EventSelectSingle(Venues, Globals, this));
        ScreenReader.Expect(
            """
            Choose a venue
            First prize | 2,600
            +0 wins | 0 losses
            [Trophy] | Drag race | -:--.---
            [Trophy] | Quarter mile | -:--.---
            [Trophy] | Freestyle | -
            [Trophy] | Mud bogging | -
            Max. sponsor bonus: Barnyard Cup | 110
            [belt1_second] | [belt2_none] | [belt3_none] | [belt4_none] | [belt5_none]
            110 | ~320 | ~520 | ~720 | ~920
            [Homestead Logo]
            [Left] | [Homestead] | [Right]
            [Homestead_circuit]
            [Dot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot] | [SmallDot]
            Select | [Right]
            ESC | Back
            """
        );
        // The prizes also serve as the sponsor rewards below, so both amounts read 2 × 1,200 =
        // 2,400. The Prize column keeps the plain 1,200, even in the player's row.
        var scores = new EventScores<FreestyleScore>(true) { new(player, 9876, null!), new(rivals[0], 9875, null!) };
        Open(() => new FreestyleLeaderboard(scores, player, prizes, prizes, view, Venues[2], this, Globals, this), 5f);
        ScreenReader.Expect(
            """
            1st place
            [Harbour Yard Logo]
            Winnings
            [money] | *2,400
            +Doubled for subscribers
            Sponsor cash
            [money] | *2,400
            +Doubled for subscribers
            Place | Name | Score | Prize
            *1st | *Mud Hen | *9,876 | *1,200
            2nd | No. 1 | 9,875 | 1,100
            Next | [Right]
            ENTER | Select
            """
        );
        // Winning Careers[1] pays 2 × (2000 + 1200) = 6,400, but the next stage is announced with
        // its plain 5,200.
        Open(
            () =>
                new Phases.Career.FinalScreen(
                    0,
                    int.MaxValue,
                    nextUnlocked: true,
                    Careers[1],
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
            [belt2_first]
            *1st place
            [money] | *6,400
            Stage 3 is open
            Stage 3 | First prize | [money] | *5,200
            Timber Trophy | [Pine Ridge Logo] | [Saltline Logo]
            [Star] | [Flag] | [Gauge] | [Drop] | [belt3_none]
            Freestyle | Dragrace | Quartermile | Mudbogging
            Next | [Right]
            ENTER | Select
            """
        );
    }

    /// <summary>
    /// Opens a screen and ends the one before, which must hide while something else is shown, and come back afterwards.
    /// </summary>
    private void Open(Func<IPhase> next, float seconds = 1.5f)
    {
        // The first call finds null here and skips the block. An EndPhotoScreen is also replaced
        // without being hidden or ended.
        if (phase is Phase before and not EndPhotoScreen)
        {
            // This is compared with the text after the return, so the screen must have settled by
            // now. One that is still counting up would read differently the second time.
            string read = ScreenReader.Read();
            before.OnHide();
            EngineLoop.Advance(0.5f);
            Assert.Equal("", ScreenReader.Read());
            before.OnShow();
            EngineLoop.Advance(0.5f);
            Assert.Equal(read, ScreenReader.Read());
            before.End();
            EngineLoop.Advance(0.5f);
        }
        // The factory runs after the old screen has ended and had half a second to go, so lookups
        // such as FindFirst find the new one.
        phase = next();
        EngineLoop.Advance(seconds);
    }

    /// <summary>
    /// Takes a control's name, with an index for one of a list, as in previews[2]. A name that
    /// yields null or something other than a UiButton fails the test with an exception. The second
    /// that follows lets a dialog open or close before the caller reads or presses again.
    /// </summary>
    private static void Press(string control)
    {
        ((UiButton)ShownScreens.FindControl(control)!).OnSubmit(new UiEvent());
        EngineLoop.Advance(1f);
    }

    /// <summary>
    /// The screens ask for a listener, an owner and a cash display. The empty members let the class
    /// be passed for these roles where a test checks nothing.
    /// </summary>
    void EventTypeCareer.IListener.OnCareerStageStarted(CareerData newCareer) { }

    void EventTypeCareer.IListener.OnCareerStageSelected(CareerInfo selectedCareer) { }

    /// <summary>
    /// The sender is not looked at, and a later result overwrites an earlier one.
    /// </summary>
    void IPhaseOwner.OnEnd(IPhase sender, IData data) => end = data;

    void IPhaseOwner.OnData(IPhase sender, IData data) { }

    void ICashDisplay.SetFunds(long cash) { }

    void ICashDisplay.ShowWallet(bool visible) { }

    /// <summary>
    /// A single split makes the total equal to the given seconds, with no penalty, so a test can
    /// set places directly through the times.
    /// </summary>
    private static DragBracketResult Timed(CompetitorData competitor, float seconds) =>
        new(competitor, new DragSplits([seconds]), null!);

    /// <summary>
    /// The name is made from the Id, so a rival whose time was worked out from its Id can be
    /// recognised in the text by the same number.
    /// </summary>
    private sealed class Rival(long id) : CompetitorData(null!, "No. " + id, id);
}
