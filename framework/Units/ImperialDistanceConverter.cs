namespace JUXFramework;

/// <summary>Inches, feet, miles.</summary>
public readonly struct ImperialDistanceConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("distance_imperial_minor_long", "distance_imperial_minor_short");
    private static readonly Units.UnitNames median = new("distance_imperial_median_long", "distance_imperial_median_short");
    private static readonly Units.UnitNames major = new("distance_imperial_major_long", "distance_imperial_major_short");

    public float ToMinor(float metricValue) => metricValue * 39.37008f;
    public float ToMedian(float metricValue) => metricValue * 3.28084f;
    public float ToMajor(float metricValue) => metricValue * 0.0006213712f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
