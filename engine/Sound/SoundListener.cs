using System.Collections.Generic;
using System.Numerics;

namespace EngineLayer;

/// <summary>The player's ears. The one enabled last counts; without any, sounds with a place are silent.</summary>
public sealed class SoundListener : Component
{
    private static readonly List<SoundListener> active = [];

    internal static SoundListener? Current => active.Count > 0 ? active[^1] : null;

    private protected override void WhenActivated() => active.Add(this);

    private protected override void WhenDeactivated() => active.Remove(this);

    /// <summary>The loudness of a sound at this place, on both sides.</summary>
    internal (float Left, float Right) Hear(Vector3 place, SoundSettings settings)
    {
        var way = place - Placement.Position;
        float distance = way.Length();
        if (distance >= settings.MaxDistance)
            return (0f, 0f);
        // The last tenth of the way fades out, for curves that are still loud there.
        float volume =
            settings.RollOff.Evaluate(distance)
            * Numbers.Clamp01((settings.MaxDistance - distance) / (0.1f * settings.MaxDistance));
        // Both ears hear something of every side; what is closer than a metre moves to the middle.
        float side = distance > 0f ? 0.8f * Vector3.Dot(way, Placement.Right) / System.MathF.Max(distance, 1f) : 0f;
        return (volume * System.MathF.Sqrt(1f - side), volume * System.MathF.Sqrt(1f + side));
    }
}
