/*
 * Measures how often keyboard players of differing skill win events in the game's own modes. Run
 * starts one helper per processor, and each helper lists the same combinations of contest, skill
 * and meeting but plays only its own share. Every finished event becomes a Result that is told
 * back to Run, which writes a table to standard error and turns the results into percentages with
 * budgets. Trucks and seeds depend on contest and meeting but not on the skill, so players are
 * compared on equal terms.
 */
using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using FOZ.App;
using FOZ.Content;
using FOZ.Phases;
using FOZ.Tests;
using JUXFramework;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// Plays whole events by real keys in the game's own modes, at each venue in a truck like those that players have by
/// then. Three variables limit this: FOZ_COURSES to courses whose names contain one of its texts (such as
/// "Freestyle,Saltline Drag"), FOZ_DRIVERS to some players, and FOZ_MEETINGS to a number of events for each player on
/// each course.
/// </summary>
internal static class Tournaments
{
    /// <summary>A helper's work: followed by its number, it plays its share of all events.</summary>
    public const string Command = "play-tournaments";

    /// <summary>
    /// Places count from 1, so places 1 to 4 qualify.
    /// </summary>
    private const int LastFour = 4;
    private const int Rivals = 11; // in a championship

    /// <summary>
    /// Kilowatts of the usual truck and championships finished, in the order of the venues, as "economy" shows them.
    /// </summary>
    private static readonly (float Power, int Championships)[] visits =
    [
        (384, 0),
        (549, 0),
        (558, 1),
        (563, 1),
        (635, 2),
        (651, 2),
        (801, 3),
        (1251, 4),
    ];

    /// <summary>Kilowatts of the usual truck at each championship, as "economy" shows them.</summary>
    private static readonly float[] entries = [526, 549, 568, 673, 1251];

    /// <summary>
    /// The texts must equal those of Contest.Kind, since Run selects results by them; their order
    /// is also that of the table. In figure names "Quarter Mile" becomes "quarter-mile".
    /// </summary>
    private static readonly string[] kinds = ["Drag", "Quarter Mile", "Freestyle", "Mud Bog"];
    /// <summary>
    /// Run starts this many helpers and Play divides the events by the same number. Both must see
    /// the same count, or events would be played twice or left out.
    /// </summary>
    private static readonly int helpers = System.Environment.ProcessorCount;

    /// <summary>
    /// Eight when the variable is unset; text that is not a whole number throws.
    /// </summary>
    private static int Meetings =>
        int.Parse(System.Environment.GetEnvironmentVariable("FOZ_MEETINGS") ?? "8", CultureInfo.InvariantCulture);

    /// <summary>The power of the truck that players usually have there, in kilowatts.</summary>
    public static float UsualPower(EventInfo info) => visits[info.Id - 1].Power;

    /// <param name="Career">Null for a single event.</param>
    /// <param name="Round">The event's place in the championship.</param>
    private sealed record Contest(EventInfo Info, CareerInfo? Career = null, int Round = 0)
    {
        /// <summary>
        /// Any event that is neither a drag, a quarter mile nor a freestyle counts as a mud bog.
        /// </summary>
        public string Kind =>
            Info switch
            {
                DragEventInfo => "Drag",
                QuarterMileEventInfo => "Quarter Mile",
                FreestyleEventInfo => "Freestyle",
                _ => "Mud Bog",
            };

        /// <summary>
        /// Serves both as the key by which the table groups results and as the text that
        /// FOZ_COURSES is matched against, case included. A championship's name stands in front, so
        /// its rounds get lines apart from the single events.
        /// </summary>
        public string Course => Career is null ? $"{Info.Name} {Kind}" : $"{Career.Name}: {Info.Name} {Kind}";

        /// <summary>
        /// Career levels index the entries from 0, so a new level needs a new entry there.
        /// </summary>
        public float Power => Career is null ? UsualPower(Info) : entries[Career.Level];
    }

    /// <param name="Championship">The number of the championship, from 1; 0 for a single event.</param>
    /// <param name="Venue">The number of the venue, from 1.</param>
    /// <param name="Place">1 for the winner.</param>
    /// <param name="Score">Seconds of the qualifier, or points.</param>
    private sealed record Result(
        int Championship,
        string Kind,
        int Venue,
        string Course,
        string Driver,
        int Place,
        float Score
    );

    /// <summary>
    /// The helpers play all events during this call, while the figures are only worked out when the
    /// returned sequence is enumerated.
    /// </summary>
    public static IEnumerable<Figure> Run()
    {
        Result[] all = Helper.Collect<Result>(
            Enumerable.Range(0, helpers).Select(number => new[] { Command, Invariant($"{number}") })
        );
        WriteTable(all);
        return kinds.SelectMany(kind =>
        {
            string name = kind.ToLowerInvariant().Replace(' ', '-');
            var singles = all.Where(result => result.Kind == kind && result.Championship == 0);
            var championships = all.Where(result => result.Kind == kind && result.Championship > 0);
            return FiguresOfSingles(name, [.. singles]).Concat(FiguresOfChampionships(name, [.. championships]));
        });
    }

    /// <summary>Writes a line for each course, with what each player has achieved there.</summary>
    private static void WriteTable(Result[] all)
    {
        Skill[] players = [.. Players()];
        Console.Error.WriteLine(
            "How often each player reaches the last four and wins, and their typical qualifying time or points"
        );
        // Sorting comes before grouping because groups appear in the order of their first result:
        // single events first, as their championship is 0, then by kind and venue.
        foreach (
            var course in all.OrderBy(result => result.Championship)
                .ThenBy(result => Array.IndexOf(kinds, result.Kind))
                .ThenBy(result => result.Venue)
                .GroupBy(result => result.Course)
        )
        {
            var cells = course
                .GroupBy(result => result.Driver)
                .OrderBy(own => Array.FindIndex(players, skill => skill.Name == own.Key))
                .Select(own =>
                    Invariant(
                        $" | {own.Key} {own.Count(IsInLastFour), 2} and {own.Count(IsWon), 2} of {own.Count()}, {Median(own), 7:0.#}"
                    )
                );
            Console.Error.WriteLine(Invariant($"{course.Key, -40}") + string.Concat(cells));
        }

        // Takes the upper of the two middle scores when the count is even: of 8 results, the fifth
        // smallest.
        static float Median(IEnumerable<Result> results) =>
            results.Select(result => result.Score).Order().ElementAt(results.Count() / 2);
    }

    /// <summary>
    /// A skill that played no event of this kind gets no figure, rather than one of zero.
    /// </summary>
    private static IEnumerable<Figure> FiguresOfSingles(string name, Result[] results)
    {
        if (Share(Skill.Throttle, IsWon) is { } byThrottle)
            yield return new($"{name}-throttle-wins", byThrottle, "%") { Budget = 10 };
        // The number beside each skill is its budget in percent. The highest share at any one
        // venue is reported, so that a course which is easily won this way cannot hide in an
        // average. The check for results skips players who were kept out, as those who hold right
        // are from races.
        foreach (var (skill, most) in ((Skill, double)[])[(Skill.Circling, 10), (Skill.Swerving, 30)])
            if (results.Any(result => result.Driver == skill.Name))
                yield return new(
                    $"{name}-{skill.Name}-wins-at-worst-venue",
                    results.GroupBy(result => result.Venue).Max(venue => Share(skill, IsWon, venue)!.Value),
                    "%"
                )
                {
                    Budget = most,
                };
        if (Share(Skill.Newcomer, IsInLastFour) is { } early)
            yield return new($"{name}-newcomer-in-last-four", early, "%") { Budget = 25, MoreIsBetter = true };
        if (Share(Skill.Practised, IsWon) is { } practised)
            yield return new($"{name}-practised-wins", practised, "%") { Budget = 30, MoreIsBetter = true };
        if (Share(Skill.Expert, IsWon) is { } expert)
            yield return new($"{name}-expert-wins", expert, "%") { Budget = 85 };

        // Averages 100 for each result that counts and 0 for the others, so 2 wins in 8 events
        // give 25. The cast to a nullable type makes the average null when there are no results,
        // where plain doubles would throw.
        double? Share(Skill skill, Func<Result, bool> counts, IEnumerable<Result>? among = null) =>
            (among ?? results)
                .Where(result => result.Driver == skill.Name)
                .Select(result => counts(result) ? 100.0 : 0.0)
                .Cast<double?>()
                .Average();
    }

    /// <summary>
    /// Needs no filter by driver, since Play lets only the practised player enter championships.
    /// Wins are averaged within each championship first: shares of 50 and 25 make 25 the hardest
    /// and 50 the easiest.
    /// </summary>
    private static IEnumerable<Figure> FiguresOfChampionships(string name, Result[] results)
    {
        double[] wins =
        [
            .. results.GroupBy(
                result => result.Championship,
                (_, held) => held.Average(result => IsWon(result) ? 100.0 : 0.0)
            ),
        ];
        // Min and Max throw on an empty array, which is what remains when the variables leave out
        // all championships of this kind.
        if (wins.Length == 0)
            yield break;
        yield return new($"{name}-practised-wins-at-hardest-championship", wins.Min(), "%")
        {
            Budget = 25,
            MoreIsBetter = true,
        };
        yield return new($"{name}-practised-wins-at-easiest-championship", wins.Max(), "%") { Budget = 75 };
    }

    private static bool IsInLastFour(Result result) => result.Place <= LastFour;

    private static bool IsWon(Result result) => result.Place == 1;

    /// <summary>
    /// Plays one helper's share; the number runs from 0 to one less than the count of helpers.
    /// </summary>
    public static void Play(int helper) =>
        Measure.InEngine(
            () =>
            {
                GameStartUp.Run();
                DeviceScript.Parse("").Play();
                Show.Prepare();
                TruckGenerator.Initialize();
                string[] courses = Listed("FOZ_COURSES");
                var events =
                    from contest in (IEnumerable<Contest>)
                        [.. Economy.Events.Select(info => new Contest(info)), .. Championships]
                    where courses.Length == 0 || courses.Any(contest.Course.Contains)
                    from skill in Players()
                    where contest.Career is null || skill == Skill.Practised
                    where contest.Info is not RaceEventInfo || !skill.Manner.HoldsRight // nobody reaches a finish that way
                    from meeting in Enumerable.Range(0, Meetings)
                    select (contest, skill, meeting);
                // Deals the events out in turn: with 8 helpers, number 3 plays those at 3, 11, 19
                // and so on. This needs the same list in the same order in every helper, so
                // nothing random may go into the query.
                foreach (var (contest, skill, meeting) in events.Where((_, index) => index % helpers == helper))
                    Helper.Tell(Play(contest, meeting, skill));
                return true;
            },
            isUnattended: true
        );

    private static IEnumerable<Contest> Championships =>
        Info.ByType<CareerInfo>()
            .SelectMany(career =>
                career.GetEventInfos().Select((info, round) => new Contest((EventInfo)info, career, round))
            );

    /// <summary>
    /// Names must be spelled as Skill.Named knows them, which covers All and WithoutLooking but not
    /// "flat out".
    /// </summary>
    private static IEnumerable<Skill> Players() =>
        Listed("FOZ_DRIVERS") is { Length: > 0 } names
            ? names.Select(name => Skill.Named(name)!)
            : [.. Skill.WithoutLooking, .. Skill.All];

    /// <summary>
    /// An unset variable gives an empty array, which the callers take as no restriction.
    /// </summary>
    private static string[] Listed(string variable) =>
        (System.Environment.GetEnvironmentVariable(variable) ?? "").Split(
            ',',
            StringSplitOptions.RemoveEmptyEntries | StringSplitOptions.TrimEntries
        );

    private static Result Play(Contest contest, int meeting, Skill skill)
    {
        // The seed rests on the meeting alone, so every skill starts a given meeting from the same
        // random state.
        Numbers.Random.Seed((uint)meeting + 1);
        Truck truck = Shopper.BuyTruck(contest.Power, seed: meeting + 1);
        TestPlayer.ReplaceTruck(truck);
        Event.EventData? end = null;
        if (contest.Career is { } championship)
        {
            // Starts right at the contest's round, so each round is an event of its own that
            // doesn't depend on how earlier ones went.
            var career = new CareerData(championship, new Seed(meeting), Rivals, truck)
            {
                CurrentEventIndex = contest.Round,
            };
            Show.Enter(new GameModeCareer(career, skipIntro: true), result => end = result);
        }
        else
        {
            // The last argument moves on with the venue as well as the meeting: venue 3 at meeting
            // 2 gives 4.
            var difficulty = DifficultyCalculator.ForMeeting(
                contest.Info,
                visits[contest.Info.Id - 1].Championships,
                contest.Info.Id - 1 + meeting
            );
            Show.Enter(contest.Info, difficulty, result => end = result);
        }
        if (contest.Info is RaceEventInfo)
            Race(skill, meeting, () => end is not null);
        else
        {
            // The driver can only join once the scored phase has begun; the event then runs until
            // its callback sets the end.
            Show.Until(() => Phase.GetActivePhase() is Freestyle or MudBogging);
            Show.Join(skill, seed: meeting + 1);
            Show.Until(() => end is not null);
        }
        // Races report times, of which the first is taken; other events are scored in points.
        float score = end!.CompletionData is Drag.DragCompletion times ? times.playerTimes[0] : Show.PointsIn(end);
        return new(
            contest.Career?.Id ?? 0,
            contest.Kind,
            contest.Info.Id,
            contest.Course,
            skill.Name,
            end.PlayerRank + 1,
            score
        );
    }

    /// <summary>
    /// Takes a race event through all its runs: it drives each Drag phase, closes the pages between
    /// them and waits through any other phase until the event's callback has come.
    /// </summary>
    private static void Race(Skill skill, int meeting, Func<bool> isOver)
    {
        for (int round = 0; !isOver(); )
        {
            Phase? shown = Phase.GetActivePhase();
            // Gives each run its own seed: the second run of meeting 2 gets 31. Seeds of different
            // meetings stay apart for up to ten runs.
            if (shown is Drag run)
                Race(run, skill, seed: (meeting + 1) * 10 + round++);
            else if (shown is DragStandings or DragResults or DragKnockout)
                shown.End();
            // Lets half a second of game time pass before looking again. Without it the loop would
            // spin on a phase that it only waits for, and the clock would stand still.
            float next = Clock.Time + 0.5f;
            Show.Until(() => Clock.Time >= next);
        }
    }

    private static void Race(Drag run, Skill skill, int seed)
    {
        Show.Until(() => KeyboardPlayer.MayStart);
        var player = KeyboardPlayer.Join(run, skill.Manner, seed);
        // The run is over when another phase has taken its place, whatever that phase is.
        Show.Until(() => Phase.GetActivePhase() != run);
        // The player may already have gone along with the run, so it is destroyed only if it still
        // exists.
        if (player.Exists())
            EngineObject.Destroy(player);
    }
}
