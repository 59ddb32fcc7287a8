using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>
/// What the orbits that are turned by hand share. Their speeds and dampings are given for each sixtieth of a second; these rules
/// give the same movement for a frame of any length.
/// </summary>
public static class OrbitMotion
{
    public const float TicksPerSecond = 60f;

    /// <summary>What is left of something of which each tick keeps a share.</summary>
    public static float Kept(float sharePerTick, float seconds) => MathF.Pow(sharePerTick, seconds * TicksPerSecond);

    /// <summary>How much of a gap is closed when each tick closes a share of it.</summary>
    public static float Closed(float sharePerTick, float seconds) => 1f - Kept(1f - sharePerTick, seconds);

    /// <summary>How many times its present speed a damped movement covers.</summary>
    public static float Travel(float keptPerTick, float seconds) => (1f - Kept(keptPerTick, seconds)) / (1f - keptPerTick);

    /// <summary>As much of a turn downwards as keeps the camera's pitch within its limits, in degrees.</summary>
    public static float LimitPitch(Cameras.State camera, float turn, float min, float max)
    {
        float pitch = Rotations.ToEuler(camera.Rotation).X;
        if (pitch > 180f) pitch -= 360f;
        return Numbers.Clamp(turn, min - pitch, max - pitch);
    }
}
