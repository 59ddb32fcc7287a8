namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum TreeDensity
{
    None = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Full = 4,
}
