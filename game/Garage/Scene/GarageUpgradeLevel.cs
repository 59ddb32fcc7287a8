namespace FOZ;

/// <summary>The level of the smallest garage that has room for a tool.</summary>
public enum GarageUpgradeLevel
{
    Basic = 0,
    Standard = 1,
    Advanced = 2,
}
