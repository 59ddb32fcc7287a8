namespace JUXFramework.Purchasing;

/// <summary>How the platform's store treats a product.</summary>
public enum ProductType
{
    Consumable = 0,
    NonConsumable = 1,
    Subscription = 2,
}
