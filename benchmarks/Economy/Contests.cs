using System;
using System.Collections.Generic;
using System.Linq;
using EngineLayer;
using FOZ.Phases;

namespace FOZ.Benchmarks;

/// <summary>Decides events by the game's own rules and rivals. Whoever would drive gets a result near the measured ones instead.</summary>
internal sealed class Contests(Drives drives)
{
    private const float TimeSpread = 0.025f, ShowSpread = 0.25f; // from run to run
    private const float SecondsAroundAnEvent = 50f, SecondsAroundARun = 20f; // garage, loading, lights and results

    private readonly Dictionary<(int Stage, int Price), CompetitorData[]> fields = [];

    /// <param name="Table">The winner first.</param>
    /// <param name="Runs">How often the player drove.</param>
    public sealed record Outcome(CompetitorData[] Table, CompetitorData Player, int Runs, float Seconds)
    {
        /// <summary>0 for the winner.</summary>
        public int Place => Array.IndexOf(Table, Player);
    }

    public Outcome Decide(EventInfo info, DifficultyCalculator difficulty, Truck truck, Skill skill)
    {
        CompetitorData[] field = FieldFor(difficulty), rivals = field[..^1];
        CompetitorData player = field[^1];
        float power = truck.GetMaxPower(useWear: true);
        float seconds = drives.Estimate(info, power, drive => drive.Seconds);
        return info switch
        {
            FreestyleEventInfo arena => ByPoints(EventScoring.GenerateFreestyleScores(rivals, arena, difficulty.ScoreModifier),
                drives.Estimate(info, power, drive => drive.Points) * skill.Show * Luck(ShowSpread)),
            MudBoggingEventInfo bog => ByPoints(EventScoring.GenerateMudBoggingScores(rivals, bog, difficulty.ScoreModifier),
                GatePoints(bog, skill) * MudBogging.TimeBonusFor(seconds * skill.Time * Luck(TimeSpread), bog.Duration)),
            _ => ByKnockout((RaceEventInfo)info, difficulty, field, seconds * skill.Time),
        };

        Outcome ByPoints(IEventScore[] scores, float points)
        {
            List<CompetitorData> table = [.. scores.Select(score => score.Competitor)];
            table.Insert(scores.Count(score => score.Score >= points), player);
            return new([.. table], player, Runs: 1, SecondsAroundAnEvent + SecondsAroundARun + seconds);
        }
    }

    /// <summary>A factor near 1, about normally distributed.</summary>
    private static float Luck(float spread) => 1f + spread * (Numbers.Random.Next(-1f, 1f) + Numbers.Random.Next(-1f, 1f) + Numbers.Random.Next(-1f, 1f));

    private float GatePoints(MudBoggingEventInfo bog, Skill skill)
    {
        // The room beside the truck is what counts.
        float missed = skill.MissedGates / (bog.PoleDistanceModifier - 1f);
        int row = 0, points = 0;
        for (int gate = drives.In(bog)[0].Gates; gate > 0; gate--) points += row = Numbers.Random.Chance(missed) ? 0 : row + 1;
        return points * JUXFramework.Config.Get<MudBoggingConfig>().GatePassScore;
    }

    private Outcome ByKnockout(RaceEventInfo race, DifficultyCalculator difficulty, CompetitorData[] field, float seconds)
    {
        CompetitorData player = field[^1];
        var tournament = new KnockoutTournament(field, player);
        int runs = 0;
        while (!tournament.Finished)
        {
            CompetitorData? opponent = null;
            if (!tournament.PlayerKnockedOut)
            {
                opponent = runs == 0 ? field[Numbers.Random.Next(0, field.Length - 1)] : tournament.GetOpponent();
                runs++;
            }
            tournament.CompleteRound([.. tournament.GetCurrentCompetitors().Select(competitor => ResultOf(competitor, opponent)).OrderBy(run => run.Score)]);
        }
        CompetitorData[] table = [.. tournament.TallyEndOfRoundScores().Select(result => result.Competitor)];
        return new(table, player, runs, SecondsAroundAnEvent + runs * (SecondsAroundARun + seconds));

        DragBracketResult ResultOf(CompetitorData competitor, CompetitorData? opponent) =>
            competitor == player ? Driven(player, seconds)
            : competitor == opponent ? Driven(opponent, drives.Estimate(race, opponent.Truck.GetMaxPower(useWear: true), drive => drive.Seconds))
            : EventScoring.GetDragResults(race, [competitor], difficulty.TimeModifier)[0];

        DragBracketResult Driven(CompetitorData competitor, float usual)
        {
            float third = usual * Luck(TimeSpread) / 3f;
            return new(competitor, new DragSplits([third, third, third]), race.GetLeaderboardInfo());
        }
    }

    /// <summary>The last one stands for the player.</summary>
    private CompetitorData[] FieldFor(DifficultyCalculator difficulty)
    {
        var key = (difficulty.AITruckLevel, difficulty.MinAITruckPrice);
        if (!fields.TryGetValue(key, out var field)) fields[key] = field = [.. new Competitors(difficulty, seed: 1).Next(GameModeFreestyle.COMPETITOR_COUNT)];
        return field;
    }
}
