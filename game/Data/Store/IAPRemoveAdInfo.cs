/*
 * Adds a number of crates to a real-money pack, written and read after the base fields; it isn't
 * IQuantifiable, so it offers no Quantity.
 */
using JUXFramework;

namespace FOZ;

public class IAPRemoveAdInfo : IAPInfo
{
    /// <summary>Crates that come with it.</summary>
    public int CrateQuantity { get; internal set; }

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
