/*
 * Tells two block mounts apart; BlockInfo serializes these numbers.
 */
namespace FOZ;

public enum BlockMount
{
    A = 0,
    B = 1,
}
