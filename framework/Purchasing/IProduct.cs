namespace JUXFramework.Purchasing;

/// <summary>Something sold for real money.</summary>
public interface IProduct
{
    string IAPCode { get; }
    ProductType Type { get; }

    /// <summary>The product's id in the store of the running platform, if it has one there.</summary>
    string? GetStoreID();
}
