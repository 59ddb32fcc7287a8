/*
 * Turns the enum's number into a cylinder count: Six is 2, and 2 * 2 + 2 = 6.
 */
namespace FOZ;

public static class CylinderTypeExtensions
{
    /// <summary>4, 6 or 8.</summary>
    public static int Count(this CylinderType cylinders) => 2 * (int)cylinders + 2;
}
