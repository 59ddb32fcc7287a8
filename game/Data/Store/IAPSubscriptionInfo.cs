/*
 * Adds a cash bonus to a real-money pack, written and read after the base fields;
 * IAPSubscriptionData derives its price from it.
 */
using JUXFramework;

namespace FOZ;

public class IAPSubscriptionInfo : IAPInfo
{
    public int BonusCash { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(BonusCash);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        BonusCash = reader.ReadInt32();
    }
}
