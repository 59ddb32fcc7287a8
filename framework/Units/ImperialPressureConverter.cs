/*
 * Converts pascals to ounces, pounds and thousands of pounds per square inch, as fractions or
 * split into whole units. A split turns each whole part it has found back into pascals and
 * subtracts it before it works out the next smaller one. Parts are cut towards zero, not rounded.
 */
namespace JUXFramework;

/// <summary>Ounces, pounds and thousands of pounds per square inch.</summary>
public readonly struct ImperialPressureConverter : IUnitConverter
{
    public const float PASCAL_TO_PSI = 0.000145038f,
        PSI_TO_PASCAL = 6894.76f;
    public const float PASCAL_TO_OSI = 0.0023206037f,
        OSI_TO_PASCAL = 430.92233f;

    private static readonly Units.UnitNames minorName = new(
        "pressure_imperial_minor_long",
        "pressure_imperial_minor_short"
    );
    private static readonly Units.UnitNames medianName = new(
        "pressure_imperial_median_long",
        "pressure_imperial_median_short"
    );
    private static readonly Units.UnitNames majorName = new(
        "pressure_imperial_major_long",
        "pressure_imperial_major_short"
    );

    public float ToMinor(float metricValue) => metricValue * PASCAL_TO_OSI;

    public float ToMedian(float metricValue) => metricValue * PASCAL_TO_PSI;

    public float ToMajor(float metricValue) => metricValue * PASCAL_TO_PSI / 1000f;

    public Units.UnitNames MinorUnitName => minorName;
    public Units.UnitNames MedianUnitName => medianName;
    public Units.UnitNames MajorUnitName => majorName;

    public void MinorMedianMajor(float metricValue, out int minor, out int median, out int major)
    {
        // Fills the two larger parts that the next line subtracts. 10,000,000 pascals give 1
        // thousand and 450 pounds, and the 2598 pascals left over give 6 ounces.
        MedianMajor(metricValue, out median, out major);
        minor = (int)((metricValue - major * 1000 * PSI_TO_PASCAL - median * PSI_TO_PASCAL) * PASCAL_TO_OSI);
    }

    public void MinorMedian(float metricValue, out int minor, out int median)
    {
        // Thousands stay in the pounds here. 250,000 pascals are 36 pounds, and the remaining 1789
        // or so make 4 ounces.
        median = (int)ToMedian(metricValue);
        minor = (int)((metricValue - median * PSI_TO_PASCAL) * PASCAL_TO_OSI);
    }

    public void MedianMajor(float metricValue, out int median, out int major)
    {
        major = (int)ToMajor(metricValue);
        median = (int)((metricValue - major * 1000 * PSI_TO_PASCAL) * PASCAL_TO_PSI);
    }
}
