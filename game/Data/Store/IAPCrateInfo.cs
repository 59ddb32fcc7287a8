/*
 * Adds a number of crates to a real-money pack, written and read after the base fields, and
 * reports it as the pack's Quantity.
 */
using JUXFramework;

namespace FOZ;

public class IAPCrateInfo : IAPInfo, IQuantifiable
{
    public int CrateQuantity { get; internal set; }

    public virtual int Quantity => CrateQuantity;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(CrateQuantity);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        CrateQuantity = reader.ReadInt32();
    }
}
