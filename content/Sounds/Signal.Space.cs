using System;

namespace FOZ.Content.Sounds;

public sealed partial class Signal
{
    private static readonly int[] rooms = [1559, 1907, 2311, 2657, 3079, 3491],
        diffusers = [241, 613, 151];

    /// <summary>Repeats that grow weaker and duller. The sound gets no longer; see <see cref="Extend"/>.</summary>
    public Signal Echo(float seconds, float feedback, float wet)
    {
        int delay = Math.Max(1, FramesIn(seconds));
        float[] line = new float[delay];
        float dull = 0f;
        for (int i = 0; i < Length; i++)
        {
            float back = line[i % delay];
            dull += (back - dull) * 0.45f;
            line[i % delay] = Samples[i] + dull * feedback;
            Samples[i] += back * wet;
        }
        return this;
    }

    /// <summary>A pipe with an open end, which throws every pulse back upside down.</summary>
    public Signal Pipe(float metres, float reflection)
    {
        const float SpeedOfSound = 480f; // in hot exhaust gas
        int delay = Math.Max(1, FramesIn(2f * metres / SpeedOfSound));
        float[] line = new float[delay];
        float dull = 0f;
        for (int i = 0; i < Length; i++)
        {
            dull += (line[i % delay] - dull) * 0.5f;
            Samples[i] -= dull * reflection;
            line[i % delay] = Samples[i];
        }
        return this;
    }

    /// <summary>Adds the echoes of a room.</summary>
    /// <param name="seconds">How long the room rings.</param>
    /// <param name="spread">
    /// Other numbers give another pattern of echoes: one for the left ear, one for the right.
    /// </param>
    public Signal Reverb(float seconds, float wet, int spread = 0)
    {
        float[] sum = new float[Length];
        foreach (int room in rooms)
        {
            int delay = room + spread;
            float[] line = new float[delay];
            float feedback = MathF.Pow(0.001f, delay / (seconds * Rate)),
                dull = 0f;
            for (int i = 0, at = 0; i < Length; i++)
            {
                float back = line[at];
                dull += (back - dull) * 0.6f;
                line[at] = Samples[i] + dull * feedback;
                sum[i] += back / rooms.Length;
                if (++at == delay)
                    at = 0;
            }
        }
        foreach (int delay in diffusers)
        {
            float[] line = new float[delay];
            for (int i = 0, at = 0; i < Length; i++)
            {
                float back = line[at],
                    into = sum[i] + back * 0.6f;
                line[at] = into;
                sum[i] = back - into * 0.6f;
                if (++at == delay)
                    at = 0;
            }
        }
        for (int i = 0; i < Length; i++)
            Samples[i] += sum[i] * wet * 2f;
        return this;
    }
}
