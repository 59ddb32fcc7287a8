using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Eases a value after a goal, for one frame. Each sixtieth of a second covers the same share of the remaining way, and
/// the goal is assumed to move evenly within the frame, so the path is the same at any frame rate.
/// </summary>
public readonly struct Trailing
{
    private const float Rate = 60f; // ticks a second, for which the cameras' dampings are chosen

    private readonly float kept,
        lag;

    /// <param name="damping">
    /// The higher, the more closely the value follows; from 60 on it is always at the goal.
    /// </param>
    public Trailing(float damping, float seconds)
    {
        float share = Numbers.Clamp(damping / Rate, 0f, 1f),
            ticks = seconds * Rate;
        kept = MathF.Pow(1f - share, ticks);
        lag = share > 0f && ticks > 0f ? (1f - share) / (share * ticks) : 0f; // how far it trails a goal of constant speed, in moves of this frame
    }

    /// <summary>Returns how far the value is from the goal after the frame.</summary>
    /// <param name="gap">From where the goal is now to where the value was before the frame.</param>
    /// <param name="move">How far the goal moved during the frame.</param>
    public float After(float gap, float move) => (gap + move * (1f + lag)) * kept - move * lag;

    /// <inheritdoc cref="After(float, float)"/>
    public Vector3 After(Vector3 gap, Vector3 move) => (gap + move * (1f + lag)) * kept - move * lag;
}
