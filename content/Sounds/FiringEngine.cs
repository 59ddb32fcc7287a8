using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>
/// The sound of an engine with open pipes, built up from its firing pulses. A cycle is two turns of the crank, in which
/// every cylinder fires once. The engines of the game are in a table of their own.
/// </summary>
public sealed partial record FiringEngine
{
    private const float IdleEnds = 2600f; // revs from which on it runs clean

    // Whole numbers to a cycle, so that loops close.
    private const int BlowerTeeth = 17,
        TimingTeeth = 44,
        CyclesOfLope = 4;

    /// <summary>The engine's loudness, in decibels below full scale.</summary>
    public required float Loudness { get; init; }

    /// <summary>The cylinders, in the order in which they fire.</summary>
    public required Cylinder[] Cylinders { get; init; }

    /// <summary>
    /// The size of a cylinder: larger ones give longer, deeper pulses. 0.8 is a small car's, 1.35 a champion's.
    /// </summary>
    public required float Size { get; init; }

    /// <summary>The length of the exhaust pipe, in metres.</summary>
    public required float PipeLength { get; init; }

    /// <summary>How much a sharp camshaft makes it stumble at idle, 0 to 1.</summary>
    public float Lope { get; init; }

    /// <summary>The share of pulses that fail at idle.</summary>
    public float Cough { get; init; }

    /// <summary>How loud its supercharger sings. Without one it is 0.</summary>
    public float Blower { get; init; }

    /// <summary>How loud its valves are. 1 is an engine in good order.</summary>
    public float Clatter { get; init; } = 1f;

    /// <summary>
    /// The engine at steady revs, at its loudness. The loop at idle is the longest, since each cylinder can be heard
    /// there.
    /// </summary>
    public Signal MakeLevel(float revs, float load) =>
        Loop(revs, load, revs < IdleEnds ? 2.4f : 1.6f, (int)revs).Level(Loudness);

    /// <summary>The engine at steady revs, closed to a loop of whole cycles.</summary>
    /// <param name="load">
    /// 0 when the wheels drive the engine, with the throttle shut; 1 when it pulls with all it has.
    /// </param>
    public Signal Loop(float revs, float load, float seconds, int seed)
    {
        int cycles = CyclesOfLope * Math.Max(1, (int)MathF.Round(seconds * revs / 120f / CyclesOfLope));
        float idle = Numbers.Clamp01((IdleEnds - revs) / (IdleEnds - FiringLoops.Anchors[0]));
        float lope = Lope * idle * (1f - 0.8f * load); // under load it pulls itself together
        double[] turns = new double[Signal.FramesIn(cycles * 120f / revs)];
        for (int i = 0; i < turns.Length; i++)
        {
            double even = (double)i * cycles / turns.Length;
            turns[i] = even + 0.08 * lope * Math.Sin(even / CyclesOfLope * Math.Tau); // it gathers speed, and stumbles
        }

        var random = new SeededRandom(seed);
        Signal left = new(new float[turns.Length]),
            right = new(new float[turns.Length]);
        for (int i = 0, fired = 0; i < turns.Length; i++)
        {
            int due = (int)(turns[i] * Cylinders.Length + 0.5); // the loop begins between two pulses
            if (due == fired)
                continue;
            fired = due;
            Cylinder cylinder = Cylinders[due % Cylinders.Length];
            float stumble = 0.5f - 0.5f * MathF.Cos((float)(turns[i] / CyclesOfLope) * MathF.Tau);
            float strength = random.NextFloat() < Cough * idle ? 0.15f : 1f - lope * stumble;
            (cylinder.IsLeft ? left : right).AddAround(
                Fire(cylinder.Filling * strength, load, random),
                (float)i / Signal.Rate
            );
        }
        // One hears the near pipe more than the far one; with both alike, the burble would even out to a hum.
        return left.Around(side => side.Pipe(PipeLength, 0.6f))
            .Add(right.Around(side => side.Pipe(PipeLength * 0.85f, 0.6f)), 0f, 0.35f)
            .Around(sound => Shout(sound, load))
            .Add(Gears(turns, load, random));
    }

    // Air outside follows the change of the pressure in the pipe, so the fronts of the pulses stand out.
    private Signal Shout(Signal sound, float load)
    {
        float weight = Size - 0.8f; // 0 is a tin can on a pipe
        return sound
            .HighPass(45f)
            .Add(sound.Copy().HighPass(420f, 0.5f), 0f, 1.6f)
            .Color(110f / Size, 0.7f, 0.5f + 1.6f * weight)
            .Color(620f, 2.5f, 1.2f - 2.4f * weight)
            .Color(2600f, 0.8f, 0.8f)
            .Gain(0.8f)
            .Drive(1.4f + weight)
            .HighPass(30f)
            .LowPass(Numbers.Lerp(3200f, 10_000f, load));
    }

    /// <summary>One puff of hot gas, with the hiss that it drags along.</summary>
    private Signal Fire(float filling, float load, SeededRandom random)
    {
        // Without fuel to burn evenly, some cylinders cough and others skip.
        float uneven = Numbers.Lerp(0.5f, 0.1f, load);
        float strength = filling * (1f + uneven * (random.NextFloat() * 2f - 1f)) * Numbers.Lerp(0.55f, 1f, load);
        float front = Numbers.Lerp(0.0007f, 0.00018f, load),
            fall = Size * Numbers.Lerp(0.0016f, 0.0011f, load);
        return Signal
            .Silence(fall * 8f)
            .Each(
                (_, time) =>
                    strength
                    * (1f - MathF.Exp(-time / front))
                    * MathF.Exp(-time / fall)
                    * (1.2f + 0.7f * (random.NextFloat() * 2f - 1f))
            );
    }

    /// <summary>The gears and valves, which sing and tick in step with the crank.</summary>
    private Signal Gears(double[] turns, float load, SeededRandom random)
    {
        var gears = new Signal(new float[turns.Length]);
        for (int i = 0; i < turns.Length; i++)
        {
            int next = Math.Max(i, 1);
            float speed = (float)(turns[next] - turns[next - 1]) * Signal.Rate / 62.5f,
                phase = (float)(turns[i] - Math.Floor(turns[i])) * MathF.Tau;
            float blower =
                MathF.Sin(BlowerTeeth * phase)
                + 0.5f * MathF.Sin(2f * BlowerTeeth * phase)
                + 0.3f * MathF.Sin(3f * BlowerTeeth * phase);
            float tick =
                MathF.Pow(0.5f - 0.5f * MathF.Cos(2 * Cylinders.Length * phase), 24f) * (random.NextFloat() * 2f - 1f);
            gears.Samples[i] =
                speed * (Blower * (0.03f + 0.05f * load) * blower + 0.01f * MathF.Sin(TimingTeeth * phase))
                + 0.04f * Clatter * tick;
        }
        return gears;
    }

    /// <param name="Filling">How well it fills. No two cylinders are alike, which makes the engine burble.</param>
    /// <param name="IsLeft">Whether it blows into the left pipe.</param>
    public readonly record struct Cylinder(float Filling, bool IsLeft);
}
