/*
 * Names the outcomes of a comparison, signed as CompareTo results are.
 */
namespace FOZ;

public enum Comparison
{
    Smaller = -1,
    Equal = 0,
    Larger = 1,
}
