using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;
using static System.FormattableString;

namespace FOZ.Benchmarks;

/// <summary>
/// How each kind of player does in each event, in the truck that players have while its venue is their newest. Kinds of
/// events are kept apart: a mean over them would hide one that can't be won behind one that can't be lost.
/// </summary>
internal static class Odds
{
    private const int Tries = 1000;
    private const int LastFour = 4; // in a tournament, those who have won their quarter-final; the other events are judged by as good a place

    private static readonly (string Name, Type Info)[] kinds =
    [
        ("drag", typeof(DragEventInfo)),
        ("quarter-mile", typeof(QuarterMileEventInfo)),
        ("freestyle", typeof(FreestyleEventInfo)),
        ("mud-bogging", typeof(MudBoggingEventInfo)),
    ];

    /// <param name="Result">The median, in seconds or points.</param>
    /// <param name="LastFour">How often the player is among the last four, in percent, as are the wins.</param>
    private readonly record struct Chance(float Result, float LastFour, float Wins);

    /// <summary>Writes a table with a line for each kind and venue.</summary>
    /// <param name="games">The games that show which truck and how many championships belong to a venue.</param>
    public static IEnumerable<Figure> Figures(Drives drives, Contests contests, WholeGame[] games)
    {
        LevelInfo[] venues = [.. Info.ByType<LevelInfo>()];
        Console.Error.WriteLine(
            "Typical truck and rivals | each player's typical result, and how often they reach the last four and win, in %"
        );
        foreach (var (kind, type) in kinds)
        {
            var chances = Skill.All.ToDictionary(skill => skill, _ => new List<Chance>()); // by venue
            for (int venue = 0; venue < venues.Length; venue++)
            {
                EventInfo info = Economy.EventsAt(venues[venue]).Single(info => info.GetType() == type);
                WholeGame.Visit[] visits = [.. games.Select(game => UsualVisit(game, venue)).OfType<WholeGame.Visit>()];
                float power = Median(visits.Select(visit => visit.Power));
                int level = (int)Median(visits.Select(visit => (float)visit.Level));
                string row = Invariant(
                    $"{kind, -12} {venues[venue].Name, -12} {power, 4:0} kW, rivals {Rivals(info, new(info, level)), -16}"
                );
                foreach (Skill skill in Skill.All)
                {
                    Chance chance = ChanceOf(
                        skill,
                        info,
                        meeting => DifficultyCalculator.ForMeeting(info, level, meeting),
                        power
                    );
                    chances[skill].Add(chance);
                    row += Tell(skill, info, chance);
                }
                Console.Error.WriteLine(row);
            }

            if (typeof(RaceEventInfo).IsAssignableFrom(type))
                continue; // "tournaments" judges them by whole ones
            List<Chance> practised = chances[Skill.Practised];
            yield return new($"{kind}-newcomer-in-last-four-at-first", chances[Skill.Newcomer][0].LastFour, "%")
            {
                Budget = 30,
                MoreIsBetter = true,
            };
            yield return new($"{kind}-newcomer-wins-at-first", chances[Skill.Newcomer][0].Wins, "%")
            {
                Budget = 3,
                MoreIsBetter = true,
            };
            yield return new($"{kind}-practised-wins-at-hardest", practised.Min(chance => chance.Wins), "%")
            {
                Budget = 30,
                MoreIsBetter = true,
            };
            yield return new($"{kind}-practised-wins-at-easiest", practised.Max(chance => chance.Wins), "%")
            {
                Budget = 55,
            };
            yield return new($"{kind}-expert-wins-at-easiest", chances[Skill.Expert].Max(chance => chance.Wins), "%")
            {
                Budget = 95,
            };
        }

        foreach (CareerInfo career in Info.ByType<CareerInfo>())
        {
            float power = Median(
                games
                    .Select(game =>
                        MiddleOf([.. game.Entries.Where(entry => entry.Career == career && !entry.IsInProTruck)])
                    )
                    .OfType<WholeGame.Entry>()
                    .Select(entry => entry.Power)
            );
            foreach (
                var (info, round) in career.GetEventInfos().Cast<EventInfo>().Select((info, round) => (info, round))
            )
            {
                string kind = kinds.Single(kind => kind.Info == info.GetType()).Name;
                string row = Invariant(
                    $"{career.Name, -14} {kind, -12} {info.Name, -12} {power, 4:0} kW, rivals {Rivals(info, new(career, career.Level)), -16}"
                );
                Console.Error.WriteLine(
                    row
                        + string.Concat(
                            Skill.All.Select(skill =>
                                Tell(
                                    skill,
                                    info,
                                    ChanceOf(
                                        skill,
                                        info,
                                        meeting => DifficultyCalculator.ForCareer(career, round, meeting),
                                        power
                                    )
                                )
                            )
                        )
                );
            }
        }

        string Tell(Skill skill, EventInfo info, Chance chance)
        {
            string result = chance.Result.ToString(info is RaceEventInfo ? "0.0" : "0", CultureInfo.InvariantCulture);
            return Invariant($" | {skill.Name} {result, 6} {chance.LastFour, 3:0} {chance.Wins, 3:0}");
        }

        Chance ChanceOf(Skill skill, EventInfo info, Func<int, DifficultyCalculator> difficultyAt, float power)
        {
            int[] places =
            [
                .. Enumerable
                    .Range(0, Tries)
                    .Select(meeting => contests.Decide(info, difficultyAt(meeting), power, skill).Place),
            ];
            var results = Enumerable
                .Range(0, Tries)
                .Select(_ =>
                    drives.Estimate(info, skill.Name, power, drive =>
                        info is RaceEventInfo ? drive.Seconds : drive.Points
                    )
                );
            return new(
                Median(results),
                100f * places.Count(place => place < LastFour) / Tries,
                100f * places.Count(place => place == 0) / Tries
            );
        }
    }

    /// <summary>
    /// The visit in the middle of a stay at a venue, before the pro truck; at the first venue the very first one, in
    /// the truck as it was bought.
    /// </summary>
    private static WholeGame.Visit? UsualVisit(WholeGame game, int venue)
    {
        WholeGame.Visit[] own = [.. game.Visits.Where(visit => visit.Venue == venue && !visit.IsInProTruck)];
        return venue == 0 && own.Length > 0 ? own[0] : MiddleOf(own);
    }

    private static T? MiddleOf<T>(T[] stay)
        where T : struct => stay.Length == 0 ? null : stay[stay.Length / 2];

    private static float Median(IEnumerable<float> values)
    {
        float[] sorted = [.. values.Order()];
        return sorted[sorted.Length / 2];
    }

    private static string Rivals(EventInfo info, DifficultyCalculator difficulty) =>
        info switch
        {
            FreestyleEventInfo arena => Invariant(
                $"{arena.BaseMinScore * difficulty.ScoreModifier:0} to {arena.BaseMaxScore * difficulty.ScoreModifier:0}"
            ),
            MudBoggingEventInfo bog => Invariant(
                $"{bog.BaseMinScore * difficulty.ScoreModifier:0} to {bog.BaseMaxScore * difficulty.ScoreModifier:0}"
            ),
            RaceEventInfo race => Between(EventScoring.GetTargetTimes(race, difficulty.TimeModifier)),
            _ => "",
        };

    private static string Between((float Best, float Poorest) seconds) =>
        Invariant($"{seconds.Best:0.0} to {seconds.Poorest:0.0}");
}
