using System;
using System.Linq;

namespace FOZ.Content.Sounds;

/// <summary>Measures sounds, and brings them to a common level.</summary>
public static class Loudness
{
    /// <summary>Nothing is louder than this, so that a voice at full volume never clips.</summary>
    public const float Ceiling = 0.95f;

    private const float Knee = 0.6f;
    private const int Window = Signal.Rate / 20;

    /// <summary>
    /// How loud a sound's loudest twentieth of a second is for the ear, in decibels below full scale.
    /// </summary>
    public static float Of(ReadOnlySpan<float> samples)
    {
        // The ear takes little notice of the lowest tones.
        float[] heard = new Signal(samples.ToArray()).HighPass(120f, 0.5f).Samples;
        double power = 0,
            most = 0;
        for (int i = 0; i < heard.Length; i++)
        {
            power += heard[i] * heard[i];
            if (i >= Window)
                power -= heard[i - Window] * heard[i - Window];
            most = Math.Max(most, power);
        }
        return 10f * (float)Math.Log10(most / Window + 1e-12);
    }

    /// <summary>Brings a sound to a loudness. Peaks that would be too high are rounded off.</summary>
    public static Signal Level(this Signal signal, float decibels)
    {
        Level(decibels, signal);
        return signal;
    }

    /// <summary>Brings the channels of one sound to a loudness, without changing their balance.</summary>
    public static void Level(float decibels, params Signal[] channels)
    {
        float[][] sources = [.. channels.Select(channel => channel.Samples.ToArray())];
        float gain = 1f;
        for (int round = 0; round < 6; round++) // rounding off takes some loudness, which the next round gives back
        {
            float missing = decibels - channels.Max(channel => Of(channel.Samples));
            if (round > 0 && MathF.Abs(missing) < 0.05f)
                return; // never before the peaks were rounded
            gain *= MathF.Pow(10f, missing / 20f);
            for (int channel = 0; channel < channels.Length; channel++)
            for (int i = 0; i < sources[channel].Length; i++)
                channels[channel].Samples[i] = Round(sources[channel][i] * gain);
        }
    }

    /// <summary>
    /// How far the step from a loop's last sample to its first leaves the curve, as a multiple of the usual. A click
    /// has 10 and more.
    /// </summary>
    public static float SeamError(ReadOnlySpan<float> loop)
    {
        double usual = 0;
        for (int i = 3; i < loop.Length; i++)
            usual += Square(Bend(loop[i - 3], loop[i - 2], loop[i - 1], loop[i]));
        double worst = Math.Max(
            Square(Bend(loop[^3], loop[^2], loop[^1], loop[0])),
            Math.Max(
                Square(Bend(loop[^2], loop[^1], loop[0], loop[1])),
                Square(Bend(loop[^1], loop[0], loop[1], loop[2]))
            )
        );
        return (float)Math.Sqrt(worst / (usual / (loop.Length - 3) + 1e-12));

        static double Bend(float a, float b, float c, float d) => d - 3.0 * c + 3.0 * b - a;
        static double Square(double value) => value * value;
    }

    public static short[] ToShorts(this Signal signal) =>
        Array.ConvertAll(signal.Samples, sample => (short)MathF.Round(Math.Clamp(sample, -1f, 1f) * short.MaxValue));

    private static float Round(float sample)
    {
        float size = MathF.Abs(sample);
        return size <= Knee
            ? sample
            : MathF.CopySign(Knee + (Ceiling - Knee) * MathF.Tanh((size - Knee) / (Ceiling - Knee)), sample);
    }
}
