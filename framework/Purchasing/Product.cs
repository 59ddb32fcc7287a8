/*
 * Holds a product's fixed data; GetStoreID gives null if no storeIds were passed.
 */
namespace JUXFramework.Purchasing;

public class Product(string id, PerPlatform<string>? storeIds, ProductType type) : IProduct
{
    public string IAPCode { get; } = id;
    public ProductType Type { get; } = type;

    public string? GetStoreID() => storeIds?.Value;
}
