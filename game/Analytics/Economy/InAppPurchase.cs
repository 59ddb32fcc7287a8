using JUXFramework.Analytics;
using JUXFramework.Purchasing;

namespace FOZ.Analytics.Events;

/// <summary>An attempt to buy something for real money.</summary>
public sealed class InAppPurchase : Analytic
{
    public InAppPurchase(string productCode, PurchaseResult result)
        : base("in_app_purchase")
    {
        Add("productCode", productCode);
        Add("result", result.ToString());
    }
}
