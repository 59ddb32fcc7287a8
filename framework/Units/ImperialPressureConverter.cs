namespace JUXFramework;

/// <summary>Ounces, pounds and thousands of pounds per square inch.</summary>
public readonly struct ImperialPressureConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("pressure_imperial_minor_long", "pressure_imperial_minor_short");
    private static readonly Units.UnitNames median = new("pressure_imperial_median_long", "pressure_imperial_median_short");
    private static readonly Units.UnitNames major = new("pressure_imperial_major_long", "pressure_imperial_major_short");

    public float ToMinor(float metricValue) => metricValue * 0.0023206037f;
    public float ToMedian(float metricValue) => metricValue * 0.000145038f;
    public float ToMajor(float metricValue) => metricValue * 0.000145038f / 1000f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
