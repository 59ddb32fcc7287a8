namespace JUXFramework;

/// <summary>Thousandths, ones and thousands of horsepower.</summary>
public readonly struct ImperialPowerConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("power_imperial_minor_long", "power_imperial_minor_short");
    private static readonly Units.UnitNames median = new("power_imperial_median_long", "power_imperial_median_short");
    private static readonly Units.UnitNames major = new("power_imperial_major_long", "power_imperial_major_short");

    public float ToMinor(float metricValue) => metricValue * 0.00134102f * 1000f;
    public float ToMedian(float metricValue) => metricValue * 0.00134102f;
    public float ToMajor(float metricValue) => metricValue * 0.00134102f / 1000f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
