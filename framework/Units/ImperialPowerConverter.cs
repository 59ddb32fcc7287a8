/*
 * Converts watts to horsepower, its thousandths and its thousands, as fractions or split into
 * whole units. A split takes the largest unit first, turns the whole part back into watts and
 * subtracts it, so that the next unit sees only the rest. The casts cut towards zero and don't
 * round.
 */
namespace JUXFramework;

/// <summary>Thousandths, ones and thousands of horsepower.</summary>
public readonly struct ImperialPowerConverter : IUnitConverter
{
    public const float WATT_TO_HORSEPOWER = 0.00134102f,
        HORSEPOWER_TO_WATT = 745.7f;

    private static readonly Units.UnitNames minorName = new("power_imperial_minor_long", "power_imperial_minor_short");
    private static readonly Units.UnitNames medianName = new(
        "power_imperial_median_long",
        "power_imperial_median_short"
    );
    private static readonly Units.UnitNames majorName = new("power_imperial_major_long", "power_imperial_major_short");

    public float ToMinor(float metricValue) => metricValue * WATT_TO_HORSEPOWER * 1000f;

    public float ToMedian(float metricValue) => metricValue * WATT_TO_HORSEPOWER;

    public float ToMajor(float metricValue) => metricValue * WATT_TO_HORSEPOWER / 1000f;

    public Units.UnitNames MinorUnitName => minorName;
    public Units.UnitNames MedianUnitName => medianName;
    public Units.UnitNames MajorUnitName => majorName;

    public void MinorMedianMajor(float metricValue, out int minor, out int median, out int major)
    {
        // The last step needs both results. 1,000,000 watts give 1 thousand, then 341 from the
        // remaining 254,300 watts, then 21 thousandths from the last 16.3.
        MedianMajor(metricValue, out median, out major);
        minor = (int)(
            (metricValue - major * 1000 * HORSEPOWER_TO_WATT - median * HORSEPOWER_TO_WATT) * WATT_TO_HORSEPOWER * 1000f
        );
    }

    public void MinorMedian(float metricValue, out int minor, out int median)
    {
        // The median may pass 1000 here, as no thousands are taken out. 1000 watts are 1
        // horsepower and 341 thousandths.
        median = (int)ToMedian(metricValue);
        minor = (int)((metricValue - median * HORSEPOWER_TO_WATT) * WATT_TO_HORSEPOWER * 1000f);
    }

    public void MedianMajor(float metricValue, out int median, out int major)
    {
        major = (int)ToMajor(metricValue);
        median = (int)((metricValue - major * 1000 * HORSEPOWER_TO_WATT) * WATT_TO_HORSEPOWER);
    }
}
