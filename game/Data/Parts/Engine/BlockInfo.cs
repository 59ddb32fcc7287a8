/*
 * Describes engine block content: how it mounts, its cylinders and the prefabs for its exhaust
 * effects.
 */
using JUXFramework;

namespace FOZ;

public class BlockInfo : EngineInfo
{
    public BlockMount MountType { get; internal set; }
    public CylinderType Cylinders { get; internal set; }
    public string ExhaustSmokePrefab { get; internal set; } = "";
    public string ExhaustPlumePrefab { get; internal set; } = "";
    public string ExhaustFlamePrefab { get; internal set; } = "";

    /// <summary>
    /// The cast drops the fraction, so a MaxPower of 150.9 gives a stat of 150.
    /// </summary>
    public override PartStat GetStat() => new PartStat.Power((int)MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("block");

    /// <summary>
    /// The values are written without names, so Deserialize must read them in this same order,
    /// after the base's.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32((int)MountType);
        writer.WriteInt32((int)Cylinders);
        writer.WriteString(ExhaustSmokePrefab);
        writer.WriteString(ExhaustPlumePrefab);
        writer.WriteString(ExhaustFlamePrefab);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        // Enums travel as their numbers, so renumbering BlockMount or CylinderType changes what
        // existing data means.
        MountType = (BlockMount)reader.ReadInt32();
        Cylinders = (CylinderType)reader.ReadInt32();
        ExhaustSmokePrefab = reader.ReadText();
        ExhaustPlumePrefab = reader.ReadText();
        ExhaustFlamePrefab = reader.ReadText();
    }
}
