using EngineLayer;

namespace FOZ;

/// <summary>
/// Knows when the pipes bang: fuel gathers in them during a long pull, and goes off when the throttle shuts. Taps on
/// the pedal only crackle, and not every long pull ends with a bang.
/// </summary>
internal sealed class ExhaustBangs
{
    // Shares of the pedal and of the revs, then seconds.
    private const float OpenPedal = 0.6f,
        LowestRevs = 0.6f;
    private const float ShortestPull = 1.2f,
        ShortestRest = 4f,
        LongestRest = 12f;

    private readonly SeededRandom chance = new(1); // its own: game rules draw from the shared one
    private float pulled,
        rest;

    /// <summary>Call it every frame.</summary>
    /// <returns>Whether they bang now.</returns>
    public bool Follow(float revShare, float throttle)
    {
        rest -= Clock.Delta;
        if (throttle > OpenPedal)
        {
            pulled += Clock.Delta;
            return false;
        }
        bool bangs = pulled > ShortestPull && revShare > LowestRevs && rest <= 0f;
        if (bangs)
            rest = chance.Next(ShortestRest, LongestRest);
        pulled = 0f;
        return bangs;
    }
}
