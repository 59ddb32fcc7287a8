/*
 * Describes a pass that opens one level. It stores only the key of that level, and GetLevelInfo
 * looks it up on each call, so the level's content must be there by then.
 */
using JUXFramework;

namespace FOZ;

public class LevelUnlockPassInfo : PurchasableInfo
{
    /// <summary>Key of the level that it opens.</summary>
    public string Level { get; internal set; } = "";

    public LevelInfo GetLevelInfo() => ByKey<LevelInfo>(Level);

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Level);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Level = reader.ReadText();
    }
}
