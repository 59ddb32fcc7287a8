namespace FOZ;

/// <summary>What the garage opens with.</summary>
public enum GarageLoadMode
{
    None = 0,
    GarageUpgrade = 1,

    /// <summary>The repairs of the selected truck, after an event.</summary>
    Repairs = 2,

    /// <summary>The repairs, and then the question whether the career goes on.</summary>
    Career = 3,

    /// <summary>Loads behind the splash screen.</summary>
    FirstBoot = 4,
}
