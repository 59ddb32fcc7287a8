using System;

namespace JUXFramework;

/// <summary>Splits a quantity into whole parts, cut off towards zero: 1234.5 metres are 1 kilometre, 234 metres and 50 centimetres.</summary>
public static class UnitExtensions
{
    public static void MinorMedianMajor(this IUnit unit, out int minor, out int median, out int major)
    {
        minor = Remainder(unit.Minor, unit.Median);
        unit.MedianMajor(out median, out major);
    }

    public static void MinorMedian(this IUnit unit, out int minor, out int median) => (minor, median) = (Remainder(unit.Minor, unit.Median), (int)unit.Median);

    public static void MedianMajor(this IUnit unit, out int median, out int major) => (median, major) = (Remainder(unit.Median, unit.Major), (int)unit.Major);

    // Each unit is a whole number of the next smaller one.
    private static int Remainder(float inSmaller, float inLarger) => inLarger == 0f ? 0 : (int)((inSmaller - (int)inLarger * Math.Round(inSmaller / inLarger)));
}
