/*
 * Pairs a championship level with cash amounts and their weights, and reads and writes both in the
 * binary format.
 */
using JUXFramework;

namespace FOZ;

/// <summary>The cash that mystery boxes may hold at one championship level.</summary>
public class CashOfferingInfo : Info
{
    public int ChampionshipLevel { get; internal set; }
    public ProportionalList<int> WeightedCash { get; internal set; } = [];

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteInt32(ChampionshipLevel);
        // Each entry is an amount followed by its weight; Deserialize must read the same types in
        // that order.
        writer.WriteDictionary(WeightedCash.Values, writer.WriteInt32, writer.WriteSingle);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        ChampionshipLevel = reader.ReadInt32();
        // An absent dictionary becomes an empty list, so WeightedCash isn't null after loading.
        WeightedCash = new ProportionalList<int>(reader.ReadDictionary(reader.ReadInt32, reader.ReadSingle) ?? []);
    }
}
