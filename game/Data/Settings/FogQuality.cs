namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum FogQuality
{
    Off = 0,
    Medium = 1,
    High = 2,
}
