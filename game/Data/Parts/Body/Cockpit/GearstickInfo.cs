/*
 * Content record of a gearstick with an upgrade stage, filed under an engine part category.
 */
using JUXFramework;

namespace FOZ;

public class GearstickInfo : BodyInfo, IStageableUpgrade
{
    public int UpgradeStage { get; internal set; }

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("gearstick");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(UpgradeStage);
    }

    /// <summary>
    /// The stage follows the base values, just as Serialize writes it.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        UpgradeStage = reader.ReadInt32();
    }
}
