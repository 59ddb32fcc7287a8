/*
 * Describes a practice event by its level, scene and time limit, without scores or a leaderboard.
 * GetLevelInfo resolves the level key among the loaded records and throws when none matches.
 */
using JUXFramework;

namespace FOZ;

/// <summary>Driving for its own sake.</summary>
public class PracticeEventInfo : EventInfo, EventInfo.ILevelEvent, EventInfo.ITimed
{
    /// <summary>Key of the level.</summary>
    public string Level { get; internal set; } = "";
    public string Scene { get; internal set; } = "";

    /// <summary>The time limit in seconds.</summary>
    public float Duration { get; internal set; }

    public virtual LevelInfo GetLevelInfo() => ByKey<LevelInfo>(Level);

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Level);
        writer.WriteString(Scene);
        writer.WriteSingle(Duration);
    }

    /// <summary>
    /// Must read in the order in which Serialize writes: base values, level, scene, duration.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Level = reader.ReadText();
        Scene = reader.ReadText();
        Duration = reader.ReadSingle();
    }
}
