/*
 * Turns measured drives into the benchmark's figures on prices and progress. Run starts the game's
 * data, obtains the drives, and plays a set of WholeGame simulations for each skill on top of
 * them. Odds and Milestones then read those finished games, while RepairShare and BestResale work
 * on trucks alone. All of it happens inside one Measure.InEngine call, where the start-up comes
 * before any use of trucks or drives.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// Plays the whole game through by its records alone, for each kind of player. Figures are the medians of several
/// games.
/// </summary>
internal static class Economy
{
    /// <summary>
    /// Odd, so that a median is a real game: index 31 / 2 = 15 has 15 games on either side.
    /// </summary>
    private const int Games = 31;

    /// <summary>All events that can be won, in the order of their venues.</summary>
    public static EventInfo[] Events => [.. Info.ByType<LevelInfo>().SelectMany(EventsAt)];

    /// <summary>
    /// Drives.In casts its event to ILevelEvent unchecked, so that test has to stay here. Odds also
    /// expects exactly one event of each of its kinds per venue.
    /// </summary>
    public static IEnumerable<EventInfo> EventsAt(LevelInfo venue) =>
        Info.ByAssignableType<EventInfo>()
            .Where(info => info.HasRewards && info is EventInfo.ILevelEvent held && held.GetLevelInfo() == venue);

    public static IEnumerable<Figure> Run() =>
        Measure.InEngine<Figure[]>(() =>
        {
            // Disposed when the lambda ends. The figures are gathered into an array before that,
            // so the lazy iterators of Odds and Milestones still run inside the engine and under
            // this log.
            using var log = new QuietLog();
            GameStartUp.Run();
            TruckGenerator.Initialize();
            EventInfo[] events = Events;
            Drives drives = Drives.Get();
            var contests = new Contests(drives);
            // Each skill plays the same seeds, 1 to 31. The arrays keep the games from being
            // played again for every figure that reads them.
            var games = Skill.All.ToDictionary(
                skill => skill,
                skill =>
                    Enumerable.Range(1, Games).Select(seed => new WholeGame(drives, contests, skill, seed)).ToArray()
            );
            return
            [
                .. Odds.Figures(drives, contests, games[Skill.Practised]),
                .. Skill.All.SelectMany(skill => Milestones(games[skill], skill)),
                new("dearest-repair", 100 * events.Max(info => RepairShare(info, drives)), "%-of-sixth-prize")
                {
                    // An upper limit, as MoreIsBetter isn't set: the dearest repair may just use
                    // up the sixth prize.
                    Budget = 100,
                },
                new("best-resale", 100 * BestResale(), "%-of-outlay") { Budget = 100 },
            ];
        });

    private static IEnumerable<Figure> Milestones(WholeGame[] games, Skill skill)
    {
        // Only the practised player's rows have budgets and plain names; the other skills' rows
        // end in the skill's name and stop before the deeds.
        bool isJudged = skill == Skill.Practised;
        yield return Row("minutes-to-first-upgrade", game => 60f * game.FirstUpgrade, "min", most: 10);
        yield return Row("minutes-with-nothing-to-buy", game => 60f * game.LongestWithNothingToBuy, "min", most: 15);
        // Venues count from 0 here but from 1 in the names, so the first row is hours-to-venue-2.
        for (int venue = 1; venue < Info.ByType<LevelInfo>().Count(); venue++)
            yield return HoursTo(venue);
        yield return Row("passes-bought", game => game.PassesBought, "passes");
        yield return Row("hours-to-pro-truck", game => game.ProTruck, "h", most: 17);
        yield return Row("hours-to-last-championship", game => game.LastChampionshipWon, "h");
        yield return Row("hours-to-everything", game => game.Everything, "h", most: 28);
        yield return Row("spent-on-repairs", game => 100f * game.RepairShare, "%");
        yield return Row("events-until-tools-pay", game => game.EventsUntilToolsPay, "events", most: 100);
        if (!isJudged)
            yield break;

        // The deeds that the achievements for long players count, at the end of a game.
        yield return Row("driven", game => game.Deeds.Way / 1000f, "km");
        yield return Row("flown", game => game.Deeds.Flown / 1000f, "km");
        yield return Row("in-mud", game => game.Deeds.InMud / 60f, "min");
        yield return Row("in-water", game => game.Deeds.InWater / 60f, "min");
        yield return Row("accelerations", game => game.Deeds.Accelerations, "times");
        yield return Row("caravans-smashed", game => game.Deeds.Caravans, "caravans");
        yield return Row("paid-for-repairs", game => game.Repaired, "cash");
        yield return Row("hours-to-photo-finish", game => game.PhotoFinish, "h");
        yield return Row("hours-to-underdog", game => game.Underdog, "h");

        // A game that never opened the venue counts as infinity and sorts last, instead of passing
        // for the quickest. The median stays finite while at least 16 of the 31 games got there.
        Figure HoursTo(int venue) =>
            Row(
                Invariant($"hours-to-venue-{venue + 1}"),
                game => game.VenuesOpened.Skip(venue).FirstOrDefault(float.PositiveInfinity),
                "h"
            );

        Figure Row(string name, Func<WholeGame, float> figure, string unit, double? most = null) =>
            new(isJudged ? name : $"{name}-{skill.Name}", games.Select(figure).Order().ElementAt(Games / 2), unit)
            {
                Budget = isJudged ? most : null,
            };
    }

    /// <summary>
    /// A practised player's repairs without tools in the venue's truck, as a share of the sixth prize. A tournament has
    /// two runs.
    /// </summary>
    private static float RepairShare(EventInfo info, Drives drives)
    {
        // Ids up to 2 get the starter, 3 to 6 the middling truck, and 7 onwards the pro.
        Truck truck =
            info.Id <= 2 ? TestTrucks.Starter()
            : info.Id <= 6 ? TestTrucks.Middling()
            : TestTrucks.Pro();
        // Drives.Wear adds to the wear that is there, so it has to start from zero for the cost to
        // be that of these runs alone.
        foreach (PartData part in truck.AllParts())
            part.Wear = 0f;
        drives.Wear(truck, info, Skill.Practised.Name, info is RaceEventInfo ? 2 : 1);
        return (float)Repairs(truck).TotalDiscountedRepairCost / info.GetReward(5).Value;
    }

    /// <summary>
    /// The best offer for a truck of the yard that was bought, repaired with all tools and sold, as a share of the
    /// outlay.
    /// </summary>
    private static float BestResale() =>
        Enumerable
            .Range(1, 30)
            .SelectMany(seed =>
                TruckGenerator.GetGeneratorDataFromConfig(missingPanels: true, generateColors: false, new Seed(seed))
            )
            .Select(TruckGenerator.CreateTruck)
            .Max(truck =>
            {
                RepairManager repairs = Repairs(truck, GarageConstants.MaxRepairDiscount);
                // Reckoned while the parts are still worn, whereas the offer is read after the
                // repair. A truck for 1000 with repairs of 200 and an offer of 1080 gives 0.9,
                // which is reported as 90 %.
                int outlay = truck.Price + repairs.TotalDiscountedRepairCost;
                repairs.RepairAllParts();
                return (float)truck.BestOffer / outlay;
            });

    /// <summary>
    /// No wallet is passed, so a caller has to count the cost itself, as BestResale does in its
    /// outlay. Only equipped parts are included.
    /// </summary>
    private static RepairManager Repairs(Truck truck, float discount = 0f) =>
        new(truck.EquippedParts(), truck, wallet: null!, discount, false);
}
