namespace JUXFramework;

/// <summary>Centimetres, metres, kilometres.</summary>
public readonly struct MetricDistanceConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("distance_metric_minor_long", "distance_metric_minor_short");
    private static readonly Units.UnitNames median = new("distance_metric_median_long", "distance_metric_median_short");
    private static readonly Units.UnitNames major = new("distance_metric_major_long", "distance_metric_major_short");

    public float ToMinor(float metricValue) => metricValue * 100f;
    public float ToMedian(float metricValue) => metricValue;
    public float ToMajor(float metricValue) => metricValue / 1000f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
