using System.Collections.Generic;
using System.Linq;
using JUXFramework;

namespace FOZ;

public static class PurchasableExtensions
{
    /// <exception cref="System.OverflowException">No price can hold the sum.</exception>
    public static int TotalCost(this IEnumerable<IPurchasable> purchasables) => purchasables.Sum(item => item.Price);
}
