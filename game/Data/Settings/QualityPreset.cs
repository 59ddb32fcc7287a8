namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum QualityPreset
{
    Automatic = 0,
    Low = 1,
    Medium = 2,
    High = 3,
    Advanced = 4,
    Custom = 5,
}
