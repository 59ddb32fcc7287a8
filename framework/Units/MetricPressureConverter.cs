namespace JUXFramework;

/// <summary>Pascals, kilopascals, megapascals.</summary>
public readonly struct MetricPressureConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("pressure_metric_minor_long", "pressure_metric_minor_short");
    private static readonly Units.UnitNames median = new("pressure_metric_median_long", "pressure_metric_median_short");
    private static readonly Units.UnitNames major = new("pressure_metric_major_long", "pressure_metric_major_short");

    public float ToMinor(float metricValue) => metricValue;
    public float ToMedian(float metricValue) => metricValue / 1000f;
    public float ToMajor(float metricValue) => metricValue / 1000000f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
