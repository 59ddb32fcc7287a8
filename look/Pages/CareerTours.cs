/*
 * Walks through a career from the garage: once through its first event, and twice through its last
 * one, with enough points to win or with none. Begin starts a new career, while Finish saves a
 * made-up one that stands before its last event and plays on to the final screen and back home.
 * Both enter through ChooseEvent, give up the run with EventTours.EndRun and get past the results
 * with PassResults.
 */
using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ.Look;

/// <summary>The pages of careers, of which the last event decides.</summary>
internal static class CareerTours
{
    private const int Rivals = 11,
        EnoughToWin = 100; // points before the last event

    public static IEnumerable<Tour> All { get; } =
    [
        new("career-begun", Players.MakeFirst, Begin),
        new("career-won", Players.MakeFirst, static visitor => Finish(visitor, EnoughToWin)),
        new("career-lost", Players.MakeFirst, static visitor => Finish(visitor, points: 0)),
    ];

    private static void Begin(Visitor visitor)
    {
        ChooseEvent(visitor);
        visitor.Show("standings", "wait phase FreestyleStandings");
        visitor.Play(
            $"choose next; wait phase Freestyle; wait 5; {EventTours.EndRun}; wait phase FreestyleLeaderboard"
        );
        PassResults(visitor);
        visitor.Show("ranking", "wait phase CareerRankingScreen");
        visitor.Show("repairs", "choose next; wait phase GarageRepairs");
        visitor.Show("go-on", "back; wait phase CareerUpgradePrompt");
        visitor.Show("second-event", "choose continueButton; wait phase EventSelectCareer");
    }

    private static void Finish(Visitor visitor, int points)
    {
        // The made-up career has to be in place before ChooseEvent opens the career page, which
        // then leads to its last event. With five events, for instance, the index becomes 4.
        visitor.Do(() =>
        {
            Truck truck = Visitor.Player.Trucks.Selected!;
            var career = new CareerData(Info.ByType<CareerInfo>().First(), new Seed(1), Rivals, truck);
            career.CurrentEventIndex = career.Info.Events.Length - 1;
            // Scores are kept by the Id of a competitor, so one is made from the same truck just
            // to get the key.
            career.Scores[new PlayerCompetitorData(truck, 0).Id] = points;
            Visitor.Saves.Save(Visitor.Player.CurrentCareer = career);
        });
        ChooseEvent(visitor);
        visitor.Play(
            "wait phase MudBoggingStandings; choose next; wait phase MudBogging; wait 5; " + EventTours.EndRun
        );
        visitor.Play("wait phase MudBoggingBreakdown; wait 8; choose nextButton; wait phase MudBoggingLeaderboard");
        PassResults(visitor);
        visitor.Show("ranking", "wait phase CareerRankingScreen");
        visitor.Show("final", "choose next; wait phase FinalScreen; wait 4");
        visitor.Play(
            "choose nextButton; wait phase GarageRepairs; wait 1; back; wait phase UpgradesCategorySelection; wait 1; back"
        );
        visitor.Show("back-home", "wait phase GarageEntry; wait 2");
        visitor.Show("stages-afterwards", "choose CareerButton; wait phase EventTypeCareer");
    }

    /// <summary>
    /// Expects the hub of the garage. The loading page is caught half a second after the choice,
    /// before the wait for the career's mode.
    /// </summary>
    private static void ChooseEvent(Visitor visitor)
    {
        visitor.Show("stages", "choose CareerButton; wait phase EventTypeCareer");
        visitor.Show("events", "submit; wait phase EventSelectCareer");
        visitor.Catch("loading", "choose selectButton; wait 0.5");
        visitor.Play("wait mode GameModeCareer");
    }

    /// <summary>
    /// Leave must come before ShowPhotos, which looks only at the phase that is active by then.
    /// </summary>
    private static void PassResults(Visitor visitor)
    {
        visitor.Play("wait 4");
        EventTours.Leave(visitor, "choose next");
        EventTours.ShowPhotos(visitor);
    }
}
