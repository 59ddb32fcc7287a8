/*
 * Adds to a model's record what is needed to sell it, for in-game cash or through a platform's
 * store. PurchasableData reads the price and the store details from here for each copy. Content
 * sold for real money can be cast to a store Product, while the binary methods save and restore
 * the sale fields after those of PrefabInfo.
 */
using System;
using JUXFramework;
using JUXFramework.Purchasing;

namespace FOZ;

/// <summary>Content that can be bought.</summary>
public abstract class PurchasableInfo : PrefabInfo
{
    public string Description { get; internal set; } = "";

    /// <summary>In game cash. An owned copy may cost more or less.</summary>
    public int BasePrice { get; internal set; }

    /// <summary>Whether it is sold for real money.</summary>
    public bool IsIAP { get; internal set; }
    public string IAPcode { get; internal set; } = "";
    public ProductType ProductType { get; internal set; }
    /// <summary>
    /// Product ids by platform; null when the record has none, which callers must expect.
    /// </summary>
    public PerPlatform<string>? StoreIDs { get; internal set; }
    public Compatibility Compatibility { get; internal set; } = Compatibility.All;

    /// <summary>
    /// Check IsIAP before casting, because content sold for cash throws here instead of yielding a
    /// product with an empty code.
    /// </summary>
    public static explicit operator Product(PurchasableInfo info) =>
        info.IsIAP
            ? new Product(info.IAPcode, info.StoreIDs, info.ProductType)
            : throw new NotSupportedException(
                $"Tried to convert a non-IAP {typeof(PurchasableInfo).FullName} into a store product. Check the item is an IAP before doing this."
            );

    public override void Serialize(BytesWriter writer)
    {
        base.Serialize(writer);
        writer.WriteString(Description);
        writer.WriteInt32(BasePrice);
        writer.WriteBool(IsIAP);
        writer.WriteString(IAPcode);
        writer.WriteInt32((int)ProductType);
        writer.WritePlatformTexts(StoreIDs);
        writer.WriteInt32((int)Compatibility);
    }

    public override void Deserialize(BytesReader reader)
    {
        // The format carries no field names here, so a field added to Serialize must be read at
        // the same position. The enums are stored as plain numbers.
        base.Deserialize(reader);
        Description = reader.ReadText();
        BasePrice = reader.ReadInt32();
        IsIAP = reader.ReadBool();
        IAPcode = reader.ReadText();
        ProductType = (ProductType)reader.ReadInt32();
        StoreIDs = reader.ReadPlatformTexts();
        Compatibility = (Compatibility)reader.ReadInt32();
    }
}
