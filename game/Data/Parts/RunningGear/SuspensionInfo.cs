/*
 * Describes a suspension model for both ends of the truck. Front and rear have their own stiffness
 * range, default and step, from which SuspensionFrontData and SuspensionRearData pick theirs,
 * while durability and grip are shared.
 */
using JUXFramework;

namespace FOZ;

public class SuspensionInfo : EngineInfo
{
    /// <summary>Stiffnesses in pascals.</summary>
    public float FrontMinStiffness { get; internal set; }
    public float FrontMaxStiffness { get; internal set; }
    public float FrontDefaultStiffness { get; internal set; }
    public float FrontStiffnessIncrement { get; internal set; }
    public float RearMinStiffness { get; internal set; }
    public float RearMaxStiffness { get; internal set; }
    public float RearDefaultStiffness { get; internal set; }
    public float RearStiffnessIncrement { get; internal set; }
    /// <summary>
    /// The value of an unworn part; SuspensionData.CurrentDurability scales it down with wear.
    /// </summary>
    public float Durability { get; internal set; }

    /// <summary>
    /// Players compare suspensions by grip; stiffness is a matter of setup and doesn't count.
    /// </summary>
    public override PartStat GetStat() => new PartStat.Grip(Grip);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("suspension");

    public override void Serialize(BytesWriter writer)
    {
        // Nothing in the data names the fields, so their order is all that tells them apart:
        // front, rear, then durability, as in Deserialize.
        base.Serialize(writer);
        writer.WriteSingle(FrontMinStiffness);
        writer.WriteSingle(FrontMaxStiffness);
        writer.WriteSingle(FrontDefaultStiffness);
        writer.WriteSingle(FrontStiffnessIncrement);
        writer.WriteSingle(RearMinStiffness);
        writer.WriteSingle(RearMaxStiffness);
        writer.WriteSingle(RearDefaultStiffness);
        writer.WriteSingle(RearStiffnessIncrement);
        writer.WriteSingle(Durability);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        FrontMinStiffness = reader.ReadSingle();
        FrontMaxStiffness = reader.ReadSingle();
        FrontDefaultStiffness = reader.ReadSingle();
        FrontStiffnessIncrement = reader.ReadSingle();
        RearMinStiffness = reader.ReadSingle();
        RearMaxStiffness = reader.ReadSingle();
        RearDefaultStiffness = reader.ReadSingle();
        RearStiffnessIncrement = reader.ReadSingle();
        Durability = reader.ReadSingle();
    }
}
