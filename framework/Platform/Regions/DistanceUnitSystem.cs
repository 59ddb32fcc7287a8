namespace JUXFramework;

/// <summary>The numbers are in the saved general settings.</summary>
public enum DistanceUnitSystem
{
    Metric = 0,
    Imperial = 1,
}
