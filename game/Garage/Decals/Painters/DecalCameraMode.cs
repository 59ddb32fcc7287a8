/*
 * Tells the orbiting view of the truck from the square one.
 */
namespace FOZ;

public enum DecalCameraMode
{
    Orbit = 0,
    Orthographic = 1,
}
