namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum ShadowsType
{
    Off = 0,
    Hard = 2,
    Soft = 3,
    Realtime = 4,
}
