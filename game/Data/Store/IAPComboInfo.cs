/*
 * Describes a pack of both cash and crates, written and read after the base fields, cash first.
 */
using JUXFramework;

namespace FOZ;

public class IAPComboInfo : IAPInfo, IQuantifiable
{
    public int CashQuantity { get; internal set; }
    public int CrateQuantity { get; internal set; }

    /// <summary>
    /// Stands for the cash alone; whoever needs the crates has to read CrateQuantity.
    /// </summary>
    public virtual int Quantity => CashQuantity;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(CashQuantity);
        writer.WriteInt32(CrateQuantity);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        CashQuantity = reader.ReadInt32();
        CrateQuantity = reader.ReadInt32();
    }
}
