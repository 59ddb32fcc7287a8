/*
 * Content record of a hood, which adds the blower opening to the body values and finds its
 * category by key.
 */
using JUXFramework;

namespace FOZ;

public class HoodInfo : BodyInfo
{
    /// <summary>Whether it has an opening for a blower.</summary>
    public bool HasBlowerHole { get; internal set; }

    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("hood");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(HasBlowerHole);
    }

    /// <summary>
    /// The flag follows the base values, just as Serialize writes it.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        HasBlowerHole = reader.ReadBool();
    }
}
