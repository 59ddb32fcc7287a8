/*
 * Two sets of criteria match when they share at least one bit: 6 and 4 match, 6 and 8 don't.
 */
namespace FOZ;

public static class TipInfoExtensions
{
    public static bool CompatibleWith(this TipCriteria a, TipCriteria b) => (a & b) != 0;
}
