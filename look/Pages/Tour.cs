using System;
using System.Collections.Generic;

namespace FOZ.Look;

/// <summary>Some pages that one run of the game visits. Tours run side by side, each in a process of its own.</summary>
/// <param name="Name">How the names of its pictures begin.</param>
/// <param name="Prepare">Makes the player whose game it is.</param>
internal sealed record Tour(string Name, Action<Visitor> Prepare, Action<Visitor> Visit)
{
    public static IReadOnlyList<Tour> All { get; } =
        [
            .. InGarage("first", Players.MakeFirst),
            .. InGarage("late", Players.MakeLate),
        ];

    private static Tour[] InGarage(string player, Action<Visitor> prepare) =>
        [
            new($"{player}-hub", prepare, visitor => visitor.VisitAll(player, GarageTours.Hub)),
            new($"{player}-workshop", prepare, visitor => visitor.VisitAll(player, GarageTours.Workshop)),
            new($"{player}-parts", prepare, visitor => visitor.VisitAll(player, GarageTours.Parts)),
            new($"{player}-panels", prepare, visitor => visitor.VisitAll(player, GarageTours.Panels)),
            new($"{player}-looks", prepare, visitor => visitor.VisitAll(player, GarageTours.Looks)),
            new($"{player}-tools", prepare, visitor => visitor.VisitAll(player, GarageTours.Tools)),
        ];
}
