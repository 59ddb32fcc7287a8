namespace FOZ;

/// <summary>What a drag or a stick does to the decal that is being placed.</summary>
public enum GestureMode
{
    /// <summary>Leaves the decal alone and turns the camera.</summary>
    Camera = 0,
    Move = 1,
    Rotate = 2,
    RotateStepped = 3,
    Scale = 4,
}
