/*
 * Fails when two products share an IAP code or a store id on the current platform, and names the
 * repeated values in the exception. CheckDuplicates gathers the products into one array and passes
 * their codes, then their store ids, to Refuse.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using JUXFramework.Testing;

namespace FOZ.Tests;

[TestFixture("PurchasableInfoTests", 0, TestDomain.Editor)]
public sealed class PurchasableInfoTests
{
    [Test]
    public void CheckDuplicates()
    {
        PurchasableInfo[] products =
        [
            .. Info.ByType<IAPCashInfo>(),
            .. Info.ByType<IAPCrateInfo>(),
            .. Info.ByType<IAPComboInfo>(),
            .. Info.ByType<IAPSubscriptionInfo>(),
            Info.ByType<IAPRemoveAdInfo>().First(),
        ];
        Refuse("IAP codes", products.Select(product => product.IAPcode));
        Refuse($"Store Ids (for platform {Platform.Current})", products.Select(product => product.StoreIDs?.Value));
    }

    /// <summary>
    /// Values a, b, a report a. GroupBy also groups nulls, so two products without a value count as
    /// a repeat.
    /// </summary>
    private static void Refuse(string kind, IEnumerable<string?> values)
    {
        string?[] repeated =
        [
            .. values.GroupBy(value => value).Where(same => same.Count() > 1).Select(same => same.Key),
        ];
        if (repeated.Length > 0)
            throw new Exception($"Found the following duplicated {kind}: {repeated.ToArrayString()}");
    }
}
