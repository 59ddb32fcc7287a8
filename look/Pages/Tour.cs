using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ.Look;

/// <summary>Some pages that one run of the game visits. Tours run side by side, each in a process of its own.</summary>
/// <param name="Name">How the names of its pictures begin.</param>
/// <param name="Prepare">Makes the player whose game it is.</param>
internal sealed record Tour(string Name, Action<Visitor> Prepare, Action<Visitor> Visit)
{
    /// <summary>All tours, those that take longest first, so that no process ends long after the others.</summary>
    public static IReadOnlyList<Tour> All { get; } =
    [
        TutorialTour.Whole,
        .. InGarage("first", Players.MakeFirst),
        .. InGarage("late", Players.MakeLate),
        new("pro", Players.MakePro, static visitor => visitor.VisitAll(GarageTours.Pro)),
        .. EventTours.AtHomestead,
        .. EventTours.AtAllVenues,
        .. CareerTours.All,
        PrizeTour.Whole,
    ];

    private static IEnumerable<Tour> InGarage(string player, Action<Visitor> prepare) =>
        GarageTours.All.Select(tour => new Tour($"{player}-{tour.Name}", prepare, visitor =>
        {
            visitor.Prefix = player;
            visitor.VisitAll(tour.Pages);
        }));
}
