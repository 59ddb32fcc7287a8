/*
 * Content record of a front bumper, whose Paintable flag decides FrontBumperData.CanColor.
 */
using JUXFramework;

namespace FOZ;

public class FrontBumperInfo : BodyInfo
{
    public bool Paintable { get; internal set; }

    public override PartCategoryInfo GetCategory() => ByKey<BodyPartCategoryInfo>("frontbumper");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(Paintable);
    }

    /// <summary>
    /// The flag follows the base values, just as Serialize writes it.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Paintable = reader.ReadBool();
    }
}
