namespace JUXFramework;

/// <summary>Watts, kilowatts, megawatts.</summary>
public readonly struct MetricPowerConverter : IUnitConverter
{
    private static readonly Units.UnitNames minorName = new("power_metric_minor_long", "power_metric_minor_short");
    private static readonly Units.UnitNames medianName = new("power_metric_median_long", "power_metric_median_short");
    private static readonly Units.UnitNames majorName = new("power_metric_major_long", "power_metric_major_short");

    public float ToMinor(float metricValue) => metricValue;
    public float ToMedian(float metricValue) => metricValue / 1000f;
    public float ToMajor(float metricValue) => metricValue / 1000000f;
    public Units.UnitNames MinorUnitName => minorName;
    public Units.UnitNames MedianUnitName => medianName;
    public Units.UnitNames MajorUnitName => majorName;

    public void MinorMedianMajor(float metricValue, out int minor, out int median, out int major)
    {
        MedianMajor(metricValue, out median, out major);
        minor = (int)(metricValue - major * 1000000 - median * 1000);
    }

    public void MinorMedian(float metricValue, out int minor, out int median)
    {
        median = (int)(metricValue / 1000f);
        minor = (int)(metricValue - median * 1000);
    }

    public void MedianMajor(float metricValue, out int median, out int major)
    {
        major = (int)(metricValue / 1000000f);
        median = (int)((metricValue - major * 1000000) / 1000f);
    }
}
