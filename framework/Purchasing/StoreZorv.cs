using System.Linq;
using System.Threading.Tasks;

namespace JUXFramework.Purchasing;

/// <summary>Purchases for real money, through the platform's store.</summary>
public sealed class StoreZorv
{
    private readonly IStoreProcessor processor;
    private readonly IStorePlatform? platform;
    private readonly Task<bool> isReady;

    /// <param name="platform">Null where nothing is sold for real money, as on the desktop.</param>
    public StoreZorv(IStoreProcessor processor, IAPList products, IStorePlatform? platform = null)
    {
        this.processor = processor;
        this.platform = platform;
        Products = products;
        isReady = platform?.Initialize(products) ?? Task.FromResult(false);
    }

    public IAPList Products { get; }

    /// <summary>Whether there is a store at all; it may still be out of reach.</summary>
    public bool IsAvailable => platform is not null;

    public string GetPrice(IProduct product) => platform?.GetPrice(product) ?? "";

    public async Task<PurchaseResult> Purchase(string code)
    {
        if (!await isReady || Products.Find(code) is not { } product)
            return PurchaseResult.NotAvailable;
        if (!await platform!.Purchase(product))
            return PurchaseResult.Cancelled;
        await Grant(product);
        return PurchaseResult.Success;
    }

    /// <summary>Grants products that were paid for in a run that ended too early.</summary>
    public async Task ConfirmPendingPurchases()
    {
        if (!await isReady)
            return;
        foreach (IProduct product in platform!.Pending.Select(Products.Find).OfType<IProduct>().ToList())
            await Grant(product);
    }

    /// <returns>Whether the store could be reached.</returns>
    public async Task<bool> RestorePurchases()
    {
        if (!await isReady)
            return false;
        foreach (IProduct product in Products.Where(platform!.Owns))
            await processor.Restore(product);
        return true;
    }

    /// <summary>Whether the player has a subscription; null when the store can't be reached.</summary>
    public async Task<bool?> HasSubscription() =>
        await isReady
            ? Products.Any(product => product.Type == ProductType.Subscription && platform!.Owns(product))
            : null;

    private async Task Grant(IProduct product)
    {
        await processor.Grant(product);
        platform!.Confirm(product);
    }
}
