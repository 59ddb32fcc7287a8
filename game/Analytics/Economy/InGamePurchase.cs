/*
 * Records one attempt, failed ones included, with the balance the caller passes. The item type is
 * the runtime class name, so renaming a class changes the reported data.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>An attempt to buy something for cash.</summary>
public sealed class InGamePurchase : Analytic
{
    public InGamePurchase(IPurchasable item, bool success, long cash)
        : base("in_game_purchase")
    {
        Add("itemType", item.GetType().Name);
        Add("itemId", item.Id);
        Add("price", item.Price);
        Add("success", success);
        Add("cash", cash);
    }
}
