namespace EngineLayer;

/// <summary>
/// Packs yes and no into less than a bit each, the better it can foretell them. Reading asks the same questions in the same order as writing
/// did, so that one method can describe a form for both.
/// </summary>
internal abstract class BitCoder
{
    /// <summary>What to begin with where nothing is known yet.</summary>
    public const ushort Even = 1 << ChanceBits - 1;

    private protected const int ChanceBits = 12;
    private protected const uint Narrow = 1 << 24;

    private const int Slowness = 5;

    /// <param name="bit">What to write. A reader doesn't look at it, but gives what was written.</param>
    /// <param name="chance">Of a no. It learns from each answer.</param>
    public abstract bool Code(bool bit, ref ushort chance);

    private protected static void Learn(bool bit, ref ushort chance)
    {
        if (bit) chance -= (ushort)(chance >> Slowness);
        else chance += (ushort)((1 << ChanceBits) - chance >> Slowness);
    }
}
