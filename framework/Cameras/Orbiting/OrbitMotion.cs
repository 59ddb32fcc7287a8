using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// Calculations shared by the orbits that are turned by hand. Their speeds and dampings are given per sixtieth of a
/// second; these methods give the same movement for a frame of any length.
/// </summary>
public static class OrbitMotion
{
    public const float TicksPerSecond = 60f;

    /// <summary>
    /// The share that is left of something after a time in which each tick keeps the given share of it.
    /// </summary>
    public static float Kept(float sharePerTick, float seconds) => MathF.Pow(sharePerTick, seconds * TicksPerSecond);

    /// <summary>How much of a gap is closed when each tick closes a share of it.</summary>
    public static float Closed(float sharePerTick, float seconds) => 1f - Kept(1f - sharePerTick, seconds);

    /// <summary>The distance that a damped movement covers, as a multiple of its current speed.</summary>
    public static float Travel(float keptPerTick, float seconds) =>
        (1f - Kept(keptPerTick, seconds)) / (1f - keptPerTick);

    /// <summary>
    /// Limits a turn, positive downwards, so that the camera's pitch stays within its limits. All angles are in
    /// degrees.
    /// </summary>
    public static float LimitPitch(Cameras.State camera, float turn, float min, float max)
    {
        float pitch = Rotations.ToEuler(camera.Rotation).X;
        if (pitch > 180f)
            pitch -= 360f;
        return Numbers.Clamp(turn, min - pitch, max - pitch);
    }
}
