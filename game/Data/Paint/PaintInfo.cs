/*
 * A paint kind as a content record, which the PaintData classes look up by id.
 */
using JUXFramework;

namespace FOZ;

/// <summary>A kind of paint.</summary>
public class PaintInfo : PurchasableInfo
{
    public string LanguageKey { get; internal set; } = "";
    public float Gloss { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(LanguageKey);
        writer.WriteSingle(Gloss);
    }

    /// <summary>
    /// Must read the name key and gloss in the order in which Serialize writes them.
    /// </summary>
    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        LanguageKey = reader.ReadText();
        Gloss = reader.ReadSingle();
    }
}
