/*
 * Checks the int helpers for ordinals, range tests and wrapping on values around their edges.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the int extension methods")]
public sealed class IntExtensionTests
{
    /// <summary>
    /// 11, 12 and 13 take "th" despite their last digit, and 21 goes back to "st".
    /// </summary>
    [Test("Tests the ToFormattedOrdinal() method", 10f)]
    public void ToFormattedOrdinal() =>
        new[] { 1, 2, 3, 4, 11, 12, 13, 21 }
            .Select(place => place.ToFormattedOrdinal())
            .Should()
            .Equal("1st", "2nd", "3rd", "4th", "11th", "12th", "13th", "21st");

    /// <summary>
    /// Both bounds belong to the range.
    /// </summary>
    [Test("Tests the IsBetween() method", 10f)]
    public void IsBetween() => Enumerable.Range(0, 6).Where(value => value.IsBetween(2, 4)).Should().Equal(2, 3, 4);

    /// <summary>
    /// Wraps into 0 to 2, negatives included: -4 becomes 2, where the % operator would give -1.
    /// </summary>
    [Test("Tests the Loop() method", 10f)]
    public void Loop() => new[] { -4, -1, 0, 2, 3, 7 }.Select(value => value.Loop(3)).Should().Equal(2, 2, 0, 2, 0, 1);
}
