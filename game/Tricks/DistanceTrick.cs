using System;
using System.Numerics;
using JUXFramework;

namespace FOZ;

/// <summary>A trick whose display shows the distance that it has covered, which is kept in its stat.</summary>
public abstract class DistanceTrick(Tricks.IVehicleTarget target, bool incrementMultiplier, string statusKey)
    : Trick(target, incrementMultiplier)
{
    // Slowing down for a moment is no stop, but being shaken by wheels that spin against a fence is one.
    private const float LongestStop = 1f, // seconds
        StopRadius = 1f; // metres

    private readonly TrickStatus status = new(statusKey, "0.#");
    private Vector3 previousPosition,
        stopPlace;
    private float openingDistance,
        stopLength;

    /// <summary>Metres that had to be covered to set the trick off.</summary>
    protected abstract float OpeningDistance { get; }

    /// <summary>Seconds since the start.</summary>
    protected float Elapsed { get; private set; }

    /// <summary>
    /// The average speed since the start. The distance that set the trick off doesn't count, or a hop would pay like a
    /// long jump.
    /// </summary>
    protected float AverageSpeed => (stat - openingDistance) / Elapsed;

    public sealed override LanguageKey GetDisplayStatus() => status.ShowDistance(stat);

    public sealed override void Scoring()
    {
        Vector3 position = Target.GetPosition(),
            way = position - previousPosition;
        previousPosition = position;
        Elapsed += Tick;
        stopLength += Tick;
        if (Vector3.Distance(stopPlace, position) >= StopRadius)
            (stopPlace, stopLength) = (position, 0f);
        Cover(way.RemoveY().Length(), way.Length());
    }

    /// <summary>0 at the perfect angle and 1 half the allowed range away from it: daring pays, not balance.</summary>
    protected static float AngleWeight(float angle, float perfect, float min, float max) =>
        MathF.Abs(angle - perfect) / (MathF.Abs(min - max) * 0.5f);

    protected override void OnStart()
    {
        base.OnStart();
        stat = openingDistance = OpeningDistance;
        previousPosition = stopPlace = Target.GetPosition();
        Elapsed = stopLength = 0f;
    }

    /// <summary>
    /// Whether a pose counts. While a truck leans on something, it could hold one for ever. Once it has come to rest in
    /// the middle of the trick, only a new pose at another place counts. Must be called in each tick.
    /// </summary>
    protected bool Counts(bool isPosed)
    {
        if (!isPosed && Vector3.Distance(stopPlace, Target.GetPosition()) >= StopRadius)
            stopLength = 0f;
        return isPosed && stopLength <= LongestStop;
    }

    /// <summary>Scores the way of one tick.</summary>
    /// <param name="flat">As seen from above.</param>
    /// <param name="whole">With its rise or fall.</param>
    protected abstract void Cover(float flat, float whole);
}
