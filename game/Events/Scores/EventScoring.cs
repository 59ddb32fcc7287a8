using System.Collections.Generic;
using System.Linq;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Makes up the results of the competitors whom nobody sees drive. They differ from one event to the next, and are the
/// same for the same source of chance.
/// </summary>
public static partial class EventScoring
{
    private const int ShufflePasses = 5;

    public delegate ILeaderboardScore GetScoreDelegate(
        CompetitorData competitor,
        int score,
        LeaderboardInfo leaderboard
    );

    public static EventScores<FreestyleScore> GenerateFreestyleScores(
        CompetitorData[] competitors,
        FreestyleEventInfo info,
        float scoreModifier,
        SeededRandom? chance = null
    ) =>
        GenerateEventScores<FreestyleScore>(
            competitors,
            info.BaseMinScore,
            info.BaseMaxScore,
            info.GetLeaderboardInfo(),
            scoreModifier,
            true,
            static (competitor, score, leaderboard) => new FreestyleScore(competitor, score, leaderboard),
            chance
        );

    public static EventScores<MudBoggingScore> GenerateMudBoggingScores(
        CompetitorData[] competitors,
        MudBoggingEventInfo info,
        float scoreModifier,
        SeededRandom? chance = null
    ) =>
        GenerateEventScores<MudBoggingScore>(
            competitors,
            info.BaseMinScore,
            info.BaseMaxScore,
            info.GetLeaderboardInfo(),
            scoreModifier,
            true,
            static (competitor, score, leaderboard) => new MudBoggingScore(competitor, score, leaderboard),
            chance
        );

    /// <summary>Cuts the range into one band for each competitor, so that the field is spread evenly.</summary>
    public static EventScores<TScore> GenerateEventScores<TScore>(
        CompetitorData[] competitors,
        int minScore,
        int maxScore,
        LeaderboardInfo leaderboard,
        float scoreModifier,
        bool sortDescending,
        GetScoreDelegate getScore,
        SeededRandom? chance = null
    )
        where TScore : IEventScore
    {
        chance ??= Numbers.Random;
        var scores = new EventScores<TScore>(sortDescending);
        int low = (int)(minScore * scoreModifier),
            high = (int)(maxScore * scoreModifier);
        EngineLog.Note(
            $"Generate Event Score Input Min: {minScore} max: {maxScore} mod: {scoreModifier}, output Min: {low} Max: {high}"
        );
        int band = competitors.Length == 0 ? 0 : (high - low) / competitors.Length;
        foreach (var competitor in GenerateEventResultsOrder(competitors, ShufflePasses, chance))
        {
            scores.Add((TScore)getScore(competitor, chance.Next(low, low + band + 1), leaderboard));
            low += band;
        }
        return scores;
    }

    /// <summary>
    /// Orders the competitors from the worst to the best. Only neighbours change places, so a favourite mostly stays
    /// one.
    /// </summary>
    public static List<CompetitorData> GenerateEventResultsOrder(
        IEnumerable<CompetitorData> competitors,
        int passes,
        SeededRandom? chance = null
    )
    {
        chance ??= Numbers.Random;
        List<CompetitorData> order = [.. competitors.OrderBy(competitor => competitor.Id)];
        for (int pass = 0; pass < passes; pass++)
        for (int i = 1; i < order.Count; i++)
            if (chance.Chance(0.5f))
                (order[i - 1], order[i]) = (order[i], order[i - 1]);
        return order;
    }
}
