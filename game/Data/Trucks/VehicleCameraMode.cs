namespace FOZ;

/// <summary>Where the player looks from while driving. The numbers are in the saves.</summary>
public enum VehicleCameraMode
{
    FollowSimple = 0,
    Follow = 1,
    Driver = 2,
    TV = 3,
    Bonnet = 4,
    Cabin = 5,
}
