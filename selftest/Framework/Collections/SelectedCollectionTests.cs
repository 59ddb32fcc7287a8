/*
 * Checks that a SelectedCollection has nothing selected at first, even with items in it, and that
 * Select changes what Selected returns.
 */
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class SelectedCollectionTests
{
    [Test("Selects an item, to ensure it is signified as selected")]
    public void SelectItem()
    {
        NoData first = new(),
            second = new();
        var items = new SelectedCollection<NoData> { first, second };
        items.TryGet(out _).Should().BeFalse();
        items.Select(second);
        items.Selected().Should().BeSameAs(second);
    }
}
