/*
 * Plays events from their standings to their results and takes pictures on the way. A tour goes in
 * through Enter and ModeOf, then mixes scripted steps with calls of Do, which act on the live race
 * or truck to bring about what driving can't be relied on for, such as a win, a penalty or a lost
 * wheel. Leave, ShowPhotos and ShowWayHome handle the stretches where the next page depends on the
 * result. Steps build on each other, so their order must follow the phases of the game.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Content.Levels;
using FOZ.Phases;
using JUXFramework;

namespace FOZ.Look;

/// <summary>
/// The pages of events. Unlike those of the garage, each follows from the one before it, so a tour ends at a page that
/// can't be shown.
/// </summary>
internal static class EventTours
{
    /// <summary>The steps by which a player gives up a run, whose result then counts.</summary>
    public const string EndRun = Pause + "; choose endRun; choose yesButton";

    private const string Pause = "key down Escape; wait 0.1; key up Escape; wait screen PauseMenu";

    /// <summary>Single events at the first venue, with the first truck.</summary>
    public static IEnumerable<Tour> AtHomestead { get; } =
    [
        new("drag-won", Players.MakeFirst, WinDragTournament),
        new("drag-lost", Players.MakeFirst, LoseDragRace),
        new("quarter-mile", Players.MakeFirst, DriveQuarterMile),
        new("freestyle", Players.MakeFirst, DriveFreestyle),
        new("mud-bogging", Players.MakeFirst, DriveThroughMud),
        new("practice", Players.MakeFirst, Practise),
    ];

    /// <summary>A glance at each event of each venue, with a good truck.</summary>
    public static IEnumerable<Tour> AtAllVenues { get; } =
    [
        .. AllVenues.List.Select(venue => new Tour(
            "venue-" + venue.Name.ToLowerInvariant().Replace(' ', '-'),
            Players.MakePro,
            visitor => SeeVenue(visitor, venue.Name)
        )),
    ];

    private static void WinDragTournament(Visitor visitor)
    {
        Enter<DragEventInfo>(visitor, "Homestead");
        visitor.Show("standings", "wait phase DragStandings");
        visitor.Catch("fly-by", "choose next; wait phase FlyByCompetitors; wait 1.5");
        visitor.Catch("start", "wait phase RaceStart; wait 1");
        visitor.Catch("lights", "wait phase Drag; wait 1.5");
        visitor.Catch("late-start", "wait text Late start; wait 0.3");
        visitor.Catch("run", "drive practised 6");
        visitor.Catch("run-later", "drive practised 8");
        // The Drag phase must still be active here, as Decide reaches the race through it. The win
        // is forced because the later pages of this tour need it.
        Decide(visitor, wins: true);
        visitor.Show("qualified", "wait phase DragStandings");
        visitor.Show("quarter-final", "choose next; wait phase DragKnockout; wait 3");
        // Each round begins on the knockout page, so the first two end by opening it again: round
        // 1 gives round-1-won and then knockout-2. After round 3 there is no further knockout, and
        // Leave takes over.
        for (int round = 1; round <= 3; round++)
        {
            visitor.Play("choose nextButton; wait phase RaceStart; wait phase Drag; wait 5");
            Decide(visitor, wins: true);
            visitor.Show($"round-{round}-won", "wait phase DragResults");
            if (round < 3)
                visitor.Show($"knockout-{round + 1}", "choose nextButton; wait phase DragKnockout; wait 3");
        }
        Leave(visitor, "choose nextButton");
        ShowPhotos(visitor);
        visitor.Catch("prizes-first-moment", "wait phase DragEndResults; wait 0.5");
        visitor.Show("prizes", "wait 5");
        ShowWayHome(visitor);
    }

    private static void LoseDragRace(Visitor visitor)
    {
        // Without the intro there are no standings or fly-by to click through, so the tour waits
        // for RaceStart at once.
        Enter<DragEventInfo>(visitor, "Homestead", skipsIntro: true);
        visitor.Play("wait phase RaceStart; wait phase Drag; wait 6");
        visitor.Do(static () => ((TrackReferee.IListener)Race).OnPenaltyApplied(1f));
        visitor.Catch("penalty", "wait 0.5");
        // Puts the truck back where it is, but facing the other way.
        visitor.Do(static () =>
        {
            VehicleTruck truck = Race.playerLane.Truck;
            truck.Respawn(truck.Placement.Position, -truck.Placement.Forward);
        });
        visitor.Catch("wrong-way", "wait 4");
        visitor.Do(static () => Race.playerLane.Truck.Placement.Rotation *= Rotations.Euler(0f, 0f, 180f));
        visitor.Catch("on-its-roof", "key down W; wait 4; key up W");
        visitor.Catch("back-on-its-wheels", "key press R; wait 1");
        // Losing wheels 0 to 3 puts the truck out of the race, so this one ends without Decide or
        // EndRun.
        visitor.Do(static () => Array.ForEach([0, 1, 2, 3], Race.playerLane.Truck.BreakWheel));
        visitor.Catch("out-of-the-race", "wait text OUT OF THE RACE; wait 0.5");
        visitor.Show("not-qualified", "wait phase DragStandings");
        Leave(visitor, "choose next");
        ShowPhotos(visitor);
        visitor.Show("prizes", "wait phase DragEndResults; wait 5");
        ShowWayHome(visitor);
    }

    private static void DriveQuarterMile(Visitor visitor)
    {
        Enter<QuarterMileEventInfo>(visitor, "Homestead");
        visitor.Show("standings", "wait phase DragStandings");
        visitor.Catch("lights", "choose next; wait phase RaceStart; wait phase Drag; wait 1.5");
        visitor.Catch("run", "wait 2; drive practised 5");
        visitor.Catch("finish", "drive practised 60; wait 0.5");
        visitor.Show("results", "wait phase DragStandings");
    }

    private static void DriveFreestyle(Visitor visitor)
    {
        Enter<FreestyleEventInfo>(visitor, "Homestead");
        visitor.Show("standings", "wait phase FreestyleStandings");
        visitor.Catch("fly-by", "choose next; wait phase FlyByCompetitors; wait 1.5");
        visitor.Catch("lights", "wait phase Freestyle; wait 1.5");
        visitor.Catch("run", "wait 2; drive practised 6");
        visitor.Catch("backflip", "stunt height 8 speed 6 flip 320; wait 1");
        visitor.Catch("landing", "wait 1.5");
        visitor.Do(static () =>
        {
            Truck.Placement.Rotation *= Rotations.Euler(0f, 0f, 90f);
            Freeze(FrozenAxes.All); // or it may roll over
        });
        visitor.Catch("on-its-side", "key down W; wait 3; key up W; wait text Back on your wheels; wait 0.5");
        // The bodies must be free again before R is pressed, or the truck would be held on its
        // side.
        visitor.Do(static () => Freeze(FrozenAxes.None));
        visitor.Catch("back-on-its-wheels", "key press R; wait 1");
        visitor.Show("paused", Pause);
        // Both endRun and mainMenu raise a question, which the page after them answers with
        // noButton to get back to the pause menu. The run has to go on, as the wheels are still to
        // be broken.
        visitor.Show("paused-end", "choose endRun");
        visitor.Show("paused-leave", "choose noButton; wait 0.5; choose mainMenu");
        visitor.Show("paused-options", "choose noButton; wait 0.5; choose options");
        visitor.Play("back; wait screen PauseMenu; wait 0.5; choose resumeRun; wait 1");
        // Wheels are broken in pairs so that there is a picture with two left. Once the last are
        // gone, the run ends by itself, and the leaderboard is awaited without EndRun.
        visitor.Do(static () => Array.ForEach([0, 1], Truck.BreakWheel));
        visitor.Catch("two-wheels-lost", "key down W; wait 4; key up W");
        visitor.Do(static () => Array.ForEach([2, 3], Truck.BreakWheel));
        visitor.Catch("no-wheels-left", "wait 1");
        visitor.Catch("results-first-moment", "wait phase FreestyleLeaderboard; wait 0.5");
        visitor.Show("results", "wait 5");
        ShowWayHome(visitor);

        static void Freeze(FrozenAxes axes) =>
            Array.ForEach(Truck.GetComponentsInChildren<PhysicsBody>(), body => body.Frozen = axes);
    }

    private static void DriveThroughMud(Visitor visitor)
    {
        Enter<MudBoggingEventInfo>(visitor, "Homestead");
        visitor.Show("standings", "wait phase MudBoggingStandings");
        visitor.Catch("lights", "choose next; wait phase MudBogging; wait 1.5");
        visitor.Catch("run", "wait 2; drive practised 6");
        visitor.Catch("run-later", "drive practised 10");
        visitor.Play(EndRun);
        visitor.Catch("score-first-moment", "wait phase MudBoggingBreakdown; wait 0.5");
        visitor.Show("score", "wait 6");
        visitor.Show("results", "choose nextButton; wait phase MudBoggingLeaderboard; wait 5");
        ShowWayHome(visitor);
    }

    private static void Practise(Visitor visitor)
    {
        Enter<PracticeEventInfo>(visitor, "Homestead");
        visitor.Catch("start", "wait phase Practice; wait 1");
        visitor.Catch("run", "wait 4; drive practised 5");
        // The names only label the pictures. Which camera is seen depends on how often C has been
        // pressed, so the list must keep to the order in which the game changes them: television,
        // the third, is taken after three presses.
        foreach (string camera in (string[])["follow", "driver", "television", "bonnet", "cabin", "follow-simple"])
            visitor.Catch("camera-" + camera, "key press C; wait 1");
        visitor.Show("paused", Pause);
    }

    private static void SeeVenue(Visitor visitor, string venue)
    {
        // Load is used here instead of Enter so that the loading page can be caught half a second
        // later. This event keeps its intro for the fly-by, and the three after it skip theirs.
        // Page names are the same at each venue; the tour's name, such as venue-homestead, tells
        // them apart.
        visitor.Load(ModeOf<FreestyleEventInfo>(venue, skipsIntro: false));
        visitor.Catch("loading", "wait 0.5");
        visitor.Catch(
            "freestyle-fly-by",
            "wait phase FreestyleStandings; choose next; wait phase FlyByCompetitors; wait 2"
        );
        visitor.Catch("freestyle", "wait phase Freestyle; wait 4; drive practised 8");
        Enter<DragEventInfo>(visitor, venue, skipsIntro: true);
        visitor.Catch("drag", "wait phase Drag; wait 4; drive practised 8");
        Enter<QuarterMileEventInfo>(visitor, venue, skipsIntro: true);
        visitor.Catch("quarter-mile", "wait phase Drag; wait 4; drive practised 5");
        Enter<MudBoggingEventInfo>(visitor, venue, skipsIntro: true);
        visitor.Catch("mud-bogging", "wait phase MudBogging; wait 4; drive practised 8");
    }

    /// <summary>
    /// Shows the photos of a run, if there are any. Tournaments have them before the prizes, other events after them.
    /// </summary>
    public static void ShowPhotos(Visitor visitor)
    {
        // Looks just once, without waiting, so the caller must already have let the next page
        // arrive, as Leave does. Without this check, a run with no photos would leave the steps
        // looking for a continue button that isn't there.
        if (Phase.GetActivePhase() is not EndPhotoScreen)
            return;
        visitor.Show("photos", "wait 2");
        Leave(visitor, "choose EventEndPhotoScreen.continueButton");
    }

    private static void ShowWayHome(Visitor visitor)
    {
        Leave(visitor, "choose next");
        ShowPhotos(visitor);
        // The unlock page is passed only if it has come up; otherwise the way leads straight on to
        // the garage.
        if (Phase.GetActivePhase() is UnlockScreen)
        {
            visitor.Show("new-venue");
            visitor.Play("choose nextButton");
        }
        visitor.Show("back-home", "wait mode GameModeGarage");
    }

    /// <summary>Leaves a page for the next one. Which that is depends on how the event went.</summary>
    public static void Leave(Visitor visitor, string steps)
    {
        // Noted before the steps run, since they may already bring up the next page.
        IPhase? left = Phase.GetActivePhase();
        visitor.Play(steps);
        // There may be no active phase between two pages, so null doesn't count as an arrival.
        // Phases are compared by reference, so a new one of the same type does count. The garage
        // is accepted by its mode, whichever phase it shows.
        visitor.WaitUntil(() =>
            Phase.GetActivePhase() is { } next && next != left || GameModeMachine.Mode is GameModeGarage
        );
    }

    /// <summary>
    /// Usable only during the Drag phase, as the cast throws in another one. It is read anew at
    /// each use and so gives the race of the current round.
    /// </summary>
    private static Drag Race => (Drag)Phase.GetActivePhase()!;

    /// <summary>
    /// Single throws unless there is exactly one such truck in the scene. The drag tours take
    /// theirs from the player's lane instead.
    /// </summary>
    private static VehicleTruck Truck => SceneObject.FindAll<VehicleTruck>().Single();

    private static void Enter<T>(Visitor visitor, string venue, bool skipsIntro = false)
        where T : EventInfo, EventInfo.ILevel => visitor.Enter(ModeOf<T>(venue, skipsIntro));

    /// <summary>
    /// The venue must be the exact name of one level, upper and lower case included, or Single
    /// throws.
    /// </summary>
    private static IEventMode ModeOf<T>(string venue, bool skipsIntro)
        where T : EventInfo, EventInfo.ILevel
    {
        T info = Info.ByType<LevelInfo>().Single(level => level.Name == venue).ToSingleEventInfo<T>();
        return IEventMode.Make(info, new DifficultyCalculator(info, 0), skipsIntro);
    }

    // Ends a race with made-up times.
    private static void Decide(Visitor visitor, bool wins) => visitor.Do(() => Race.EndWith(wins ? 1f : 50f, 2f, 2f));
}
