/*
 * Checks the extension methods that search, pair, walk, join and add up sequences. Small inputs
 * with known results fix the edge cases: items that are missing, repeated or null, empty input and
 * invalid arguments. Timing matters in one place, where Dequeue does its work only while the
 * result is being read, so reading it twice has two effects.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using JUXFramework;
using Xunit;

namespace FOZ.UnitTests;

public sealed class SequenceTests
{
    [Fact]
    public void NextAndPreviousFindAnItemsNeighbours()
    {
        string[] items = ["a", "b", "a"];
        // The neighbour of the first match counts. An item that is missing or stands last gives
        // null.
        Assert.Equal("b", items.Next("a"));
        Assert.Null(items.Next("x"));
        Assert.Null(new[] { "a", "b" }.Next("b"));
        // The search goes on past the first "a" to the later one, which has "b" before it.
        Assert.Equal("b", items.Previous("a")); // the very first item has nothing before it
        Assert.Null(new[] { "a" }.Previous("a"));
    }

    /// <summary>
    /// An empty prefix fits any source, and a prefix longer than the source never does, even if all
    /// the items that exist agree.
    /// </summary>
    [Theory]
    [InlineData(new int[] { 1, 2 }, new int[] { }, true)]
    [InlineData(new int[] { 1, 2 }, new int[] { 1, 2 }, true)]
    [InlineData(new int[] { 1 }, new int[] { 1, 2 }, false)]
    [InlineData(new int[] { 1, 3 }, new int[] { 1, 2 }, false)]
    public void StartsWithComparesTheWholePrefix(int[] source, int[] prefix, bool expected) =>
        Assert.Equal(expected, source.StartsWith(prefix));

    [Fact]
    public void PairsGoOnToTheEndOfTheLongerSequence()
    {
        // Once the shorter side has run out, its place is filled with the default, here null,
        // which the selector must be able to take.
        var pairs = new[] { 1, 2, 3 }.With(new[] { "x" }, (number, text) => $"{number}{text ?? "-"}");
        Assert.Equal(["1x", "2-", "3-"], pairs);
    }

    [Fact]
    public void AreAllEqualTreatsTwoNullsAsDifferent()
    {
        // A single item has nothing to differ from, so even null passes. Callers whose keys may be
        // null cannot use this to find out whether all are missing.
        Assert.True(new string?[] { null }.AreAllEqual(item => item));
        Assert.False(new string?[] { null, null }.AreAllEqual(item => item));
        Assert.True(new[] { "a", "b" }.AreAllEqual(item => item.Length));
    }

    [Fact]
    public void ATreeIsWalkedLastChildFirst()
    {
        var children = new Dictionary<string, string[]>
        {
            ["R"] = ["A", "B"],
            ["A"] = ["C"],
            ["B"] = [],
            ["C"] = [],
        };
        // Every node comes before its children, and the last child with all below it comes before
        // its sisters: B precedes A, and C waits for A.
        Assert.Equal(["R", "B", "A", "C"], "R".Traverse(node => children[node]));
        // With a single parent per step the walk follows a chain. Take cuts it off before
        // Exception and Object.
        Assert.Equal(
            [typeof(ArgumentNullException), typeof(ArgumentException), typeof(SystemException)],
            typeof(ArgumentNullException).Traverse(type => type.BaseType).Take(3)
        );
    }

    [Fact]
    public void DequeueTakesItemsOnlyWhenEnumerated()
    {
        var queue = new Queue<int>(Enumerable.Range(0, 100));
        var ten = queue.Dequeue(10);
        // The call alone removes nothing.
        Assert.Equal(100, queue.Count);
        Assert.Equal(Enumerable.Range(0, 10), ten);
        // Reading the same result again takes the next ten from the queue, 10 to 19. Store the
        // items in a list if they are needed more than once.
        Assert.Equal(Enumerable.Range(10, 10), ten);
        Assert.Equal(80, queue.Count);
    }

    [Fact]
    public void SequenceHelpersRejectInvalidArguments()
    {
        IEnumerable<int>? none = null;
        // A null source is answered with -1 before the predicate is looked at, so both may be
        // null.
        Assert.Equal(-1, none.FindIndex(null!));
        // The cast to Func picks the extension method, since the list's own FindIndex takes a
        // Predicate.
        Assert.Equal(
            "predicate",
            Assert.Throws<ArgumentNullException>(() => new List<int>().FindIndex((Func<int, bool>)null!)).ParamName
        );
        var queue = new Queue<int>([1, 2, 3, 4]);
        Assert.Equal([2, 3], queue.GetRange(1, 2));
        // Starting at 3 and taking 2 would need five items where there are four. The result is not
        // enumerated here, so the check has to happen in the call itself.
        Assert.Throws<ArgumentOutOfRangeException>(() => queue.GetRange(3, 2));
        Assert.Throws<ArgumentOutOfRangeException>(() => queue.GetRange(-1, 2));
        var error = Assert.Throws<Exception>(() => new[] { 5, 6 }.Get(2));
        Assert.EndsWith("Provided 2, Count 2", error.Message);
    }

    [Fact]
    public void JoinCanAddASeparatorBeforeAndAfter()
    {
        Assert.Equal(",a,b,", new[] { "a", "b" }.Join(",", prefixed: true, suffixed: true));
        // Without items there is no separator either, even when a prefix is asked for.
        Assert.Equal("", Array.Empty<string>().Join(",", prefixed: true));
    }

    [Fact]
    public void SumsAndAveragesUseTheCallersAddition()
    {
        var times = new[] { TimeSpan.FromSeconds(9), TimeSpan.FromSeconds(11), TimeSpan.FromSeconds(10) };
        // The caller supplies both steps: 9 + 11 + 10 = 30 seconds, divided by the count of 3.
        Assert.Equal(
            TimeSpan.FromSeconds(10),
            times.Average((total, time) => total + time, (total, count) => total / count)
        );
        Assert.Equal(6, new[] { "a", "bb", "ccc" }.Sum(text => text.Length, (total, length) => total + length));
        // With only an addition given, there is no known zero to return for an empty sequence, so
        // it throws.
        Assert.Throws<InvalidOperationException>(() => Array.Empty<int>().Sum((a, b) => a + b));
    }
}
