using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// How something eases after a goal, for one frame. Each sixtieth of a second takes the same share of the way that is left, and the goal is
/// taken to move evenly within the frame. So the path is the same at any frame rate.
/// </summary>
public readonly struct Trailing
{
    private const float Rate = 60f; // a second, for which the dampings of the cameras are chosen

    private readonly float kept, lag;

    /// <param name="damping">The higher, the closer it follows; from 60 on it is always there.</param>
    public Trailing(float damping, float seconds)
    {
        float share = Numbers.Clamp(damping / Rate, 0f, 1f), ticks = seconds * Rate;
        kept = MathF.Pow(1f - share, ticks);
        lag = share > 0f && ticks > 0f ? (1f - share) / (share * ticks) : 0f; // behind a goal that keeps its speed, in moves of this frame
    }

    /// <summary>How far it is from the goal after the frame.</summary>
    /// <param name="gap">From where the goal is now to where it was itself before the frame.</param>
    /// <param name="move">The way of the goal during the frame.</param>
    public float After(float gap, float move) => (gap + move * (1f + lag)) * kept - move * lag;

    /// <inheritdoc cref="After(float, float)"/>
    public Vector3 After(Vector3 gap, Vector3 move) => (gap + move * (1f + lag)) * kept - move * lag;
}
