using System;
using System.Collections.Generic;

namespace FOZ.Content.Sounds;

public sealed partial class Signal
{
    private enum Pass
    {
        Low,
        Band,
        High,
    }

    /// <param name="resonance">0.7 is flat; more lifts the tones at the edge.</param>
    public Signal LowPass(float hertz, float resonance = 0.7f) => Filter(Pass.Low, _ => hertz, resonance);

    public Signal LowPass(Func<float, float> hertz, float resonance = 0.7f) => Filter(Pass.Low, hertz, resonance);

    public Signal HighPass(float hertz, float resonance = 0.7f) => Filter(Pass.High, _ => hertz, resonance);

    /// <param name="narrowness">1 is a wide band, 20 almost a tone. Its middle keeps its level.</param>
    public Signal BandPass(float hertz, float narrowness) => Filter(Pass.Band, _ => hertz, narrowness);

    public Signal BandPass(Func<float, float> hertz, float narrowness) => Filter(Pass.Band, hertz, narrowness);

    /// <summary>Lifts or lowers the tones around a frequency; -1 takes them out.</summary>
    public Signal Color(float hertz, float narrowness, float amount) =>
        Add(Copy().BandPass(hertz, narrowness), 0f, amount);

    /// <summary>Overdrives it: loud parts are pressed together, and new overtones come.</summary>
    public Signal Drive(float amount)
    {
        float back = 1f / MathF.Tanh(amount);
        return Each((sample, _) => MathF.Tanh(sample * amount) * back);
    }

    /// <summary>Strikes a body with this sound, and returns how it rings.</summary>
    public Signal Resonate(IEnumerable<Mode> modes)
    {
        var input = Samples;
        Samples = new float[Length];
        foreach (var mode in modes)
        {
            if (mode.Hertz is < 20f or > Rate * 0.45f)
                continue;
            double radius = Math.Pow(0.001, 1.0 / (mode.Seconds * Rate)),
                turn = Math.Tau * mode.Hertz / Rate;
            double first = 2.0 * radius * Math.Cos(turn),
                second = -radius * radius,
                level = mode.Level * Math.Sin(turn);
            double last = 0,
                before = 0;
            for (int i = 0; i < input.Length; i++)
            {
                double now = input[i] * level + first * last + second * before;
                (before, last) = (last, now);
                Samples[i] += (float)now;
            }
        }
        return this;
    }

    // A state variable filter: it stays stable while its frequency changes, and gives all three outputs at once.
    private Signal Filter(Pass pass, Func<float, float> hertz, float resonance)
    {
        float damping = 1f / resonance,
            low = 0f,
            band = 0f,
            g = 0f,
            a1 = 0f;
        for (int i = 0; i < Length; i++)
        {
            if (i % SteeringStep == 0)
            {
                g = MathF.Tan(MathF.PI * Math.Clamp(hertz((float)i / Rate), 5f, Rate * 0.45f) / Rate);
                a1 = 1f / (1f + g * (g + damping));
            }
            float input = Samples[i],
                rest = input - low;
            float newBand = a1 * (band + g * rest),
                newLow = low + g * newBand;
            band = 2f * newBand - band;
            low = 2f * newLow - low;
            Samples[i] = pass switch
            {
                Pass.Low => newLow,
                Pass.Band => damping * newBand,
                _ => input - damping * newBand - newLow,
            };
        }
        return this;
    }
}
