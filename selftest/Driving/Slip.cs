using EngineLayer;

namespace FOZ.Tests;

/// <summary>
/// One kind of mistake. It becomes due at random, waits for an occasion, and lasts for a moment. The same seed makes
/// the same mistakes.
/// </summary>
/// <param name="every">Seconds from one to the next, on average.</param>
/// <param name="lasting">How long it lasts on average, in seconds.</param>
internal sealed class Slip(float every, float lasting, uint seed)
{
    private readonly SeededRandom random = new(seed);
    private float? due;
    private float left;

    /// <summary>Called once in each physics step.</summary>
    /// <param name="hasOccasion">
    /// Whether the mistake is possible now: only a driver who has to brake can brake too late.
    /// </param>
    public bool Happens(bool hasOccasion)
    {
        due = (due ?? random.Next(0f, 2f * every)) - Clock.StepLength;
        if (left > 0f)
        {
            left -= Clock.StepLength;
            return true;
        }
        if (due > 0f || !hasOccasion)
            return false;
        due = random.Next(0f, 2f * every);
        left = random.Next(0.5f, 1.5f) * lasting;
        return true;
    }
}
