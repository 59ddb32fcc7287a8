using System;
using System.Collections.Generic;
using System.Diagnostics;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.Content;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;

namespace FOZ.Benchmarks;

/// <summary>
/// Whole tournaments by real keys in the game's own modes, at each venue in the truck that players have by then. "economy" guesses from single
/// runs how they end; this shows it. The variable FOZ_COURSES narrows it to scenes whose names contain its text.
/// </summary>
internal static class Tournaments
{
    public const string Command = "play-tournaments";

    private const int Each = 4; // of each kind, at each venue, for each driver

    /// <summary>Kilowatts of the usual truck and championships finished, in the order of the venues, as "economy" shows them.</summary>
    private static readonly (float Power, int Championships)[] visits = [(384, 0), (554, 0), (643, 1), (821, 1), (963, 2), (1251, 2), (1251, 3), (1600, 4)];

    private static IEnumerable<DragEventBaseInfo> Races => [.. Info.ByType<DragEventInfo>(), .. Info.ByType<QuarterMileEventInfo>()];

    public static IEnumerable<Figure> Run()
    {
        var works = (from skill in Skill.All from number in Enumerable.Range(0, Each) select Helper.Start([Command, skill.Name, number.ToString(CultureInfo.InvariantCulture)])).ToArray();
        string[] rows = [.. works.SelectMany(work => work.StandardOutput.ReadToEnd().Split('\n', StringSplitOptions.RemoveEmptyEntries)).Where(row => row.StartsWith('='))];
        foreach (string row in rows.Order()) Console.WriteLine(row);
        return [];
    }

    public static void Play(string driver, int number) => Measure.InEngine(() =>
    {
        GameStartUp.Run();
        DeviceScript.Parse("").Play();
        Show.Prepare();
        TruckGenerator.Initialize();
        string only = System.Environment.GetEnvironmentVariable("FOZ_COURSES") ?? "";
        foreach (var race in Races.Where(race => race.Scene.Contains(only)))
        {
            Numbers.Random.Seed((uint)(number + 1));
            var (power, championships) = visits[race.Id - 1];
            var difficulty = DifficultyCalculator.ForMeeting(race, championships, race.Id - 1 + number);
            var (place, rounds) = Play(race, difficulty, Shopper.BuyTruck(power, seed: number + 1), Skill.Named(driver)!);
            string times = string.Join("  ", Enumerable.Range(0, 4).Where(round => rounds.playerTimes[round] > 0f)
                .Select(round => string.Create(CultureInfo.InvariantCulture, $"{rounds.playerTimes[round]:0.0}/{rounds.opponentTimes[round]:0.0}")));
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture,
                $"= {race.GetType().Name[..4]} {race.Id} {race.Scene,-26} {driver,-10} {number} place {place + 1,2}  x{difficulty.TimeModifier:0.00}  {times}  pen {rounds.playerPenaltyTime:0.0}"));
        }
        return true;
    });

    private static (int Place, Drag.DragCompletion Rounds) Play(DragEventBaseInfo race, DifficultyCalculator difficulty, Truck truck, Skill skill)
    {
        TestPlayer.ReplaceTruck(truck);
        Event.EventData? result = null;
        GameModeMachine.Load(race is DragEventInfo drag
            ? new Course(drag, difficulty, data => result = data)
            : new Strip((QuarterMileEventInfo)race, difficulty, data => result = data));
        Show.Until(() => GameModeMachine.IsOpen && !GameModeMachine.IsLoading);
        while (result is null)
        {
            Phase? shown = Phase.GetActivePhase();
            if (shown is Drag run) Race(run, skill);
            else if (shown is DragStandings or DragResults or DragKnockout) shown.End();
            float next = Clock.Time + 0.5f;
            Show.Until(() => Clock.Time >= next);
        }
        return (result.PlayerRank, (Drag.DragCompletion)result.CompletionData!);
    }

    private static void Race(Drag run, Skill skill)
    {
        Show.Until(() => KeyboardPlayer.MayStart);
        var player = KeyboardPlayer.Join(run, skill.Manner);
        Show.Until(() => Phase.GetActivePhase() != run);
        if (player.Exists()) EngineObject.Destroy(player);
    }

    private sealed class Course(DragEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult) : GameModeDrag(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData result) onResult(result);
        }
    }

    private sealed class Strip(QuarterMileEventInfo info, DifficultyCalculator difficulty, Action<Event.EventData> onResult) : GameModeQuarterMile(info, difficulty, skipIntro: true)
    {
        public override void OnData(IPhase sender, IData data)
        {
            base.OnData(sender, data);
            if (data is Event.EventData result) onResult(result);
        }
    }
}
