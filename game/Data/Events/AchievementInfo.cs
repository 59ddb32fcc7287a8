/*
 * Describes an achievement by a code and optional ids for each platform, and writes and reads both
 * after the fields of the base class.
 */
using JUXFramework;

namespace FOZ;

public class AchievementInfo : Info
{
    public string AchievementCode { get; internal set; } = "";
    public PerPlatform<string>? PlatformIds { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(AchievementCode);
        writer.WritePlatformTexts(PlatformIds);
    }

    /// <summary>
    /// Has to read in the order Serialize writes, base fields first, or the values that follow are
    /// misread.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        AchievementCode = reader.ReadText();
        PlatformIds = reader.ReadPlatformTexts();
    }
}
