/*
 * Describes one mud course event as a content record: its level, leaderboard, time limit, opponent
 * ranges and track settings. Info reads such records from the content asset through Deserialize,
 * and the game then looks them up by class and id or by key. Level and Leaderboard hold only keys,
 * which the two getters resolve against the loaded records on each call. Serialize and Deserialize
 * must stay mirror images, since the stream is read back purely by position.
 */
using JUXFramework;

namespace FOZ;

/// <summary>A course through deep mud.</summary>
public class MudBoggingEventInfo
    : EventInfo,
        EventInfo.ILevelEvent,
        EventInfo.IScorable,
        EventInfo.ILeaderboard,
        EventInfo.ITimed,
        IEventTrackSettings
{
    /// <summary>In metres.</summary>
    public float TrackLength { get; internal set; }

    /// <summary>Key of the level.</summary>
    public string Level { get; internal set; } = "";

    /// <summary>Key of the leaderboard.</summary>
    public string Leaderboard { get; internal set; } = "";

    /// <summary>The time limit in seconds.</summary>
    public float Duration { get; internal set; }

    /// <summary>The range in which the times of the opponents lie.</summary>
    public float MinTargetTime { get; internal set; }
    public float MaxTargetTime { get; internal set; }

    /// <summary>In seconds. Not used: no run ends because of it.</summary>
    public float MaxStuckTime { get; internal set; }

    /// <summary>The range in which the scores of the opponents lie.</summary>
    public int BaseMaxScore { get; internal set; }
    public int BaseMinScore { get; internal set; }
    public string Scene { get; internal set; } = "";
    public float PoleDistanceModifier { get; internal set; }
    /// <summary>
    /// The initial values here and below hold only until Deserialize runs, which overwrites them
    /// all, so changing one doesn't alter a record that is read from content.
    /// </summary>
    public float MaximumTrackSkip { get; internal set; } = 7f;
    public float SkipPenaltyMultiplier { get; internal set; } = 3f;
    public float MaxTrackSkipGraceDistance { get; internal set; } = 12f;
    public float MaxOffTrackDistance { get; internal set; } = 7f;
    public float OffTrackPenaltyMultiplier { get; internal set; } = 1.6f;
    public float AverageSpeed { get; internal set; } = 12f;
    public float TrackWidthBuffer { get; internal set; } = 1f;

    /// <summary>
    /// Searches the loaded records on each call and throws InvalidOperationException when no level
    /// has this key.
    /// </summary>
    public virtual LevelInfo GetLevelInfo() => ByKey<LevelInfo>(Level);

    public virtual LeaderboardInfo GetLeaderboardInfo() => ByKey<LeaderboardInfo>(Leaderboard);

    /// <summary>More points are better.</summary>
    public virtual bool NewScoreIsBetter(float oldScore, float newScore) => newScore > oldScore;

    /// <summary>
    /// The base values go first, as Info demands. A new field needs a write here and a read at the
    /// same place in Deserialize, and content written before that no longer fits.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(TrackLength);
        writer.WriteString(Level);
        writer.WriteString(Leaderboard);
        writer.WriteSingle(Duration);
        writer.WriteSingle(MinTargetTime);
        writer.WriteSingle(MaxTargetTime);
        writer.WriteSingle(MaxStuckTime);
        // The maximum precedes the minimum, unlike the target times above. Both are plain
        // integers, so swapping them on one side only would raise no error but exchange the
        // limits.
        writer.WriteInt32(BaseMaxScore);
        writer.WriteInt32(BaseMinScore);
        writer.WriteString(Scene);
        writer.WriteSingle(PoleDistanceModifier);
        writer.WriteSingle(MaximumTrackSkip);
        writer.WriteSingle(SkipPenaltyMultiplier);
        writer.WriteSingle(MaxTrackSkipGraceDistance);
        writer.WriteSingle(MaxOffTrackDistance);
        writer.WriteSingle(OffTrackPenaltyMultiplier);
        writer.WriteSingle(AverageSpeed);
        writer.WriteSingle(TrackWidthBuffer);
    }

    /// <summary>
    /// Reads in exactly the order of Serialize; one skipped or added read shifts every value after
    /// it.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        TrackLength = reader.ReadSingle();
        Level = reader.ReadText();
        Leaderboard = reader.ReadText();
        Duration = reader.ReadSingle();
        MinTargetTime = reader.ReadSingle();
        MaxTargetTime = reader.ReadSingle();
        MaxStuckTime = reader.ReadSingle();
        BaseMaxScore = reader.ReadInt32();
        BaseMinScore = reader.ReadInt32();
        Scene = reader.ReadText();
        PoleDistanceModifier = reader.ReadSingle();
        MaximumTrackSkip = reader.ReadSingle();
        SkipPenaltyMultiplier = reader.ReadSingle();
        MaxTrackSkipGraceDistance = reader.ReadSingle();
        MaxOffTrackDistance = reader.ReadSingle();
        OffTrackPenaltyMultiplier = reader.ReadSingle();
        AverageSpeed = reader.ReadSingle();
        TrackWidthBuffer = reader.ReadSingle();
    }
}
