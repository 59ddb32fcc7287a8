/*
 * Checks that new UniqueLong values never repeat within a batch or across pauses.
 */
using System.Collections;
using System.Collections.Generic;
using AwesomeAssertions;
using EngineLayer;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture]
public sealed class UniqueLongTests
{
    [Test]
    private IEnumerator ValidateValuesAreUnique()
    {
        var ids = new List<long>();
        // The list is kept between rounds, so the checks cover 10,000, 20,000 and 30,000 values,
        // with a second's wait and then a single frame between batches.
        foreach (object? pause in (object?[])[Wait.Seconds(1f), null, null])
        {
            for (int i = 0; i < 10_000; i++)
                ids.Add(new UniqueLong());
            ValidateList(ids);
            yield return pause;
        }
    }

    private static void ValidateList(List<long> list) => new HashSet<long>(list).Count.Should().Be(list.Count);
}
