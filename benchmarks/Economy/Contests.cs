using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Phases;

namespace FOZ.Benchmarks;

/// <summary>
/// Decides events by the game's own rules and rivals. Instead of driving, the player gets a result near the measured
/// ones.
/// </summary>
internal sealed class Contests(Drives drives)
{
    private const float ShowSpread = 0.1f; // from run to run, beside what the drives differ by

    // How much an opponent's time varies, and by how much it mostly beats the listed one on a strip. "rival-times"
    // shows both.
    private const float TimeSpread = 0.012f,
        HasteOnStrip = 0.01f;

    // The wheels of a tournament press the mud of a strip. This makes each of its next two rounds quicker by this
    // share, except for strong trucks.
    private const float PressedMud = 0.012f,
        StrongTruck = 1250f; // kilowatts
    private const float SecondsAroundAnEvent = 50f,
        SecondsAroundARun = 20f; // garage, loading, lights and results

    private readonly Dictionary<(int Stage, int Price), CompetitorData[]> fields = [];

    /// <param name="Table">All competitors, the winner first.</param>
    /// <param name="Runs">How often the player drove.</param>
    /// <param name="ClosestWin">The closest win over an opponent, in seconds.</param>
    /// <param name="IsLastQualifier">Whether the player was the last one to get into the knockout.</param>
    public sealed record Outcome(
        CompetitorData[] Table,
        CompetitorData Player,
        int Runs,
        float Seconds,
        float ClosestWin = float.PositiveInfinity,
        bool IsLastQualifier = false
    )
    {
        /// <summary>0 for the winner.</summary>
        public int Place => Array.IndexOf(Table, Player);
    }

    /// <param name="power">The power of the player's truck, in kilowatts.</param>
    public Outcome Decide(EventInfo info, DifficultyCalculator difficulty, float power, Skill skill)
    {
        CompetitorData[] field = FieldFor(difficulty),
            rivals = field[..^1];
        CompetitorData player = field[^1];
        return info switch
        {
            FreestyleEventInfo arena => ByPoints(
                EventScoring.GenerateFreestyleScores(rivals, arena, difficulty.ScoreModifier),
                Luck(ShowSpread)
            ),
            MudBoggingEventInfo bog => ByPoints(
                EventScoring.GenerateMudBoggingScores(rivals, bog, difficulty.ScoreModifier),
                luck: 1f
            ),
            _ => ByKnockout((RaceEventInfo)info, difficulty, field, power, skill),
        };

        Outcome ByPoints(IEventScore[] scores, float luck)
        {
            float points = drives.Estimate(info, skill.Name, power, drive => drive.Points) * luck;
            float seconds = drives.Estimate(info, skill.Name, power, drive => drive.Seconds);
            List<CompetitorData> table = [.. scores.Select(score => score.Competitor)];
            table.Insert(scores.Count(score => score.Score >= points), player);
            return new([.. table], player, Runs: 1, SecondsAroundAnEvent + SecondsAroundARun + seconds);
        }
    }

    /// <summary>A factor near 1, about normally distributed.</summary>
    private static float Luck(float spread) =>
        1f + spread * (Numbers.Random.Next(-1f, 1f) + Numbers.Random.Next(-1f, 1f) + Numbers.Random.Next(-1f, 1f));

    private Outcome ByKnockout(
        RaceEventInfo race,
        DifficultyCalculator difficulty,
        CompetitorData[] field,
        float power,
        Skill skill
    )
    {
        CompetitorData player = field[^1];
        var tournament = new KnockoutTournament(field, player);
        bool isStrip = race is QuarterMileEventInfo;
        int runs = 0;
        float seconds = 0f, // of the player's last run
            closestWin = float.PositiveInfinity;
        float listed = 0f; // the time that the opponent is listed with, and needs again
        bool isLastQualifier = false;
        while (!tournament.Finished)
        {
            CompetitorData? opponent = null;
            if (!tournament.PlayerKnockedOut)
            {
                opponent = runs == 0 ? field[Numbers.Random.Next(0, field.Length - 1)] : tournament.GetOpponent();
                listed =
                    runs == 0
                        ? EventScoring.GetDragResults(race, [opponent], difficulty.TimeModifier)[0].Score
                        : tournament.GetResultBefore(tournament.Round, opponent).Score;
                runs++;
            }
            DragBracketResult[] results =
            [
                .. tournament
                    .GetCurrentCompetitors()
                    .Select(competitor => ResultOf(competitor, opponent))
                    .OrderBy(run => run.Score),
            ];
            if (opponent is not null)
            {
                float lead =
                    results.First(run => run.Competitor == opponent).Score
                    - results.First(run => run.Competitor == player).Score;
                if (lead > 0f)
                    closestWin = MathF.Min(closestWin, lead);
                if (runs == 1)
                    isLastQualifier = results[KnockoutTournament.Places - 1].Competitor == player;
            }
            tournament.CompleteRound(results);
        }
        CompetitorData[] table = [.. tournament.TallyEndOfRoundScores().Select(result => result.Competitor)];
        return new(
            table,
            player,
            runs,
            SecondsAroundAnEvent + runs * (SecondsAroundARun + seconds),
            closestWin,
            isLastQualifier
        );

        DragBracketResult ResultOf(CompetitorData competitor, CompetitorData? opponent)
        {
            if (competitor == player)
            {
                seconds = drives.Estimate(race, skill.Name, power, drive => drive.Seconds);
                if (isStrip)
                    seconds *= 1f - PressedMud * Math.Min(runs - 1, 2) * Numbers.Clamp01(2f - 2f * power / StrongTruck);
                return Driven(player, seconds);
            }
            return competitor == opponent
                    ? Driven(opponent, listed * (isStrip ? 1f - HasteOnStrip : 1f) * Luck(TimeSpread))
                : tournament.Round < 0 ? EventScoring.GetDragResults(race, [competitor], difficulty.TimeModifier)[0]
                : EventScoring.GetNextRun(
                    race,
                    tournament.GetResultBefore(tournament.Round, competitor),
                    difficulty.TimeModifier
                );
        }

        DragBracketResult Driven(CompetitorData competitor, float time)
        {
            float third = time / 3f;
            return new(competitor, new DragSplits([third, third, third]), race.GetLeaderboardInfo());
        }
    }

    /// <summary>The competitors, of which the last one stands for the player.</summary>
    private CompetitorData[] FieldFor(DifficultyCalculator difficulty)
    {
        var key = (difficulty.AITruckLevel, difficulty.MinAITruckPrice);
        if (!fields.TryGetValue(key, out var field))
            fields[key] = field = [.. new Competitors(difficulty, seed: 1).Next(GameModeFreestyle.COMPETITOR_COUNT)];
        return field;
    }
}
