using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using FOZ.Content.Levels;

namespace FOZ.Content.Records;

/// <summary>
/// The eight parks, in the order in which players get to know them, with all that each needs: its four events and a practice, its
/// leaderboards, and the pass that opens it. An event opens with a good place in the one before.
/// </summary>
internal sealed class Venues : IRecordTable
{
    // As the mud-bogging settings have it. Each gate in a row is worth once more than the one before.
    private const int GateEvery = TrickRules.GateEvery, GateScore = 5;

    // The slowest time of a drag field over its quickest. Bends keep a strong truck nearly as slow as a weak one, while the last
    // championship takes a fifth off all times: in a closer field no truck would qualify.
    private const float DragFieldSpread = 1.45f;

    // Number of the level, part of its keys, name, which is also that of its plan; first prize, price of the pass.
    private static readonly Venue[] all =
    [
        new(8, "venue8", "Homestead", Prize: 900, PassPrice: 0),
        new(1, "rizizavivod", "Copper Bowl", Prize: 1300, PassPrice: 6000),
        new(2, "venue2", "Harbour Yard", Prize: 1800, PassPrice: 10000),
        new(3, "venue3", "Pine Ridge", Prize: 2400, PassPrice: 16000),
        new(4, "venue4", "Saltline", Prize: 3200, PassPrice: 25000),
        new(5, "venue5", "Fairground", Prize: 4200, PassPrice: 38000),
        new(6, "venue6", "Old Quarry", Prize: 5500, PassPrice: 55000),
        new(7, "venue7", "Riverbend", Prize: 7000, PassPrice: 80000),
    ];

    private record Venue(int Level, string Key, string Name, int Prize, int PassPrice)
    {
        public string LevelKey => "level_" + Key;
        public string EventKey(string kind) => $"event_{kind}_{Key}_single";
    }

    public IEnumerable<Info> Records
    {
        get
        {
            for (int i = 0; i < all.Length; i++)
                foreach (Info record in RecordsOf(all[i], place: i + 1)) yield return record;
        }
    }

    /// <param name="place">1 for the first park. Events have it as their id, since they open one after the other.</param>
    private static IEnumerable<Info> RecordsOf(Venue venue, int place)
    {
        float difficulty = 1f + 0.05f * (place - 1);
        int truckPrice = 12000 + 6000 * (place - 1); // of opponents
        var plan = AllVenues.List.Single(plan => plan.Number == venue.Level);
        Lane drag = LaneOf(CourseKind.Drag), strip = LaneOf(CourseKind.QuarterMile), bog = LaneOf(CourseKind.MudBog);
        int gates = (int)(bog.Way.Bogs.Sum(pit => pit.To - pit.From) / GateEvery), cleanRun = GateScore * gates * (gates + 1) / 2;

        Lane LaneOf(CourseKind kind) => plan.CourseOf(kind).Lanes[0];

        // What the best and the poorest of the trucks that come to this park need. The benchmark "opponent-runs" shows them beside
        // real runs: a starting truck drives as one of pull 4 and top speed 32 would, a pro truck as one of 10 and 52.
        float Quick(Lane lane) => MathF.Round(lane.Seconds(pull: 5f + 0.45f * place, topSpeed: 35.5f + 1.5f * place), 1);
        float Slow(Lane lane) => MathF.Round(lane.Seconds(pull: 3.7f + 0.3f * place, topSpeed: 31f + place) * 1.1f, 1);

        yield return new LevelInfo
        {
            Id = venue.Level, Order = place, Key = venue.LevelKey, Name = venue.Name,
            Logo = plan.Logo, Image = plan.Image, VoiceOver = plan.VoiceOver,
        };
        yield return new LevelUnlockPassInfo
        {
            Id = venue.Level, Order = place, Key = venue.Key + "_unlockpass", Name = venue.Name, Level = venue.LevelKey, BasePrice = venue.PassPrice,
        };
        yield return new DragEventInfo
        {
            Id = place, Key = venue.EventKey("drag"), Name = venue.Name, Level = venue.LevelKey, Scene = plan.SceneOf(CourseKind.Drag),
            Leaderboard = venue.EventKey("drag"), DifficultyModifier = difficulty, EventRewards = Prizes.From(venue.Prize),
            MinTargetTime = Quick(drag), MaxTargetTime = Quick(drag) * DragFieldSpread, SplitCount = 3, Duration = 120f,
            MinAITruckPrice = truckPrice, MaxAITruckPrice = truckPrice * 2,
        };
        yield return new QuarterMileEventInfo
        {
            Id = place, Key = venue.EventKey("quartermile"), Name = venue.Name, Level = venue.LevelKey, Scene = plan.SceneOf(CourseKind.QuarterMile),
            Leaderboard = venue.EventKey("quartermile"), DifficultyModifier = difficulty, EventRewards = Prizes.From(venue.Prize),
            MinTargetTime = Quick(strip), MaxTargetTime = Slow(strip), SplitCount = 3, Duration = 90f,
            MinAITruckPrice = truckPrice, MaxAITruckPrice = truckPrice * 2,
        };
        yield return new FreestyleEventInfo
        {
            // A test of tricks asks for the one in the copper mine by its older key.
            Id = place, Key = venue.Level == 1 ? $"event_{venue.Key}_freestyle_single" : venue.EventKey("freestyle"), Name = venue.Name,
            Level = venue.LevelKey, Scene = plan.SceneOf(CourseKind.Freestyle), Leaderboard = venue.EventKey("freestyle"),
            DifficultyModifier = difficulty, EventRewards = Prizes.From(venue.Prize),
            Duration = 120f, BaseMinScore = 6000 + 2000 * place, BaseMaxScore = 75_000 + 25_000 * place,
        };
        yield return new MudBoggingEventInfo
        {
            Id = place, Key = venue.EventKey("mudbogging"), Name = venue.Name, Level = venue.LevelKey, Scene = plan.SceneOf(CourseKind.MudBog),
            Leaderboard = venue.EventKey("mudbogging"), DifficultyModifier = difficulty, EventRewards = Prizes.From(venue.Prize),
            TrackLength = MathF.Round(bog.Way.FinishAt), Duration = 300f, MinTargetTime = Quick(bog), MaxTargetTime = Slow(bog) * 1.3f, MaxStuckTime = 10f,
            BaseMinScore = cleanRun / 8, BaseMaxScore = cleanRun, PoleDistanceModifier = 2.3f - 0.07f * place,
        };
        yield return new PracticeEventInfo
        {
            Id = place, Key = venue.EventKey("practice"), Name = venue.Name, Level = venue.LevelKey, Scene = plan.SceneOf(CourseKind.Freestyle),
            DifficultyModifier = 1f, Duration = 3600f,
        };

        // Each board is known by its event and, to the screen that browses them, by level and mode.
        (string Event, string Mode, bool IsTime)[] boards =
            [("drag", "obstaclecourse", true), ("quartermile", "muddrag", true), ("freestyle", "freestyle", false), ("mudbogging", "mudbogging", false)];
        for (int i = 0; i < boards.Length; i++)
        {
            var (kind, mode, isTime) = boards[i];
            int id = venue.Level * 10 + i;
            yield return Board(id, venue.EventKey(kind));
            yield return Board(id + 100, $"leaderboardinfo_{venue.Name}_{mode}");

            LeaderboardInfo Board(int id, string key) => new()
            {
                Id = id, Key = key, IsTimeScore = isTime,
                PlatformId = new(new() { ["default"] = string.Create(CultureInfo.InvariantCulture, $"{mode}_{venue.Level}") }),
            };
        }
    }
}
