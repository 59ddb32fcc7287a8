/*
 * Describes a gearbox model by its gear ratios. It has no figure to judge it by, so two gearboxes
 * compare as equal.
 */
using JUXFramework;

namespace FOZ;

public class GearboxInfo : EngineInfo
{
    public float[] GearRatios { get; internal set; } = [];

    public override PartStat GetStat() => new PartStat.None();

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("gearbox");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteArraySingle(GearRatios);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        // A null array becomes empty, so GearRatios isn't null after loading.
        GearRatios = reader.ReadArraySingle() ?? [];
    }
}
