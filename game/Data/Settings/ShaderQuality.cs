namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum ShaderQuality
{
    Low = 0,
    Medium = 1,
    High = 2,
    Advanced = 3,
}
