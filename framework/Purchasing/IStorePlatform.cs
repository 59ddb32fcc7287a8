using System.Collections.Generic;
using System.Threading.Tasks;

namespace JUXFramework.Purchasing;

/// <summary>
/// The store of a platform. A paid product stays pending, even across a restart, until the game confirms that it has
/// granted it.
/// </summary>
public interface IStorePlatform
{
    /// <summary>Codes of the products that are paid but not yet confirmed.</summary>
    IReadOnlyList<string> Pending { get; }

    /// <returns>Whether the store can be reached.</returns>
    Task<bool> Initialize(IAPList products);

    /// <returns>Whether the player has paid.</returns>
    Task<bool> Purchase(IProduct product);

    void Confirm(IProduct product);

    /// <summary>Whether the player owns a product that is bought once, or has a running subscription.</summary>
    bool Owns(IProduct product);

    /// <summary>The product's price with its currency.</summary>
    string GetPrice(IProduct product);
}
