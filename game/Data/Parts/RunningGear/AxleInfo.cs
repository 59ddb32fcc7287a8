/*
 * Describes an axle model for both ends of the truck; players judge it by its grip.
 */
using JUXFramework;

namespace FOZ;

public class AxleInfo : EngineInfo
{
    public float DiffRatio { get; internal set; }
    public float Durability { get; internal set; }

    /// <summary>In metres.</summary>
    public float Width { get; internal set; }

    public override PartStat GetStat() => new PartStat.Grip(Grip);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("axle");

    public override void Serialize(BytesWriter writer)
    {
        // Deserialize reads the fields in this same order, base first, so a new field must go into
        // both methods at the same place.
        base.Serialize(writer);
        writer.WriteSingle(DiffRatio);
        writer.WriteSingle(Durability);
        writer.WriteSingle(Width);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        DiffRatio = reader.ReadSingle();
        Durability = reader.ReadSingle();
        Width = reader.ReadSingle();
    }
}
