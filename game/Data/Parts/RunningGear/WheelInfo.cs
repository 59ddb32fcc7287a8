/*
 * Describes a wheel as content, adding a durability to the engine part record and presenting its
 * grip as the part's stat.
 */
using JUXFramework;

namespace FOZ;

public class WheelInfo : EngineInfo
{
    public float Durability { get; internal set; }

    public override PartStat GetStat() => new PartStat.Grip(Grip);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("wheel");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteSingle(Durability);
    }

    public override void Deserialize(BytesReader reader)
    {
        // Reads must follow the order of the writes: the base record first, then Durability.
        base.Deserialize(reader);
        Durability = reader.ReadSingle();
    }
}
