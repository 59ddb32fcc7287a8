/*
 * Checks the sequence helpers on a list of four items and on an empty one. The edge cases are an
 * index past the end, a missing item and a null source.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the IEnumerable extension methods")]
public sealed class IEnumerableExtensionTests
{
    private static readonly IEnumerable<string> items = ["Item 1", "Item 2", "Item 3", "Item 4"],
        none = [];

    [Test("Runs a function for every instance in a list", 10f)]
    public void ForEach()
    {
        int total = 0;
        // Each number fills its own decimal place with its own digit, so a skipped or repeated
        // item would change the total.
        new List<int> { 1, 20, 300, 4000, 50000, 600000, 7000000, 80000000, 900000000 }.ForEach(number =>
            total += number
        );
        total.Should().Be(987654321);
    }

    /// <summary>
    /// Index 1 is in range and gives the second item; 9 is past the four items and falls back to
    /// the last.
    /// </summary>
    [Test("Retreives the specified index in the enumerable, or the last element if that exceeds the maximum", 10f)]
    public void IndexOrLast() => (items.IndexOrLast(1), items.IndexOrLast(9)).Should().Be(("Item 2", "Item 4"));

    /// <summary>
    /// The exception has to come from the call itself, before IsNull gets a value to check.
    /// </summary>
    [Test("Running this on an null enumerable should fail", 10f), ExpectedException(typeof(NullReferenceException))]
    public void IndexOrLastNull() => Assert.IsNull(IEnumerableExtensions.IndexOrLast<string>(null!, 0));

    [Test("Running this on an empty enumerable should return null", 10f)]
    public void IndexOrLastEmpty() => none.IndexOrLast(2).Should().BeNull();

    [Test("Gets the index of the specified item, or returns -1", 10f)]
    public void IndexOf() => (items.IndexOf("Item 3"), items.IndexOf("Item 5")).Should().Be((2, -1));

    [Test("The index of the specified item in an empty enumerable should be -1", 10f)]
    public void IndexOfInEmpty() => none.IndexOf("Item 1").Should().Be(-1);

    /// <summary>
    /// Only the appended fifth item contains #, so that sign gives index 4; no item contains a
    /// question mark, so that gives -1.
    /// </summary>
    [Test("Get the index of a value in the list, or return -1", 10f)]
    public void FindIndexWithPredicate() =>
        "#?".Select(sign => items.Append("Item #5").FindIndex(item => item.Contains(sign))).Should().Equal(4, -1);

    /// <summary>
    /// The predicate accepts everything, so -1 can only come from the list being empty.
    /// </summary>
    [Test("Get the index of a value in an empty list, shoud return -1", 10f)]
    public void FindIndexWithPredicateInEmpty() => none.FindIndex(_ => true).Should().Be(-1);
}
