using System;

namespace FOZ.Content.Sounds.Music;

/// <summary>
/// Amplifiers and their loudspeakers. A whole track goes through at once, as all strings of a guitar do.
/// </summary>
public static class Rig
{
    /// <summary>An amplifier turned up until its valves glow.</summary>
    public static Signal Crunch(this Signal guitar, float gain) =>
        guitar
            .HighPass(130f)
            .Color(750f, 0.7f, 0.7f)
            .LowPass(5000f)
            .Gain(gain)
            .Drive(1.6f)
            .HighPass(90f)
            .Color(420f, 1f, -0.35f)
            .Color(2500f, 1.1f, 0.9f)
            .LowPass(4700f, 0.9f)
            .LowPass(5600f);

    /// <summary>A small old amplifier, whose volume sways.</summary>
    public static Signal Tremolo(this Signal guitar, float hertz) =>
        guitar
            .HighPass(100f)
            .Gain(1.4f)
            .Drive(0.8f)
            .Color(2200f, 0.8f, 0.4f)
            .LowPass(5200f)
            .Gain(time => 0.75f + 0.25f * MathF.Sin(time * MathF.Tau * hertz));

    public static Signal BassStack(this Signal bass, float gain) =>
        bass.Gain(gain).Drive(1.4f).Color(90f, 0.9f, 0.7f).Color(900f, 0.8f, 0.5f).LowPass(3200f).HighPass(34f);
}
