/*
 * Describes carburetor content, rated by its power, and whether it is single or double.
 */
using JUXFramework;

namespace FOZ;

public class CarburetorInfo : EngineInfo
{
    public CarburetorType CarburetorType { get; internal set; }

    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("carburetor");

    /// <summary>
    /// The type is appended as its number, so Deserialize must read the base first.
    /// </summary>
    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32((int)CarburetorType);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        CarburetorType = (CarburetorType)reader.ReadInt32();
    }
}
