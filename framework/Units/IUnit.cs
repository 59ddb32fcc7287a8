namespace JUXFramework;

/// <summary>
/// A quantity in the units that the player has chosen: for a metric distance centimetres, metres and kilometres.
/// </summary>
public interface IUnit
{
    float Minor { get; }
    float Median { get; }
    float Major { get; }

    /// <summary>Splits it into whole units: 1234.5 metres are 1 kilometre, 234 metres and 50 centimetres.</summary>
    void MinorMedianMajor(out int minor, out int median, out int major);
    void MinorMedian(out int minor, out int median);
    void MedianMajor(out int median, out int major);

    IUnitNames MinorName { get; }
    IUnitNames MedianName { get; }
    IUnitNames MajorName { get; }
}
