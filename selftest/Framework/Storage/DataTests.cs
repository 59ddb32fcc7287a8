/*
 * Checks that a Collection of IData keeps the order of insertion and that Remove returns true and
 * leaves it empty.
 */
using System.Collections;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("DataTests", 0, TestDomain.Editor)]
public sealed class DataTests
{
    private readonly NoData first = new(),
        second = new();

    [Test("Results keep the order in which they were added")]
    public IEnumerator Test1()
    {
        var results = new Collection<IData> { first };
        // Yields between the two additions, so the order has to survive the test being suspended
        // and resumed.
        yield return null;
        results.Add(second);
        results.Should().Equal(first, second);
    }

    [Test("Results can be removed")]
    public void Test2()
    {
        var results = new Collection<IData> { first };
        results.Remove(first).Should().BeTrue();
        results.Should().BeEmpty();
    }
}
