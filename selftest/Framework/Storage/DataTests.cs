using System.Collections;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("DataTests", 0, TestDomain.Editor)]
public sealed class DataTests
{
    private readonly NoData first = new(), second = new();

    [Test("Results stay in the order they came")]
    public IEnumerator Test1()
    {
        var results = new Collection<IData> { first };
        yield return null;
        results.Add(second);
        results.Should().Equal(first, second);
    }

    [Test("Results can be taken back")]
    public void Test2()
    {
        var results = new Collection<IData> { first };
        results.Remove(first).Should().BeTrue();
        results.Should().BeEmpty();
    }
}
