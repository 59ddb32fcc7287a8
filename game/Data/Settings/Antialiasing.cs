namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum Antialiasing
{
    Off = 0,
    On = 2,
}
