namespace EngineLayer;

/// <summary>
/// The controls of a mouse. Movements and the wheel count as separate sides, each a number of 0 or more.
/// </summary>
public enum MouseControl
{
    None = 0,
    LeftButton = 1,
    RightButton = 2,
    MiddleButton = 3,
    NegativeX = 4,
    PositiveX = 5,
    NegativeY = 6, // down
    PositiveY = 7, // up
    WheelUp = 8,
    WheelDown = 9,
    BackButton = 10,
    ForwardButton = 11,
}
