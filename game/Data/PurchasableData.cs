using System;
using System.Globalization;
using JUXFramework.Purchasing;
using JUXFramework.Serialization;

namespace FOZ;

/// <summary>Something that has been bought, or is about to be.</summary>
public abstract class PurchasableData : DataInfo, IProduct, IPurchasable
{
    protected PurchasableData() { }

    protected PurchasableData(PurchasableInfo info)
        : base(info) => (PriceModifier, ResaleModifier) = (1f, 0.85f);

    /// <summary>Turns the price of the content into the price of this copy.</summary>
    [Saved]
    public float PriceModifier { get; set; }

    /// <summary>The share of the price that buyers start from.</summary>
    [Saved]
    public float ResaleModifier { get; set; }

    public new PurchasableInfo Info => (PurchasableInfo)base.Info!;
    public virtual int Price => (int)(PriceModifier * Info.BasePrice);
    public string IAPcode => Info.IAPcode;
    public ProductType Type => Info.ProductType;
    public bool IsIAP => Info.IsIAP;

    string IProduct.IAPCode => IAPcode;
    ProductType IProduct.Type => Type;

    string? IProduct.GetStoreID() => Info.StoreIDs?.Value;

    int IPurchasable.Price => Price;
    bool IPurchasable.IsIAP => IsIAP;
    string IPurchasable.IAPcode => IAPcode;
    int IPurchasable.Id => Info.Id;

    /// <summary>Whether both are the same class of record for the same content.</summary>
    public bool Equals(PurchasableData? other) => base.Equals(other) && other!.GetType() == GetType();

    public override bool Equals(object? obj) => Equals(obj as PurchasableData);

    public override int GetHashCode() => unchecked(InfoID + GetType().Name.GetHashCode(StringComparison.Ordinal));

    public override string ToString() =>
        string.Create(
            CultureInfo.InvariantCulture,
            $"[{nameof(PurchasableData)}] {nameof(PriceModifier)}={PriceModifier}, {nameof(ResaleModifier)}={ResaleModifier}"
        );
}
