/*
 * Splits the finished combos into banked and lost ones once, at construction, and works out each
 * count and average from those two lists when asked, so combos added to the source afterwards
 * don't show up until a new object is built.
 */
using System;
using System.Collections.Generic;
using System.Linq;

namespace FOZ;

/// <summary>Figures about the combos of a run. The average of no combos is not a number.</summary>
public class ComboStats(IReadOnlyList<ComboResult> comboResults)
{
    private readonly List<ComboResult> successResults = [.. comboResults.Where(combo => combo.Success)];
    private readonly List<ComboResult> failureResults = [.. comboResults.Where(combo => !combo.Success)];

    public int SuccessCount => successResults.Count;
    public int FailureCount => failureResults.Count;
    public float SuccessAverageScore => Average(successResults, combo => combo.Score);
    public float FailureAverageScore => Average(failureResults, combo => combo.Score);
    public float SuccessAverageTrickCount => Average(successResults, combo => combo.TrickCount);
    public float FailureAverageTrickCount => Average(failureResults, combo => combo.TrickCount);
    public float SuccessAverageMultiplier => Average(successResults, combo => combo.Multiplier);
    public float FailureAverageMultiplier => Average(failureResults, combo => combo.Multiplier);

    /// <summary>
    /// The sum is a float, so the division keeps fractions: scores of 100 and 251 average 175.5.
    /// </summary>
    private static float Average(List<ComboResult> combos, Func<ComboResult, float> figure) =>
        combos.Sum(figure) / combos.Count;
}
