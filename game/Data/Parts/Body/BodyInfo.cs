using JUXFramework;

namespace FOZ;

/// <summary>A body panel, or another part that belongs to the body.</summary>
public abstract class BodyInfo : PartInfo
{
    /// <summary>The one body it is made for, or <see cref="TruckType.All"/>.</summary>
    public TruckType Truck { get; internal set; } = TruckType.All;

    public override PartStat GetStat() => new PartStat.None();

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32((int)Truck);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        Truck = (TruckType)reader.ReadInt32();
    }
}
