using JUXFramework;

namespace FOZ;

/// <summary>An event that is won by time.</summary>
public abstract class RaceEventInfo
    : EventInfo,
        EventInfo.ILevelEvent,
        EventInfo.IScorable,
        EventInfo.ILeaderboard,
        EventInfo.ITimed
{
    /// <summary>The range in which the times of the opponents lie.</summary>
    public float MinTargetTime { get; internal set; }
    public float MaxTargetTime { get; internal set; }
    public int SplitCount { get; internal set; }

    /// <summary>Key of the level.</summary>
    public string Level { get; internal set; } = "";

    /// <summary>Key of the leaderboard.</summary>
    public string Leaderboard { get; internal set; } = "";

    /// <summary>The time limit in seconds.</summary>
    public float Duration { get; internal set; }
    public string Scene { get; internal set; } = "";

    /// <summary>What the opponents' trucks cost in the first championship.</summary>
    public int MinAITruckPrice { get; internal set; }
    public int MaxAITruckPrice { get; internal set; }

    public virtual LevelInfo GetLevelInfo() => ByKey<LevelInfo>(Level);

    public virtual LeaderboardInfo GetLeaderboardInfo() => ByKey<LeaderboardInfo>(Leaderboard);

    /// <summary>A shorter time is better.</summary>
    public virtual bool NewScoreIsBetter(float oldScore, float newScore) => newScore < oldScore;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(MinTargetTime);
        writer.WriteSingle(MaxTargetTime);
        writer.WriteInt32(SplitCount);
        writer.WriteString(Level);
        writer.WriteString(Leaderboard);
        writer.WriteSingle(Duration);
        writer.WriteString(Scene);
        writer.WriteInt32(MinAITruckPrice);
        writer.WriteInt32(MaxAITruckPrice);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        MinTargetTime = reader.ReadSingle();
        MaxTargetTime = reader.ReadSingle();
        SplitCount = reader.ReadInt32();
        Level = reader.ReadText();
        Leaderboard = reader.ReadText();
        Duration = reader.ReadSingle();
        Scene = reader.ReadText();
        MinAITruckPrice = reader.ReadInt32();
        MaxAITruckPrice = reader.ReadInt32();
    }
}
