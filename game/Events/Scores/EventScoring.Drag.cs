using System;
using System.Linq;
using EngineLayer;
using FOZ.Phases;

namespace FOZ;

public static partial class EventScoring
{
    /// <summary>Metres a second, of a truck that was still on its way when the run ended.</summary>
    public const float AVERAGE_SPEED = 14f;

    // With each championship rivals get quicker, but the best are already near to what bends and mud allow.
    private const float MIN_QUICKEST_MODIFIER = 0.97f;

    /// <summary>A finished run of three splits, with a total between the two times.</summary>
    public static DragSplits GenerateDragSplits(float timeModifier, float minTime, float maxTime)
    {
        float total = Numbers.Random.Next(MathF.Max(timeModifier, MIN_QUICKEST_MODIFIER) * minTime, timeModifier * maxTime);
        EngineLog.Note($"Generate Drag splits Input Min: {minTime} max: {maxTime} mod: {timeModifier}, output {total} ");
        float first = Numbers.Random.Next(0.25f, 0.35f), second = Numbers.Random.Next(0.25f, 0.35f);
        return new DragSplits([total * first, total * second, total * (1f - first - second)]);
    }

    /// <summary>In the order of the competitors.</summary>
    public static DragBracketResult[] GetDragResults(RaceEventInfo info, CompetitorData[] competitors, float timeModifier) => Array.ConvertAll(competitors,
        competitor => new DragBracketResult(competitor, GenerateDragSplits(timeModifier, info.MinTargetTime, info.MaxTargetTime), info.GetLeaderboardInfo()));

    /// <summary>The two who have raced and made-up times for the rest of the round, the quickest first.</summary>
    public static DragBracketResult[] GetKnockoutResults(RaceEventInfo info, Drag.DragResults results, KnockoutTournament tournament, float timeModifier) =>
    [
        .. tournament.GetCurrentCompetitors()
            .Select(competitor => competitor.Equals(results.player.Competitor) ? results.player
                : competitor.Equals(results.opponent.Competitor) ? results.opponent
                : GetDragResults(info, [competitor], timeModifier)[0])
            .OrderBy(result => result.Score),
    ];

    /// <summary>Estimates the splits that a truck would still have reached in time. A wreck reaches none.</summary>
    /// <param name="averageSpeed">Metres a second.</param>
    public static DragSplits GenerateRemainingDragSplit(VehicleTruck truck, DragSplits splits, RacingLine racingLine, CheckpointManager checkpoints,
        float currentProgress, float elapsedTime, float availableTime, float averageSpeed = AVERAGE_SPEED)
    {
        if (!truck.CanDriveOn) return splits;
        float carried = elapsedTime - splits.TotalRecordedTime;
        for (int split = splits.NextSplitIndex; split < splits.SplitCount; split++)
        {
            float distance = racingLine.GetTrackDistanceToPoint(checkpoints.GetSplitPosition(split));
            if (distance < currentProgress) continue;
            float time = carried + (distance - currentProgress) / averageSpeed;
            if (time + splits.TotalRecordedTime > availableTime) break;
            splits.RegisterCheckpoint(split, time);
            (currentProgress, carried) = (distance, 0f);
        }
        return splits;
    }
}
