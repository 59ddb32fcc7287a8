using System.Globalization;

namespace FOZ.Benchmarks;

/// <summary>One measured value.</summary>
internal sealed record Figure(string Name, double Value, string Unit)
{
    /// <summary>The value that the other side reached in the same run, if there is one.</summary>
    public double? Other { get; init; }

    public double? Budget { get; init; }

    /// <summary>Whether the value should reach its budget, as speeds should. Times should stay below it.</summary>
    public bool MoreIsBetter { get; init; }

    public bool IsWithinBudget => Budget is not { } budget || (MoreIsBetter ? Value >= budget : Value <= budget);

    public override string ToString() =>
        string.Create(CultureInfo.InvariantCulture, $"{Name} {Value:G4} {Unit}")
        + (Other is { } other ? string.Create(CultureInfo.InvariantCulture, $" vs {other:G4}") : "");
}
