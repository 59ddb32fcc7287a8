namespace JUXFramework;

public static class LongExtensions
{
    /// <summary>Whether a value lies in a range, both ends included.</summary>
    public static bool IsBetween(this long value, long start, long end) => start <= value && value <= end;
}
