/*
 * Tells single from double carburetors; CarburetorInfo serializes these numbers.
 */
namespace FOZ;

public enum CarburetorType
{
    Single = 0,
    Double = 1,
}
