namespace JUXFramework;

/// <summary>Converts metres, watts or pascals to the three units that one system has for them.</summary>
public interface IUnitConverter
{
    float ToMinor(float metricValue);
    float ToMedian(float metricValue);
    float ToMajor(float metricValue);
    Units.UnitNames MinorUnitName { get; }
    Units.UnitNames MedianUnitName { get; }
    Units.UnitNames MajorUnitName { get; }

    /// <summary>Splits it into whole units, each cut off towards zero.</summary>
    void MinorMedianMajor(float metricValue, out int minor, out int median, out int major);
    void MinorMedian(float metricValue, out int minor, out int median);
    void MedianMajor(float metricValue, out int median, out int major);
}
