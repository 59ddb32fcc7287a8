/*
 * Converts metres to centimetres and kilometres, as fractions or split into whole units. The
 * larger parts are found first and subtracted, and the smallest is made from what remains. Casts
 * cut towards zero, so -1.5 metres split into -1 metre and -50 centimetres.
 */
namespace JUXFramework;

/// <summary>Centimetres, metres, kilometres.</summary>
public readonly struct MetricDistanceConverter : IUnitConverter
{
    private static readonly Units.UnitNames minorName = new(
        "distance_metric_minor_long",
        "distance_metric_minor_short"
    );
    private static readonly Units.UnitNames medianName = new(
        "distance_metric_median_long",
        "distance_metric_median_short"
    );
    private static readonly Units.UnitNames majorName = new(
        "distance_metric_major_long",
        "distance_metric_major_short"
    );

    public float ToMinor(float metricValue) => metricValue * 100f;

    public float ToMedian(float metricValue) => metricValue;

    public float ToMajor(float metricValue) => metricValue / 1000f;

    public Units.UnitNames MinorUnitName => minorName;
    public Units.UnitNames MedianUnitName => medianName;
    public Units.UnitNames MajorUnitName => majorName;

    public void MinorMedianMajor(float metricValue, out int minor, out int median, out int major)
    {
        // Must run before the centimetres, which are made from what the kilometres and metres
        // leave over.
        MedianMajor(metricValue, out median, out major);
        minor = (int)((metricValue - major * 1000 - median) * 100f);
    }

    public void MinorMedian(float metricValue, out int minor, out int median)
    {
        // Kilometres stay in the metres: 1234.5 gives 1234 metres and 50 centimetres.
        median = (int)metricValue;
        minor = (int)((metricValue - median) * 100f);
    }

    public void MedianMajor(float metricValue, out int median, out int major)
    {
        major = (int)(metricValue / 1000f);
        median = (int)(metricValue - major * 1000);
    }
}
