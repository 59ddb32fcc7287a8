using JUXFramework.Analytics;

namespace FOZ.Analytics.Events;

/// <summary>Records cash that the player has earned, and the total afterwards.</summary>
public sealed class EarnCurrency : Analytic
{
    public EarnCurrency(long value, long total, string currencyName)
        : base("earn_virtual_currency")
    {
        Add("value", value);
        Add("total", total);
        Add("virtual_currency_name", currencyName);
    }
}
