using System;
using System.Collections.Concurrent;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using System.Text.Json;
using EngineLayer;
using FOZ.Content;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// Whole tournaments by real keys in the game's own modes, at each venue in a truck like those that players have by then. The variable
/// FOZ_COURSES narrows it to scenes whose names contain its text.
/// </summary>
internal static class Tournaments
{
    /// <summary>A helper's work: followed by a driver and a number, it plays that driver's meetings with this number and every fourth after it.</summary>
    public const string Command = "play-tournaments";

    private const int Meetings = 8, Helpers = 4; // for each driver
    private const int LastFour = 4;

    /// <summary>Kilowatts of the usual truck and championships finished, in the order of the venues, as "economy" shows them.</summary>
    private static readonly (float Power, int Championships)[] visits = [(384, 0), (554, 0), (568, 1), (673, 1), (823, 2), (998, 2), (1251, 3), (1600, 4)];

    private static IEnumerable<DragEventBaseInfo> Races => [.. Info.ByType<DragEventInfo>(), .. Info.ByType<QuarterMileEventInfo>()];

    /// <param name="Order">Of the course in the table.</param>
    /// <param name="Place">1 for the winner.</param>
    /// <param name="Qualifier">Seconds.</param>
    private sealed record Result(int Order, string Scene, string Driver, int Place, float Qualifier);

    /// <summary>Writes a table with a line for each course.</summary>
    public static IEnumerable<Figure> Run()
    {
        Process[] works = [.. from skill in Skill.All from number in Enumerable.Range(0, Helpers) select Helper.Start([Command, skill.Name, Invariant($"{number}")])];
        var all = new ConcurrentQueue<Result>();
        foreach (Process work in works)
        {
            work.OutputDataReceived += (_, line) =>
            {
                if (line.Data?.StartsWith('{') == true) all.Enqueue(JsonSerializer.Deserialize<Result>(line.Data)!);
            };
            work.BeginOutputReadLine();
        }
        foreach (Process work in works)
        {
            work.WaitForExit();
            if (work.ExitCode != 0) throw new InvalidOperationException("A driver gave up.");
        }
        Console.Error.WriteLine("How often each player is among the last four, how often he wins, and his usual qualifier");
        foreach (var course in all.OrderBy(result => result.Order).ThenBy(result => result.Driver).GroupBy(result => result.Scene))
            Console.Error.WriteLine(Invariant($"{course.Key,-26}") + string.Concat(course.GroupBy(result => result.Driver).Select(own =>
                Invariant($" | {own.Key} {own.Count(IsInLastFour)} and {own.Count(IsWon)} of {own.Count()}, {own.Average(result => result.Qualifier):0.0} s"))));

        foreach (var (kind, ending) in ((string, string)[])[("drag", "Drag"), ("quarter-mile", "Quarter Mile")])
        {
            Result[] own = [.. all.Where(result => result.Scene.EndsWith(ending, StringComparison.Ordinal))];
            if (own.Length == 0) continue;
            yield return new($"{kind}-newcomer-in-last-four", Share(Skill.Newcomer, IsInLastFour), "%") { Budget = 25, MoreIsBetter = true };
            yield return new($"{kind}-practised-wins", Share(Skill.Practised, IsWon), "%") { Budget = 30, MoreIsBetter = true };
            yield return new($"{kind}-expert-wins", Share(Skill.Expert, IsWon), "%") { Budget = 90 };

            double Share(Skill skill, Func<Result, bool> counts) => 100.0 * own.Where(result => result.Driver == skill.Name).Average(result => counts(result) ? 1 : 0);
        }

        static bool IsInLastFour(Result result) => result.Place <= LastFour;
        static bool IsWon(Result result) => result.Place == 1;
    }

    public static void Play(string driver, int number) => Measure.InEngine(() =>
    {
        GameStartUp.Run();
        DeviceScript.Parse("").Play();
        Show.Prepare();
        TruckGenerator.Initialize();
        string only = System.Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "";
        foreach (var race in Races.Where(race => race.Scene.Contains(only)))
            for (int meeting = number; meeting < Meetings; meeting += Helpers)
                Console.WriteLine(JsonSerializer.Serialize(Play(race, meeting, Skill.Named(driver)!)));
        return true;
    });

    private static Result Play(DragEventBaseInfo race, int meeting, Skill skill)
    {
        Numbers.Random.Seed((uint)meeting + 1);
        var (power, championships) = visits[race.Id - 1];
        TestPlayer.ReplaceTruck(Shopper.BuyTruck(power, seed: meeting + 1));
        var difficulty = DifficultyCalculator.ForMeeting(race, championships, race.Id - 1 + meeting);
        Event.EventData? end = null;
        GameModeMachine.Load(race is DragEventInfo drag
            ? new Course(drag, difficulty, data => end = data)
            : new Strip((QuarterMileEventInfo)race, difficulty, data => end = data));
        Show.Until(() => GameModeMachine.IsOpen && !GameModeMachine.IsLoading);
        while (end is null)
        {
            Phase? shown = Phase.GetActivePhase();
            if (shown is Drag run) Race(run, skill);
            else if (shown is DragStandings or DragResults or DragKnockout) shown.End();
            float next = Clock.Time + 0.5f;
            Show.Until(() => Clock.Time >= next);
        }
        return new(race.Id + (race is DragEventInfo ? 0 : visits.Length), race.Scene, skill.Name, end.PlayerRank + 1, ((Drag.DragCompletion)end.CompletionData!).playerTimes[0]);
    }

    private static void Race(Drag run, Skill skill)
    {
        Show.Until(() => KeyboardPlayer.MayStart);
        var player = KeyboardPlayer.Join(run, skill.Manner);
        Show.Until(() => Phase.GetActivePhase() != run);
        if (player.Exists()) EngineObject.Destroy(player);
    }

    private sealed class Course(DragEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onEnd) : GameModeDrag(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData end) onEnd(end);
        }
    }

    private sealed class Strip(QuarterMileEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onEnd)
        : GameModeQuarterMile(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData end) onEnd(end);
        }
    }
}
