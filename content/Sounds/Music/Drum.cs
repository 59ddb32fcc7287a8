/*
 * Builds the pieces of a drum kit from sines, pulses and noise. Each factory method passes a
 * recipe that makes a signal from a take number, along with a level and a side. The constructor
 * renders all takes at once, and Next then hands them out in turn, so a hit costs no new
 * synthesis.
 */
using System;
using System.Linq;

namespace FOZ.Content.Sounds.Music;

/// <summary>A piece of the drum kit, with a few takes that take turns.</summary>
public sealed class Drum(Func<int, Signal> make, float level, float side = 0f)
{
    private const int Takes = 3;

    /// <summary>
    /// The recipe runs here for takes 1, 2 and 3. Most recipes pass the number on to their noise,
    /// which is what makes the takes differ.
    /// </summary>
    private readonly Signal[] takes = [.. Enumerable.Range(1, Takes).Select(make)];
    private int played;

    public float Level => level;

    /// <summary>-1 is left, 1 is right.</summary>
    public float Side => side;

    /// <summary>
    /// Gives takes 0, 1, 2, 0 and so on. The same signals come round again, so a caller must not
    /// change them.
    /// </summary>
    public Signal Next() => takes[played++ % Takes];

    /// <summary>
    /// The pitch drops from 177 Hz towards 47 and is near 95 after 0.018 s. Drive follows the
    /// click, so both are distorted together.
    /// </summary>
    public static Drum Kick() =>
        new(
            take =>
                Signal
                    .Sine(0.5f, time => 47f + 130f * MathF.Exp(-time / 0.018f))
                    .Gain(Envelope.Hit(0.001f, 0.13f))
                    .Add(Signal.Noise(0.03f, take).Gain(Envelope.Fall(0.003f)).LowPass(4500f), 0f, 0.5f)
                    .Drive(2.2f)
                    .Fade(0f, 0.1f),
            0.95f
        );

    public static Drum Snare() =>
        new(
            take =>
                Signal
                    .Sine(0.45f, time => 178f + 60f * MathF.Exp(-time / 0.01f))
                    .Gain(Envelope.Hit(0.001f, 0.055f))
                    .Add(
                        Signal.Noise(0.45f, take + 10).BandPass(3200f, 0.4f).Gain(Envelope.Hit(0.001f, 0.075f)),
                        0f,
                        1.3f
                    )
                    .Add(Signal.Noise(0.02f, take + 20).Gain(Envelope.Fall(0.002f)), 0f, 0.7f)
                    .Drive(1.7f)
                    .Reverb(0.5f, 0.35f)
                    .Fade(0f, 0.1f),
            0.75f
        );

    /// <summary>
    /// Openness stretches both length and decay: 0 gives 0.06 s and 0.016, 0.5 gives 0.31 s and
    /// 0.081.
    /// </summary>
    public static Drum Hat(float open) =>
        new(
            take => Brass(0.06f + 0.5f * open, take).Gain(Envelope.Fall(0.016f + 0.13f * open)).Fade(0f, 0.02f),
            0.5f,
            0.35f
        );

    /// <summary>
    /// The gain starts at 1. Its larger part is the stroke and fades within tenths of a second, the
    /// smaller part is the long tail.
    /// </summary>
    public static Drum Crash() =>
        new(
            take =>
                Brass(2.6f, take + 30)
                    .Add(Signal.Noise(2.6f, take + 31).BandPass(5200f, 0.5f), 0f, 0.5f)
                    .Gain(time => 0.35f * MathF.Exp(-time / 0.75f) + 0.65f * MathF.Exp(-time / 0.09f))
                    .Fade(0f, 0.5f),
            0.7f,
            -0.4f
        );

    public static Drum Tom(float hertz, float side) =>
        new(
            take =>
                Signal
                    .Sine(0.6f, time => hertz * (1f + 0.5f * MathF.Exp(-time / 0.03f)))
                    .Gain(Envelope.Hit(0.001f, 0.16f))
                    .Add(Signal.Noise(0.1f, take + 40).Gain(Envelope.Fall(0.008f)).LowPass(3000f), 0f, 0.5f)
                    .Drive(1.5f)
                    .Fade(0f, 0.1f),
            0.7f,
            side
        );

    /// <summary>
    /// There is no noise in it and the take number is ignored, so its takes are alike.
    /// </summary>
    public static Drum Cowbell() =>
        new(
            _ =>
                Signal
                    .Pulse(0.3f, _ => 562f)
                    .Add(Signal.Pulse(0.3f, _ => 845f))
                    .BandPass(1100f, 1.2f)
                    .Gain(Envelope.Hit(0.001f, 0.06f))
                    .Fade(0f, 0.05f),
            0.28f,
            -0.3f
        );

    public static Drum Shaker() =>
        new(
            take => Signal.Noise(0.09f, take + 50).HighPass(5000f).Gain(Envelope.Hit(0.02f, 0.018f)).Fade(0f, 0.01f),
            0.32f,
            -0.45f
        );

    // Six square waves that fit no scale ring like a sheet of brass.
    private static Signal Brass(float seconds, int take)
    {
        var brass = Signal.Noise(seconds, take).Gain(0.6f);
        foreach (float tone in (float[])[205f, 304f, 370f, 523f, 540f, 800f])
            brass.Add(Signal.Pulse(seconds, _ => tone * 2.1f), 0f, 0.3f);
        // The pulses' base tones lie between about 430 and 1680 Hz, well below this filter, so
        // mainly their overtones and the noise remain.
        return brass.HighPass(6800f, 0.8f);
    }
}
