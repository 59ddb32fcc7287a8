using JUXFramework;

namespace FOZ;

/// <summary>A pack for real money.</summary>
public abstract class IAPInfo : PurchasableInfo
{
    public bool RemovesAds { get; internal set; }

    /// <summary>Listed even when it would be hidden from players without adverts.</summary>
    public bool AlwaysDisplay { get; internal set; }

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteBool(RemovesAds);
        writer.WriteBool(AlwaysDisplay);
    }

    public override void Deserialize(BytesReader reader)
    {
        base.Deserialize(reader);
        RemovesAds = reader.ReadBool();
        AlwaysDisplay = reader.ReadBool();
    }
}
