namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum EffectsQuality
{
    Off = 0,
    Low = 1,
    High = 2,
}
