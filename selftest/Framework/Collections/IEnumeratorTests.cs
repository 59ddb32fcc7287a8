/*
 * Counts the steps YieldEnumerator takes over a filled, an empty and a null enumerator; the last
 * two must end at once without throwing.
 */
using System.Collections;
using System.Linq;
using AwesomeAssertions;
using JUXFramework;
using JUXFramework.Testing;

namespace Generic.Tests;

[TestFixture("IEnumerator tests")]
public sealed class IEnumeratorTests
{
    [Test("Does IEnumerator fail on null or zero length returns?", 10f)]
    public void IEnumeratorTest()
    {
        string[] entries = ["entry1", "entry2", "entry3", "entry4"];
        new[] { entries.GetEnumerator(), entries[..0].GetEnumerator(), null }
            .Select(CountSteps)
            .Should()
            .Equal(4, 0, 0);
    }

    private static int CountSteps(IEnumerator? routine)
    {
        int count = 0;
        // MoveNext both tests and advances, so the loop has no step part and the count is the
        // number of successful moves.
        for (var steps = new YieldEnumerator(routine); steps.MoveNext(); )
            count++;
        return count;
    }
}
