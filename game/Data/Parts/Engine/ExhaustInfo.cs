using JUXFramework;

namespace FOZ;

public class ExhaustInfo : EngineInfo
{
    /// <summary>Whether it has a model of its own for each place of the engine.</summary>
    public bool HasAlternateMountPrefab { get; internal set; }

    /// <summary>Whether the hood or the canopy hides what comes out of it.</summary>
    public bool Blockable { get; internal set; }

    public override PartStat GetStat() => new PartStat.Power(MaxPower);

    public override PartCategoryInfo GetCategory() => ByKey<EnginePartCategoryInfo>("exhaust");

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(HasAlternateMountPrefab);
        writer.WriteBool(Blockable);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        HasAlternateMountPrefab = reader.ReadBool();
        Blockable = reader.ReadBool();
    }
}
