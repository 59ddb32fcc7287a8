using System;
using System.Collections.Generic;
using System.Linq;
using FOZ.Content;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>Plays the whole game through on its records, for a weak, a middling and a strong player. Figures are the medians of several games.</summary>
internal static class Economy
{
    private const int Games = 31, Tries = 200;

    /// <summary>All that can be won, in the order of their venues.</summary>
    public static EventInfo[] Events => [.. Info.ByType<LevelInfo>().SelectMany(EventsAt)];

    public static IEnumerable<EventInfo> EventsAt(LevelInfo venue) =>
        Info.ByAssignableType<EventInfo>().Where(info => info.HasRewards && info is EventInfo.ILevelEvent held && held.GetLevelInfo() == venue);

    public static IEnumerable<Figure> Run() => Measure.InEngine<Figure[]>(() =>
    {
        using var log = new QuietLog();
        GameStartUp.Run();
        TruckGenerator.Initialize();
        EventInfo[] events = Events;
        Drives drives = Drives.Get();
        var contests = new Contests(drives);
        foreach (EventInfo info in events) Console.Error.WriteLine(Describe(info, drives, contests));
        return
        [
            .. Skill.All.SelectMany(skill => Milestones(drives, contests, skill)),
            .. AtHomestead(contests),
            new("dearest-repair", 100 * events.Max(info => RepairShare(info, drives)), "%-of-sixth-prize") { Budget = 100 },
            new("best-resale", 100 * BestResale(), "%-of-outlay") { Budget = 100 },
        ];
    });

    private static IEnumerable<Figure> Milestones(Drives drives, Contests contests, Skill skill)
    {
        Playthrough[] games = [.. Enumerable.Range(1, Games).Select(seed => new Playthrough(drives, contests, skill, seed))];
        bool isJudged = skill == Skill.Middling;
        yield return Row("minutes-to-first-upgrade", game => 60f * game.FirstUpgrade, "min", most: 10);
        yield return Row("minutes-with-nothing-to-buy", game => 60f * game.LongestWithNothingToBuy, "min", most: 15);
        for (int venue = 1; venue < Info.ByType<LevelInfo>().Count(); venue++)
            yield return Row(Invariant($"hours-to-venue-{venue + 1}"), game => game.VenuesOpened.Skip(venue).FirstOrDefault(float.PositiveInfinity), "h");
        yield return Row("passes-bought", game => game.PassesBought, "passes");
        yield return Row("hours-to-pro-truck", game => game.ProTruck, "h", most: 17);
        yield return Row("hours-to-last-championship", game => game.LastChampionshipWon, "h");
        yield return Row("hours-to-everything", game => game.Everything, "h", most: 28);
        yield return Row("spent-on-repairs", game => 100f * game.RepairShare, "%");
        if (!isJudged) yield break;

        // What the achievements for long players count, at the end of a game.
        yield return Row("driven", game => game.Deeds.Way / 1000f, "km");
        yield return Row("flown", game => game.Deeds.Flown / 1000f, "km");
        yield return Row("in-mud", game => game.Deeds.InMud / 60f, "min");
        yield return Row("in-water", game => game.Deeds.InWater / 60f, "min");
        yield return Row("accelerations", game => game.Deeds.Accelerations, "times");
        yield return Row("caravans-smashed", game => game.Deeds.Caravans, "caravans");
        yield return Row("paid-for-repairs", game => game.Repaired, "cash");
        yield return Row("hours-to-photo-finish", game => game.PhotoFinish, "h");
        yield return Row("hours-to-underdog", game => game.Underdog, "h");

        Figure Row(string name, Func<Playthrough, float> figure, string unit, double? most = null) =>
            new(isJudged ? name : $"{name}-{skill.Name}", games.Select(figure).Order().ElementAt(Games / 2), unit) { Budget = isJudged ? most : null };
    }

    private static IEnumerable<Figure> AtHomestead(Contests contests)
    {
        EventInfo[] events = [.. EventsAt(Info.ByType<LevelInfo>().First())];
        var shopper = new Shopper(seed: 1);
        yield return new("newcomer-among-first-six", Share(places: 6), "%") { Budget = 60, MoreIsBetter = true };
        for (; shopper.Upgrades < 12; shopper.Spend()) shopper.Cash += 100;
        shopper.Truck.EquippedParts().ToList().ForEach(part => part.Wear = 0f);
        yield return new("newcomer-wins-after-upgrades", Share(places: 1), "%") { Budget = 20, MoreIsBetter = true };

        double Share(int places) => events.Average(info => Chance(contests, info, shopper.Truck, Skill.Weak, places));
    }

    /// <summary>In percent, before any championship.</summary>
    private static double Chance(Contests contests, EventInfo info, Truck truck, Skill skill, int places)
    {
        var difficulty = new DifficultyCalculator(info, championshipLevel: 0);
        return 100.0 * Enumerable.Range(0, Tries).Count(_ => contests.Decide(info, difficulty, truck, skill).Place < places) / Tries;
    }

    /// <summary>Of a middling player without tools, in the truck that belongs to the venue. A tournament takes him two runs.</summary>
    private static float RepairShare(EventInfo info, Drives drives)
    {
        Truck truck = info.Id <= 2 ? TestTrucks.Starter() : info.Id <= 6 ? TestTrucks.Middling() : TestTrucks.Pro();
        foreach (PartData part in truck.AllParts()) part.Wear = 0f;
        drives.Wear(truck, info, Skill.Middling.Name, info is RaceEventInfo ? 2 : 1);
        return (float)Repairs(truck).TotalDiscountedRepairCost / info.GetReward(5).Value;
    }

    /// <summary>The best offer for a truck of the yard that was bought, repaired with all tools and sold.</summary>
    private static float BestResale() => Enumerable.Range(1, 30)
        .SelectMany(seed => TruckGenerator.GetGeneratorDataFromConfig(missingPanels: true, generateColors: false, new Seed(seed)))
        .Select(TruckGenerator.CreateTruck).Max(truck =>
        {
            RepairManager repairs = Repairs(truck, GarageConstants.MaxRepairDiscount);
            int outlay = truck.Price + repairs.TotalDiscountedRepairCost;
            repairs.RepairAllParts();
            return (float)truck.BestOffer / outlay;
        });

    private static RepairManager Repairs(Truck truck, float discount = 0f) => new(truck.EquippedParts(), truck, wallet: null!, discount, false);

    /// <summary>What each kind of player reached in the three trucks at the median, what rivals do, and how often he would win in each truck.</summary>
    private static string Describe(EventInfo info, Drives drives, Contests contests)
    {
        string rivals = info switch
        {
            FreestyleEventInfo arena => Invariant($"{arena.BaseMinScore * info.DifficultyModifier:0} to {arena.BaseMaxScore * info.DifficultyModifier:0}"),
            MudBoggingEventInfo bog => Invariant($"{bog.BaseMinScore * info.DifficultyModifier:0} to {bog.BaseMaxScore * info.DifficultyModifier:0}"),
            RaceEventInfo race => Invariant($"{race.MinTargetTime:0.0} to {race.MaxTargetTime:0.0}"),
            _ => "",
        };
        Truck[] trucks = [TestTrucks.Starter(), TestTrucks.Middling(), TestTrucks.Pro()];
        string players = string.Join(" | ", Skill.All.Select(skill => string.Join(" ", trucks.Select((truck, i) =>
            Invariant($"{Median(drives.In(info, skill.Name)[i]),6:0.#} ({Chance(contests, info, truck, skill, places: 1),3:0})")))));
        return $"{((EventInfo.ILevelEvent)info).Scene,-26} rivals {rivals,-16} | {players}";

        float Median(Drive[] runs) => runs.Select(drive => info switch
        {
            FreestyleEventInfo => drive.Points,
            MudBoggingEventInfo bog => Contests.PointsIn(bog, drive),
            _ => drive.Seconds,
        }).Order().ElementAt(runs.Length / 2);
    }
}
