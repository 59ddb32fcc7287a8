using System.Collections;
using System.Collections.Generic;

namespace JUXFramework.Purchasing;

/// <summary>All that is sold for real money, in the order in which it is offered.</summary>
public sealed class IAPList(IEnumerable<IProduct> products) : IEnumerable<IProduct>
{
    private readonly List<IProduct> products = [.. products];

    public IProduct? Find(string code) => products.Find(product => product.IAPCode == code);

    public IEnumerator<IProduct> GetEnumerator() => products.GetEnumerator();

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
