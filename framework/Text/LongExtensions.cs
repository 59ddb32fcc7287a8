namespace JUXFramework;

public static class LongExtensions
{
    /// <summary>Both ends included.</summary>
    public static bool IsBetween(this long value, long start, long end) => start <= value && value <= end;
}
