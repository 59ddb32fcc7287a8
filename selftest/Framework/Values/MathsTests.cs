/*
 * Checks linear interpolation from 10 to 20 with and without clamping of the share.
 */
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the Maths class")]
public sealed class MathsTests
{
    /// <summary>
    /// One share lies below 0, one inside the range and one above 1.
    /// </summary>
    private static readonly float[] shares = [-1f, 0.25f, 2f];

    [Test("Lerp", 10f)]
    public void Lerp() => shares.Select(share => Maths.Lerp(10f, 20f, share)).Should().Equal(10f, 12.5f, 20f);

    /// <summary>
    /// Shares outside 0 to 1 extrapolate: 10 + 10 * -1 is 0 and 10 + 10 * 2 is 30.
    /// </summary>
    [Test("Lerp Unclamped", 10f)]
    public void LerpUnclamped() =>
        shares.Select(share => Maths.LerpUnclamped(10f, 20f, share)).Should().Equal(0f, 12.5f, 30f);
}
