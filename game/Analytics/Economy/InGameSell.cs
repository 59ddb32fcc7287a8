/*
 * Records one sale. Unlike a purchase, the item is identified by a key from the caller, not by its
 * Id.
 */
using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

public sealed class InGameSell : Analytic
{
    public InGameSell(IPurchasable item, string itemKey, int sellValue, long cash)
        : base("in_game_sell")
    {
        Add("itemType", item.GetType().Name);
        Add("itemKey", itemKey);
        Add("sellValue", sellValue);
        Add("cash", cash);
    }
}
