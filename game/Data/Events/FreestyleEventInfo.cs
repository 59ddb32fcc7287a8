using JUXFramework;

namespace FOZ;

/// <summary>An event in which tricks score points.</summary>
public class FreestyleEventInfo
    : EventInfo,
        EventInfo.ILevelEvent,
        EventInfo.IScorable,
        EventInfo.ILeaderboard,
        EventInfo.ITimed
{
    /// <summary>The time limit in seconds.</summary>
    public float Duration { get; internal set; }

    /// <summary>The range in which the scores of the opponents lie.</summary>
    public int BaseMinScore { get; internal set; }
    public int BaseMaxScore { get; internal set; }

    /// <summary>Key of the level.</summary>
    public string Level { get; internal set; } = "";

    /// <summary>Key of the leaderboard.</summary>
    public string Leaderboard { get; internal set; } = "";
    public string Scene { get; internal set; } = "";

    public virtual LevelInfo GetLevelInfo() => ByKey<LevelInfo>(Level);

    public virtual LeaderboardInfo GetLeaderboardInfo() => ByKey<LeaderboardInfo>(Leaderboard);

    /// <summary>More points are better.</summary>
    public virtual bool NewScoreIsBetter(float oldScore, float newScore) => newScore > oldScore;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(Duration);
        writer.WriteInt32(BaseMinScore);
        writer.WriteInt32(BaseMaxScore);
        writer.WriteString(Level);
        writer.WriteString(Leaderboard);
        writer.WriteString(Scene);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Duration = reader.ReadSingle();
        BaseMinScore = reader.ReadInt32();
        BaseMaxScore = reader.ReadInt32();
        Level = reader.ReadText();
        Leaderboard = reader.ReadText();
        Scene = reader.ReadText();
    }
}
