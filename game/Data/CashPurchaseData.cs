namespace FOZ;

/// <summary>A plain amount to pay, such as a repair.</summary>
public sealed class CashPurchaseData(int cost) : IPurchasable
{
    public int Price { get; set; } = cost;

    int IPurchasable.Price => Price;
    bool IPurchasable.IsIAP => false;
    string IPurchasable.IAPcode => "";
    int IPurchasable.Id => 0;

    public bool Equals(PurchasableData? other) => other is not null && other.Price == Price;
}
