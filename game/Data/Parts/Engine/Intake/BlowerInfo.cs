/*
 * Describes blower content, rated by its power, and whether it needs a hood opening.
 */
using JUXFramework;

namespace FOZ;

public class BlowerInfo : EngineInfo
{
    /// <summary>Whether the hood needs an opening for it.</summary>
    public bool RequiresCutOut { get; internal set; }

    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("blower");

    /// <summary>
    /// The flag goes after everything EngineInfo writes; Deserialize relies on that order.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(RequiresCutOut);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        RequiresCutOut = reader.ReadBool();
    }
}
