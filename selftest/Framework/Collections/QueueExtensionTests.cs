/*
 * Checks that Dequeue with a count takes items only while its result is enumerated, and that a
 * negative count takes none.
 */
using System.Collections.Generic;
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("Test set for the int extensions")]
public sealed class QueueExtensionTests
{
    [Test("Tests the Dequeue() method that has a parameter", 10f)]
    public void Dequeue()
    {
        var queue = new Queue<int>(Enumerable.Range(0, 100));
        IEnumerable<int> ten = queue.Dequeue(10),
            five = queue.Dequeue(5),
            none = queue.Dequeue(-1);
        queue.Count.Should().Be(100, "items only leave the queue when the result is enumerated");
        // The order of enumeration decides who gets what: this list takes 0 to 9, which leaves 10
        // to 14 for the next.
        ten.ToList().Should().Equal(Enumerable.Range(0, 10));
        five.ToList().Should().Equal(10, 11, 12, 13, 14);
        none.ToList().Should().BeEmpty();
    }
}
