using System;
using EngineLayer;

namespace FOZ;

/// <summary>
/// Makes a trick worth less each time that the crowd sees it, until they have forgotten it. Tricks that only take
/// holding a key need this, or players could repeat them for a whole run.
/// </summary>
/// <param name="timesToHalf">How many turns or performances halve its worth.</param>
internal sealed class Novelty(float timesToHalf)
{
    private const float SecondsToForgetHalf = 180f;

    private float timesSeen; // as many as the crowd remembered when it last saw the trick
    private double seenAt;

    /// <summary>The share of its points that the trick brings now.</summary>
    public float Worth => MathF.Pow(0.5f, Remembered / timesToHalf);

    private float Remembered => timesSeen * MathF.Pow(0.5f, (float)(Clock.StepTime - seenAt) / SecondsToForgetHalf);

    /// <summary>What is left of some points: at least one, since a combo of no points would never end.</summary>
    public int Reduce(int points) => (int)MathF.Ceiling(points * Worth);

    /// <summary>Called when the crowd has seen the trick again.</summary>
    public void WearOff(float times) => (timesSeen, seenAt) = (Remembered + times, Clock.StepTime);
}
