using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>
/// The sound of a blown V8 with an open pipe on each side, built up from its firing pulses. A cycle is two turns of the crank,
/// in which every cylinder fires once.
/// </summary>
public static class BigBlock
{
    private const int Cylinders = 8;

    // The sides don't take turns evenly, and no two cylinders fill alike: that is the burble.
    private static readonly bool[] isLeft = [true, false, false, true, false, true, true, false];
    private static readonly float[] filling = [1f, 0.8f, 1.16f, 0.9f, 1.08f, 0.82f, 1.2f, 0.88f];

    // Whole numbers to a cycle, so that loops close.
    private const int BlowerTeeth = 17, TimingTeeth = 44, Valves = 16;

    /// <summary>The engine at steady revs, closed to a loop of whole cycles.</summary>
    /// <param name="load">0 is driven by the wheels, with the throttle shut; 1 pulls with all it has.</param>
    public static Signal Loop(float rpm, float load, float seconds, int seed)
    {
        int cycles = Math.Max(1, (int)MathF.Round(seconds * rpm / 120f));
        double[] turns = new double[Signal.FramesIn(cycles * 120f / rpm)];
        for (int i = 0; i < turns.Length; i++) turns[i] = (double)i * cycles / turns.Length;

        var random = new SeededRandom(seed);
        Signal left = new(new float[turns.Length]), right = new(new float[turns.Length]);
        for (int i = 0, fired = -1; i < turns.Length; i++)
        {
            int due = (int)(turns[i] * Cylinders + 1e-6);
            if (due == fired) continue;
            fired = due;
            int cylinder = due % Cylinders;
            (isLeft[cylinder] ? left : right).AddAround(Fire(cylinder, load, random), (float)i / Signal.Rate);
        }
        // One hears the near pipe more than the far one; with both alike, the burble would even out to a hum.
        return left.Around(side => side.Pipe(1.15f, 0.6f)).Add(right.Around(side => side.Pipe(0.98f, 0.6f)), 0f, 0.35f).Around(Shout)
            .Add(Gears(turns, load, random));

        // Air outside follows the change of the pressure in the pipe, so the fronts of the pulses stand out.
        Signal Shout(Signal sound) => sound.HighPass(45f).Add(sound.Copy().HighPass(420f, 0.5f), 0f, 1.6f).Color(110f, 0.7f, 0.7f).Color(2600f, 0.8f, 0.8f)
            .Gain(0.8f).Drive(1.8f).HighPass(30f).LowPass(Numbers.Lerp(3200f, 10_000f, load));
    }

    /// <summary>One puff of hot gas, with the hiss that it drags along.</summary>
    private static Signal Fire(int cylinder, float load, SeededRandom random)
    {
        // Without fuel to burn evenly, some cylinders cough and others skip.
        float uneven = Numbers.Lerp(0.5f, 0.1f, load);
        float strength = filling[cylinder] * (1f + uneven * (random.NextFloat() * 2f - 1f)) * Numbers.Lerp(0.55f, 1f, load);
        float front = Numbers.Lerp(0.0007f, 0.00018f, load), fall = Numbers.Lerp(0.0016f, 0.0011f, load);
        return Signal.Silence(fall * 8f).Each((_, time) => strength * (1f - MathF.Exp(-time / front)) * MathF.Exp(-time / fall)
            * (1.2f + 0.7f * (random.NextFloat() * 2f - 1f)));
    }

    /// <summary>What sings and ticks in step with the crank.</summary>
    private static Signal Gears(double[] turns, float load, SeededRandom random)
    {
        var gears = new Signal(new float[turns.Length]);
        for (int i = 0; i < turns.Length; i++)
        {
            int next = Math.Max(i, 1);
            float speed = (float)(turns[next] - turns[next - 1]) * Signal.Rate / 62.5f, phase = (float)(turns[i] - Math.Floor(turns[i])) * MathF.Tau;
            float blower = MathF.Sin(BlowerTeeth * phase) + 0.5f * MathF.Sin(2f * BlowerTeeth * phase) + 0.3f * MathF.Sin(3f * BlowerTeeth * phase);
            float tick = MathF.Pow(0.5f + 0.5f * MathF.Cos(Valves * phase), 24f) * (random.NextFloat() * 2f - 1f);
            gears.Samples[i] = speed * ((0.03f + 0.05f * load) * blower + 0.01f * MathF.Sin(TimingTeeth * phase)) + 0.04f * tick;
        }
        return gears;
    }
}
