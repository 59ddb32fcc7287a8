using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

public sealed partial class Signal
{
    public static Signal Silence(float seconds) => new(new float[FramesIn(seconds)]);

    /// <summary>White noise.</summary>
    public static Signal Noise(float seconds, int seed)
    {
        var random = new SeededRandom(seed);
        return Silence(seconds).Each((_, _) => random.NextFloat() * 2f - 1f);
    }

    /// <summary>A slow wandering between 0 and 1, to steer other things with.</summary>
    /// <param name="hertz">How many turns it takes in a second.</param>
    public static Func<float, float> Wander(float hertz, int seed) =>
        time => Numbers.Noise(time * hertz + seed * 17.3f, seed * 5.1f);

    public static Signal Sine(float seconds, float hertz) => Sine(seconds, _ => hertz);

    public static Signal Sine(float seconds, Func<float, float> hertz) =>
        Oscillate(seconds, hertz, (phase, _) => MathF.Sin(phase * MathF.Tau));

    public static Signal Saw(float seconds, Func<float, float> hertz) =>
        Oscillate(seconds, hertz, (phase, step) => 2f * phase - 1f - Corner(phase, step));

    /// <param name="width">Share of the time that it is up; a half is a square wave.</param>
    public static Signal Pulse(float seconds, Func<float, float> hertz, float width = 0.5f) =>
        Oscillate(seconds, hertz, (phase, step) =>
            (phase < width ? 1f : -1f) + Corner(phase, step) - Corner(Numbers.Repeat(phase + 1f - width, 1f), step)
        );

    /// <summary>A plucked string, damped a little more at each turn through it.</summary>
    /// <param name="ring">Seconds until it has almost died away.</param>
    /// <param name="brightness">0 is a thumb on the neck, 1 a hard pick at the bridge.</param>
    public static Signal Pluck(float seconds, float hertz, float ring, float brightness, int seed)
    {
        // The averaging of neighbours delays by half a sample or less, an all-pass gives the rest of the pitch.
        float blend = 0.5f + 0.45f * brightness,
            period = Rate / hertz - (1f - blend);
        int delay = (int)(period - 0.3f);
        float rest = period - delay,
            allPass = (1f - rest) / (1f + rest);
        float loss = MathF.Pow(0.001f, 1f / (hertz * ring));
        var line = Noise((float)delay / Rate + 0.0001f, seed).LowPass(Numbers.Lerp(900f, 9000f, brightness)).Samples;
        Comb(line, delay, Math.Max(1, (int)(delay * 0.13f)));

        var pluck = Silence(seconds);
        float before = 0f,
            last = 0f,
            passed = 0f;
        for (int i = 0, at = 0; i < pluck.Length; i++)
        {
            float sample = line[at],
                damped = (sample * blend + before * (1f - blend)) * loss;
            before = sample;
            passed = allPass * damped + last - allPass * passed;
            last = damped;
            line[at] = passed;
            pluck.Samples[i] = sample;
            if (++at == delay)
                at = 0;
        }
        return pluck;
    }

    /// <summary>A string plucked near its end lacks the tones that have a knot there.</summary>
    private static void Comb(float[] line, int length, int place)
    {
        float[] from = [.. line];
        for (int i = 0; i < length; i++)
            line[i] = from[i] - from[(i + length - place) % length];
    }

    private static Signal Oscillate(float seconds, Func<float, float> hertz, Func<float, float, float> wave)
    {
        double phase = 0;
        return Silence(seconds)
            .Each(
                (_, time) =>
                {
                    float step = hertz(time) / Rate,
                        sample = wave((float)phase, step);
                    phase += step;
                    phase -= Math.Floor(phase);
                    return sample;
                }
            );
    }

    /// <summary>
    /// Rounds the jump of a wave over two samples. A sharp one would whistle at pitches that nobody has played.
    /// </summary>
    private static float Corner(float phase, float step)
    {
        if (phase < step)
        {
            float t = phase / step;
            return t + t - t * t - 1f;
        }
        if (phase > 1f - step)
        {
            float t = (phase - 1f) / step;
            return t * t + t + t + 1f;
        }
        return 0f;
    }
}
