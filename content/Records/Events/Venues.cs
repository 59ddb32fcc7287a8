using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using FOZ.Content.Levels;

namespace FOZ.Content.Records;

/// <summary>
/// The eight parks, in the order in which players get to know them, with all that each needs: its four events and a
/// practice, its leaderboards, and the pass that opens it. A good place in one event unlocks the next.
/// </summary>
internal sealed class Venues : IRecordTable
{
    /// <summary>
    /// The factor on all rivals' points, whose base is divided by it. Each championship adds a tenth to the factor:
    /// with 1, champions would meet rivals with more points than a bog has to give.
    /// </summary>
    public const float RivalScale = 4f;

    // The penalties in races for each second that a shortcut saves, and for each seven metres beside the track, which
    // take about as long. Cutting a bend must never pay, but players who merely drive badly have lost their time
    // already.
    private const float ShortcutPenalty = 2f,
        OffTrackPenalty = 0.6f;

    // The distance between the poles of the first bog, in widths of a truck: nobody has learnt to steer in mud yet.
    private const float FirstGates = 2.8f;

    // Each begins with the number of the level, the part that its keys contain, and its name, which is also that of its
    // plan. The benchmark "economy" measures the points and shows what prizes and prices make of a whole game, and
    // "tournaments" tells how hard the races are.
    // csharpier-ignore
    private static readonly Venue[] all =
    [
        //     Key            Name           Prize    Pass    Rival  Drag            Strip             Show     Bog
        new(8, "venue8",      "Homestead",     600,      0,  80_000, (28.6f, 43.4f), (23.0f, 28.6f),  38_000, 2350),
        new(1, "rizizavivod", "Copper Bowl",   750,   7500,  90_000, (25.4f, 37.6f), (24.5f, 30.1f),  48_000, 2800),
        new(2, "venue2",      "Harbour Yard",  900, 12_000,  90_000, (31.0f, 43.0f), (25.2f, 31.7f),  41_000, 2900),
        new(3, "venue3",      "Pine Ridge",   1100, 19_000, 120_000, (30.6f, 42.0f), (23.3f, 30.0f),  54_000, 4500),
        new(4, "venue4",      "Saltline",     1350, 27_000, 140_000, (27.4f, 47.0f), (20.9f, 26.5f),  67_000, 3000),
        new(5, "venue5",      "Fairground",   1700, 38_000, 160_000, (26.6f, 45.0f), (22.4f, 28.8f),  78_000, 5400),
        new(6, "venue6",      "Old Quarry",   2700, 52_000, 180_000, (23.9f, 43.0f), (23.1f, 29.4f),  72_000, 4900),
        new(7, "venue7",      "Riverbend",    3300, 70_000, 200_000, (34.8f, 66.0f), (18.7f, 24.8f), 150_000, 4000),
    ];

    /// <summary>The key of the show in the park that pays most.</summary>
    public static string Summit => all.MaxBy(venue => venue.Prize)!.FreestyleKey;

    /// <param name="Prize">The prize for the first place.</param>
    /// <param name="RivalTruckPrice">
    /// The price of a rival's truck before any championship; each one adds as much again.
    /// </param>
    /// <param name="Drag">
    /// Seconds that the best and the poorest rival of a strong field need for the race course, before any championship.
    /// The benchmark "rival-times" shows whether their trucks can do it.
    /// </param>
    /// <param name="Strip">The same times for the quarter mile.</param>
    /// <param name="ShowPoints">
    /// The points of the best rival in the arena, on a usual day and before any championship: as many as a good run
    /// brings in a truck for this park.
    /// </param>
    /// <param name="BogPoints">
    /// The same points for the bog. A run through all gates brings a quarter to a half more, so that one with a pole or
    /// two down can win.
    /// </param>
    private record Venue(
        int Level,
        string Key,
        string Name,
        int Prize,
        int PassPrice,
        int RivalTruckPrice,
        (float Best, float Poorest) Drag,
        (float Best, float Poorest) Strip,
        int ShowPoints,
        int BogPoints
    )
    {
        public string LevelKey => "level_" + Key;

        public string EventKey(string kind) => $"event_{kind}_{Key}_single";

        // A test of tricks asks for the one in the copper mine by its older key.
        public string FreestyleKey => Level == 1 ? $"event_{Key}_freestyle_single" : EventKey("freestyle");
    }

    public IEnumerable<Info> Records
    {
        get
        {
            for (int i = 0; i < all.Length; i++)
                foreach (Info record in RecordsOf(all[i], place: i + 1))
                    yield return record;
        }
    }

    /// <param name="place">
    /// 1 for the first park. Events have it as their id, since they open one after the other.
    /// </param>
    private static IEnumerable<Info> RecordsOf(Venue venue, int place)
    {
        int truckPrice = venue.RivalTruckPrice;
        var plan = AllVenues.List.Single(plan => plan.Number == venue.Level);
        Lane bog = LaneOf(CourseKind.MudBog);

        Lane LaneOf(CourseKind kind) => plan.CourseOf(kind).Lanes[0];
        int Base(float points) => (int)(points / RivalScale);

        // The times of a good and of a poor truck. A starting truck drives like one with a pull of 4 and a top speed of 32, a pro truck like one with
        // 10 and 52.
        float Quick(Lane lane) =>
            MathF.Round(lane.Seconds(pull: 5f + 0.45f * place, topSpeed: 35.5f + 1.5f * place), 1);
        float Slow(Lane lane) => MathF.Round(lane.Seconds(pull: 3.7f + 0.3f * place, topSpeed: 31f + place) * 1.45f, 1);

        yield return new LevelInfo
        {
            Id = venue.Level,
            Order = place,
            Key = venue.LevelKey,
            Name = venue.Name,
            Logo = plan.Logo,
            Image = plan.Image,
            VoiceOver = plan.VoiceOver,
        };
        yield return new LevelUnlockPassInfo
        {
            Id = venue.Level,
            Order = place,
            Key = venue.Key + "_unlockpass",
            Name = venue.Name,
            Level = venue.LevelKey,
            BasePrice = venue.PassPrice,
        };
        yield return new DragEventInfo
        {
            Id = place,
            Key = venue.EventKey("drag"),
            Name = venue.Name,
            Level = venue.LevelKey,
            Scene = plan.SceneOf(CourseKind.Drag),
            Leaderboard = venue.EventKey("drag"),
            DifficultyModifier = RivalScale,
            EventRewards = Prizes.From(venue.Prize),
            MinTargetTime = venue.Drag.Best,
            MaxTargetTime = venue.Drag.Poorest,
            SplitCount = 3,
            Duration = 120f,
            SkipPenaltyMultiplier = ShortcutPenalty,
            OffTrackPenaltyMultiplier = OffTrackPenalty,
            MinAITruckPrice = truckPrice,
            MaxAITruckPrice = truckPrice * 5 / 4,
        };
        yield return new QuarterMileEventInfo
        {
            Id = place,
            Key = venue.EventKey("quartermile"),
            Name = venue.Name,
            Level = venue.LevelKey,
            Scene = plan.SceneOf(CourseKind.QuarterMile),
            Leaderboard = venue.EventKey("quartermile"),
            DifficultyModifier = RivalScale,
            EventRewards = Prizes.From(venue.Prize),
            MinTargetTime = venue.Strip.Best,
            MaxTargetTime = venue.Strip.Poorest,
            SplitCount = 3,
            Duration = 90f,
            SkipPenaltyMultiplier = ShortcutPenalty,
            OffTrackPenaltyMultiplier = OffTrackPenalty,
            MinAITruckPrice = truckPrice,
            MaxAITruckPrice = truckPrice * 5 / 4,
        };
        yield return new FreestyleEventInfo
        {
            Id = place,
            Key = venue.FreestyleKey,
            Name = venue.Name,
            Level = venue.LevelKey,
            Scene = plan.SceneOf(CourseKind.Freestyle),
            Leaderboard = venue.EventKey("freestyle"),
            DifficultyModifier = RivalScale,
            EventRewards = Prizes.From(venue.Prize),
            Duration = 120f,
            BaseMinScore = Base(venue.ShowPoints * (0.03f * place - 0.01f)),
            BaseMaxScore = Base(venue.ShowPoints),
        };
        yield return new MudBoggingEventInfo
        {
            Id = place,
            Key = venue.EventKey("mudbogging"),
            Name = venue.Name,
            Level = venue.LevelKey,
            Scene = plan.SceneOf(CourseKind.MudBog),
            Leaderboard = venue.EventKey("mudbogging"),
            DifficultyModifier = RivalScale,
            EventRewards = Prizes.From(venue.Prize),
            TrackLength = MathF.Round(bog.Way.FinishAt),
            MinTargetTime = Quick(bog),
            MaxTargetTime = Slow(bog),
            MaxStuckTime = 10f,
            // The time bonus depends on the limit: a quick run gets 1.6. Few pass every gate of the later bogs.
            Duration = 10f * MathF.Ceiling(0.26f * Quick(bog)),
            BaseMinScore = Base(venue.BogPoints * 0.03f),
            BaseMaxScore = Base(venue.BogPoints),
            PoleDistanceModifier = place == 1 ? FirstGates : 2.5f - 0.04f * place,
        };
        yield return new PracticeEventInfo
        {
            Id = place,
            Key = venue.EventKey("practice"),
            Name = venue.Name,
            Level = venue.LevelKey,
            Scene = plan.SceneOf(CourseKind.Freestyle),
            DifficultyModifier = 1f,
            Duration = 3600f,
        };

        // Each board is known by its event and, to the screen that browses them, by level and mode.
        (string Event, string Mode, bool IsTime)[] boards =
        [
            ("drag", "obstaclecourse", true),
            ("quartermile", "muddrag", true),
            ("freestyle", "freestyle", false),
            ("mudbogging", "mudbogging", false),
        ];
        for (int i = 0; i < boards.Length; i++)
        {
            var (kind, mode, isTime) = boards[i];
            int id = venue.Level * 10 + i;
            yield return Board(id, venue.EventKey(kind));
            yield return Board(id + 100, $"leaderboardinfo_{venue.Name}_{mode}");

            LeaderboardInfo Board(int id, string key) =>
                new()
                {
                    Id = id,
                    Key = key,
                    IsTimeScore = isTime,
                    PlatformId = new(
                        new() { ["default"] = string.Create(CultureInfo.InvariantCulture, $"{mode}_{venue.Level}") }
                    ),
                };
        }
    }
}
