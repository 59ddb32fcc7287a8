/*
 * Draws many weighted random items and checks that each one's share of the draws is close to its
 * weight.
 */
using System;
using System.Collections.Generic;
using System.Linq;
using AwesomeAssertions;
using JUXFramework.Testing;

namespace JUXFramework.Tests;

[TestFixture("A set of tests for the weighted extension methods")]
public sealed class WeightedExtensionTests
{
    // A thousand draws would miss the margin by pure chance in one run of ten.
    private const int Draws = 20_000;
    /// <summary>
    /// The margin is a share of the draws, not of the weight: Item 1 at 0.35 must land between 0.32
    /// and 0.38, or 6,400 to 7,600 draws.
    /// </summary>
    private const float MARGIN_EPLISON = 0.03f;

    [Test("Get a weighted random value", 10f)]
    public void WeightedRandom()
    {
        var weights = new Dictionary<string, float>
        {
            ["Item 1"] = 0.35f,
            ["Item 2"] = 0.2f,
            ["Item 3"] = 0.45f,
        };
        // Starting every item at zero lets the loop increment it, and keeps an item that is never
        // drawn in the check, where it fails.
        var counts = weights.Keys.ToDictionary(item => item, _ => 0);
        for (int i = 0; i < Draws; i++)
            counts[weights.GetRandomWeightedValue()]++;
        counts
            .Should()
            .OnlyContain(count => InValidRange((float)count.Value / Draws, weights[count.Key], MARGIN_EPLISON));
    }

    private static bool InValidRange(float percentage, float requiredPercentage, float epsilon) =>
        MathF.Abs(percentage - requiredPercentage) < epsilon;
}
