namespace JUXFramework;

/// <summary>Watts, kilowatts, megawatts.</summary>
public readonly struct MetricPowerConverter : IUnitConverter
{
    private static readonly Units.UnitNames minor = new("power_metric_minor_long", "power_metric_minor_short");
    private static readonly Units.UnitNames median = new("power_metric_median_long", "power_metric_median_short");
    private static readonly Units.UnitNames major = new("power_metric_major_long", "power_metric_major_short");

    public float ToMinor(float metricValue) => metricValue;
    public float ToMedian(float metricValue) => metricValue / 1000f;
    public float ToMajor(float metricValue) => metricValue / 1000000f;
    public Units.UnitNames MinorUnitName => minor;
    public Units.UnitNames MedianUnitName => median;
    public Units.UnitNames MajorUnitName => major;
}
