namespace JUXFramework;

/// <summary>A quantity in the units that the player has chosen: for a metric distance centimetres, metres and kilometres.</summary>
public interface IUnit
{
    float Minor { get; }
    float Median { get; }
    float Major { get; }
    IUnitNames MinorName { get; }
    IUnitNames MedianName { get; }
    IUnitNames MajorName { get; }
}
