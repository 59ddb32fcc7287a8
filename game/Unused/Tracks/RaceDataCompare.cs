using System.Collections.Generic;

namespace FOZ;

/// <summary>Puts the car that leads first.</summary>
public sealed class RaceDataCompare : IComparer<RaceData?>
{
    // Between the same two checkpoints, a car at one of the line's first samples has come round the start before one
    // further on.
    private const int SamplesAfterStart = 50;

    public static RaceDataCompare Instance { get; } = new();

    public int Compare(RaceData? a, RaceData? b) =>
        a is null || b is null ? (a is null).CompareTo(b is null) : Standing(a).CompareTo(Standing(b));

    private static (int, int, int, bool, int) Standing(RaceData car) =>
        (
            car.FinishingPos,
            -car.LapsCompleted,
            -car.LastCheckPoint,
            car.CurrentPoint >= SamplesAfterStart,
            -car.CurrentPoint
        );
}
