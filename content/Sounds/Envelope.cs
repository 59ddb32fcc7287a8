using System;

namespace FOZ.Content.Sounds;

/// <summary>Curves of loudness over time.</summary>
public static class Envelope
{
    /// <summary>Starts full, and falls to a third whenever the given time has passed.</summary>
    public static Func<float, float> Fall(float seconds) => time => MathF.Exp(-time / seconds);

    /// <summary>Rises, then falls as <see cref="Fall"/>.</summary>
    public static Func<float, float> Hit(float rise, float fall) =>
        time => time < rise ? time / rise : MathF.Exp((rise - time) / fall);

    /// <summary>Rises, stays, and fades to nothing at the end.</summary>
    public static Func<float, float> Hold(float rise, float until, float fade) =>
        time => Math.Clamp(time / rise, 0f, 1f) * Math.Clamp((until - time) / fade, 0f, 1f);

    /// <summary>Moves from one value to another in even steps for the ear: for pitches and filters.</summary>
    public static Func<float, float> Slide(float from, float to, float seconds) =>
        time => from * MathF.Pow(to / from, Math.Clamp(time / seconds, 0f, 1f));
}
