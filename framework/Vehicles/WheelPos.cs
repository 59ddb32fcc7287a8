namespace JUXFramework;

/// <summary>The corner of a wheel. Even numbers are on the left.</summary>
public enum WheelPos
{
    FRONT_LEFT,
    FRONT_RIGHT,
    REAR_LEFT,
    REAR_RIGHT,
}
