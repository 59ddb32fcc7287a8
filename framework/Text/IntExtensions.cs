namespace JUXFramework;

public static class IntExtensions
{
    public const string HEX_RANGE = "0123456789ABCDEF";

    /// <summary>
    /// A place with its English ending, as in "1,002nd". The digits are grouped as the player is used to.
    /// </summary>
    public static string ToFormattedOrdinal(this int place)
    {
        string number = place.ToString("N0");
        if (place < 1)
            return number;
        return number
            + (
                place % 100 is 11 or 12 or 13
                    ? "th"
                    : (place % 10) switch
                    {
                        1 => "st",
                        2 => "nd",
                        3 => "rd",
                        _ => "th",
                    }
            );
    }

    /// <summary>Whether a value lies in a range, both ends included.</summary>
    public static bool IsBetween(this int value, int start, int end) => start <= value && value <= end;

    /// <summary>Wraps an index round: -1 gives the last one.</summary>
    public static int Loop(this int value, int length) => Maths.PosMod(value, length);

    /// <summary>Whether a number is a power of two; 0 counts as one too.</summary>
    public static bool IsPowerOfTwo(this int x) => (x & x - 1) == 0;

    /// <summary>The hexadecimal digit for 0 to 15.</summary>
    public static char ToHex(this int value) => HEX_RANGE[value];
}
