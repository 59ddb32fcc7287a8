namespace JUXFramework;

/// <summary>
/// Converts quantities that are shown in the unit in which they are kept, and in thousands and millions of it.
/// </summary>
/// <param name="quantity">The quantity, as in the keys of its units' names.</param>
public abstract class ThousandsConverter(string quantity) : IUnitConverter
{
    public float ToMinor(float metricValue) => metricValue;

    public float ToMedian(float metricValue) => metricValue / 1000f;

    public float ToMajor(float metricValue) => metricValue / 1000000f;

    public Units.UnitNames MinorUnitName { get; } = NamesOf(quantity, "minor");
    public Units.UnitNames MedianUnitName { get; } = NamesOf(quantity, "median");
    public Units.UnitNames MajorUnitName { get; } = NamesOf(quantity, "major");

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

    private static Units.UnitNames NamesOf(string quantity, string size) =>
        new($"{quantity}_metric_{size}_long", $"{quantity}_metric_{size}_short");
}
