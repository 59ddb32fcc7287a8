using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;

namespace FOZ;

public static partial class EventScoring
{
    /// <summary>The speed of a truck that was still on its way when the run ended, in metres a second.</summary>
    public const float AVERAGE_SPEED = 14f;

    private const float MIN_QUICKEST_MODIFIER = 0.97f;
    private const float LargestLead = 0.22f; // how far the factor of the best may exceed that of the others; from there on, all get quicker together

    private const float FormSpread = 0.03f; // how much one driver's runs in a tournament differ, as a share of the time

    /// <summary>
    /// The times of the best and the poorest rivals, in seconds. All get quicker with each championship, but the best
    /// are already near to what bends and mud allow, so the others only come nearer to them.
    /// </summary>
    public static (float Best, float Poorest) GetTargetTimes(RaceEventInfo info, float timeModifier) =>
        GetTargetTimes(timeModifier, info.MinTargetTime, info.MaxTargetTime);

    /// <summary>A finished run of three splits, with a total between the two times.</summary>
    public static DragSplits GenerateDragSplits(
        float timeModifier,
        float minTime,
        float maxTime,
        SeededRandom? chance = null
    )
    {
        chance ??= Numbers.Random;
        var (best, poorest) = GetTargetTimes(timeModifier, minTime, maxTime);
        float total = chance.Next(best, poorest);
        EngineLog.Note(
            $"Generate Drag splits Input Min: {minTime} max: {maxTime} mod: {timeModifier}, output {total} "
        );
        return SplitUp(total, chance);
    }

    /// <summary>Makes up a result for each competitor, in the same order.</summary>
    public static DragBracketResult[] GetDragResults(
        RaceEventInfo info,
        CompetitorData[] competitors,
        float timeModifier,
        SeededRandom? chance = null
    ) =>
        Array.ConvertAll(competitors, competitor => new DragBracketResult(
            competitor,
            GenerateDragSplits(timeModifier, info.MinTargetTime, info.MaxTargetTime, chance),
            info.GetLeaderboardInfo()
        ));

    /// <summary>
    /// The results of the two who have raced, and made-up ones for the rest of the round, the quickest first.
    /// </summary>
    /// <param name="results">Null in a round without the player.</param>
    public static DragBracketResult[] GetKnockoutResults(
        RaceEventInfo info,
        Drag.DragResults? results,
        KnockoutTournament tournament,
        float timeModifier,
        SeededRandom? chance = null
    ) =>
        [
            .. tournament
                .GetCurrentCompetitors()
                .Select(competitor =>
                    competitor.Equals(results?.player.Competitor) ? results!.player
                    : competitor.Equals(results?.opponent.Competitor) ? results!.opponent
                    : GetNextRun(info, tournament.GetResultBefore(tournament.Round, competitor), timeModifier, chance)
                )
                .OrderBy(result => result.Score),
        ];

    /// <summary>
    /// Makes up a time like the one that brought a competitor into this round, because a quick driver stays quick.
    /// </summary>
    public static DragBracketResult GetNextRun(
        RaceEventInfo info,
        DragBracketResult last,
        float timeModifier,
        SeededRandom? chance = null
    )
    {
        chance ??= Numbers.Random;
        if (last.Splits!.DidNotFinish)
            return GetDragResults(info, [last.Competitor], timeModifier, chance)[0];
        float total = last.Score * chance.Next(1f - FormSpread, 1f + FormSpread);
        return new(
            last.Competitor,
            SplitUp(MathF.Max(total, GetTargetTimes(info, timeModifier).Best), chance),
            info.GetLeaderboardInfo()
        );
    }

    /// <summary>Estimates the splits that a truck would still have reached in time. A wreck reaches none.</summary>
    /// <param name="averageSpeed">Metres a second.</param>
    public static DragSplits GenerateRemainingDragSplit(
        VehicleTruck truck,
        DragSplits splits,
        RacingLine racingLine,
        CheckpointManager checkpoints,
        float currentProgress,
        float elapsedTime,
        float availableTime,
        float averageSpeed = AVERAGE_SPEED
    )
    {
        if (!truck.CanDriveOn)
            return splits;
        float carried = elapsedTime - splits.TotalRecordedTime;
        for (int split = splits.NextSplitIndex; split < splits.SplitCount; split++)
        {
            float distance = racingLine.GetTrackDistanceToPoint(checkpoints.GetSplitPosition(split));
            if (distance < currentProgress)
                continue;
            float time = carried + (distance - currentProgress) / averageSpeed;
            if (time + splits.TotalRecordedTime > availableTime)
                break;
            splits.RegisterCheckpoint(split, time);
            (currentProgress, carried) = (distance, 0f);
        }
        return splits;
    }

    private static (float Best, float Poorest) GetTargetTimes(float timeModifier, float minTime, float maxTime)
    {
        float best = MathF.Min(MathF.Max(timeModifier, MIN_QUICKEST_MODIFIER), timeModifier + LargestLead) * minTime;
        return (best, best + timeModifier * (maxTime - minTime));
    }

    private static DragSplits SplitUp(float total, SeededRandom chance)
    {
        float first = chance.Next(0.25f, 0.35f),
            second = chance.Next(0.25f, 0.35f);
        return new DragSplits([total * first, total * second, total * (1f - first - second)]);
    }
}
