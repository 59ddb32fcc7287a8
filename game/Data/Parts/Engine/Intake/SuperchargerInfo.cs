/*
 * Describes content for the supercharger place, rated by its power, which may also be a double
 * intake.
 */
using JUXFramework;

namespace FOZ;

public class SuperchargerInfo : EngineInfo
{
    /// <summary>A double intake rather than a supercharger.</summary>
    public bool IsIntake { get; internal set; }

    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("supercharger");

    /// <summary>
    /// The flag goes after everything EngineInfo writes; Deserialize relies on that order.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(IsIntake);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        IsIntake = reader.ReadBool();
    }
}
