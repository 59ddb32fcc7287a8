namespace FOZ;

/// <summary>The numbers are in the saved settings.</summary>
public enum UnitSettingsState
{
    Metric = 0,
    Imperial = 1,
    Mixed = 2,
}
