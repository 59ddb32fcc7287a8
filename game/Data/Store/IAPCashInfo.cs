/*
 * Adds an amount of cash to a real-money pack, written and read after the base fields, and reports
 * it as the pack's Quantity.
 */
using JUXFramework;

namespace FOZ;

public class IAPCashInfo : IAPInfo, IQuantifiable
{
    public int CashQuantity { get; internal set; }

    public virtual int Quantity => CashQuantity;

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(CashQuantity);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        CashQuantity = reader.ReadInt32();
    }
}
