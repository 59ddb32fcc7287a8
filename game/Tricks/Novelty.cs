using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// What a trick is still worth that the crowd has already seen. Those for which it is enough to hold a key could
/// otherwise be repeated for a whole run.
/// </summary>
/// <param name="half">How many turns or performances halve its worth.</param>
internal sealed class Novelty(float half)
{
    private const float SecondsToForgetHalf = 180f;

    private float seen;
    private double seenAt;

    /// <summary>The share of its points that the trick brings now.</summary>
    public float Worth => MathF.Pow(0.5f, Remembered / half);

    private float Remembered => seen * MathF.Pow(0.5f, (float)(Clock.StepTime - seenAt) / SecondsToForgetHalf);

    /// <summary>What is left of some points: at least one, since a combo of no points would never end.</summary>
    public int Of(int points) => (int)MathF.Ceiling(points * Worth);

    public void Show(float amount) => (seen, seenAt) = (Remembered + amount, Clock.StepTime);
}
