using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>
/// A piece of sound in the making: one channel, 48,000 samples a second, somewhere about -1 to 1. Every step changes it
/// and returns it, so that a sound reads as a chain. Curves are functions of the seconds since its beginning.
/// </summary>
/// <example>
/// <code>
/// // A fist on a steel drum.
/// Signal.Noise(1.2f, seed: 1).Gain(Envelope.Fall(0.01f)).Resonate(Mode.Metal(180f, 12, 0.6f, seed: 2)).Drive(2f)
/// </code>
/// </example>
public sealed partial class Signal(float[] samples)
{
    public const int Rate = 48_000;

    // Curves that steer a filter are read once in so many samples, which is still 3,000 times a second.
    private const int SteeringStep = 16;

    public float[] Samples { get; private set; } = samples;
    public int Length => Samples.Length;

    public static int FramesIn(float seconds) => (int)MathF.Round(seconds * Rate);

    public Signal Copy() => new([.. Samples]);

    public Signal Gain(float factor) => Each((sample, _) => sample * factor);

    public Signal Gain(Func<float, float> curve) => Each((sample, time) => sample * curve(time));

    /// <summary>Lays another sound over this one, which keeps its length.</summary>
    public Signal Add(Signal other, float at = 0f, float level = 1f)
    {
        int start = FramesIn(at),
            end = Math.Min(Length, start + other.Length);
        for (int i = Math.Max(0, start); i < end; i++)
            Samples[i] += other.Samples[i - start] * level;
        return this;
    }

    /// <summary>
    /// Adds a signal as <see cref="Add"/> does, but what hangs over the end comes in at the beginning: for loops.
    /// </summary>
    public Signal AddAround(Signal other, float at, float level = 1f)
    {
        for (int i = 0, to = FramesIn(at) % Length; i < other.Length; i++, to = to + 1 == Length ? 0 : to + 1)
            Samples[to] += other.Samples[i] * level;
        return this;
    }

    public Signal Cut(int start, int length)
    {
        Samples = Samples.AsSpan(start, length).ToArray();
        return this;
    }

    /// <summary>Adds silence at the end, for sounds that ring on.</summary>
    public Signal Extend(float seconds)
    {
        Samples = [.. Samples, .. new float[FramesIn(seconds)]];
        return this;
    }

    /// <summary>Fades the sound in and out, so that nothing clicks.</summary>
    public Signal Fade(float begin, float end)
    {
        int first = FramesIn(begin),
            last = FramesIn(end),
            length = Length;
        for (int i = 0; i < first && i < length; i++)
            Samples[i] *= Numbers.Smooth((float)i / first);
        for (int i = 0; i < last && i < length; i++)
            Samples[length - 1 - i] *= Numbers.Smooth((float)i / last);
        return this;
    }

    /// <summary>Makes a loop of something without a beat: its end is laid over its beginning.</summary>
    public Signal CloseLoop(float overlap)
    {
        int count = FramesIn(overlap),
            length = Length - count;
        for (int i = 0; i < count; i++)
        {
            float angle = (float)i / count * MathF.PI / 2f;
            Samples[i] = Samples[i] * MathF.Sin(angle) + Samples[length + i] * MathF.Cos(angle);
        }
        return Cut(0, length);
    }

    /// <summary>
    /// Treats a loop as if it had been playing for ever, so that filters and echoes run across its seam.
    /// </summary>
    public Signal Around(Func<Signal, Signal> treat)
    {
        int length = Length;
        Samples = treat(new Signal([.. Samples, .. Samples])).Samples;
        return Cut(length, length);
    }

    /// <summary>Lowers this sound for a moment whenever the other one is loud.</summary>
    public Signal Duck(Signal other, float amount)
    {
        const float Release = 0.1f;
        float keep = MathF.Exp(-1f / (Release * Rate)),
            loud = 0f;
        for (int i = 0; i < Length; i++)
        {
            loud = MathF.Max(loud * keep, MathF.Min(1f, MathF.Abs(other.Samples[i])));
            Samples[i] *= 1f - amount * loud;
        }
        return this;
    }

    /// <param name="change">Gets a sample and its time.</param>
    public Signal Each(Func<float, float, float> change)
    {
        for (int i = 0; i < Length; i++)
            Samples[i] = change(Samples[i], (float)i / Rate);
        return this;
    }
}
