using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>The sounds of wheels and bodies in dirt, mud and water.</summary>
public static class Terrain
{
    /// <summary>Tread blocks on dry ground, with stones thrown against the underside. A loop.</summary>
    public static Signal Dirt(float seconds, int seed)
    {
        const float Overlap = 0.4f;
        Func<float, float> rough = Signal.Wander(14f, seed);
        var rumble = Signal.Noise(seconds + Overlap, seed).LowPass(420f).Gain(time => 0.5f + 1.3f * rough(time));
        var grit = Signal
            .Noise(seconds + Overlap, seed + 1)
            .BandPass(1700f, 0.6f)
            .Gain(time => 0.12f + 0.3f * MathF.Pow(rough(time + 3f), 2f));
        return rumble
            .Add(grit)
            .Add(Knocks.Pieces(seconds + Overlap, (int)(seconds * 30f), seed + 2, 500f), 0f, 0.3f)
            .CloseLoop(Overlap);
    }

    /// <summary>Thick mud that sucks at the tyres. A loop.</summary>
    public static Signal Mud(float seconds, int seed)
    {
        const float Overlap = 0.4f;
        var mud = Signal.Noise(seconds + Overlap, seed).LowPass(Wandering(180f, 900f, 9f, seed), 1.5f).Gain(0.7f);
        return mud.Add(Bubbles(seconds + Overlap, (int)(seconds * 26f), seed, 90f, 420f, 0.07f)).CloseLoop(Overlap);
    }

    /// <summary>Wheels wading, with spray falling behind. A loop.</summary>
    public static Signal Wade(float seconds, int seed)
    {
        const float Overlap = 0.5f;
        Func<float, float> surge = Signal.Wander(3f, seed);
        var water = Signal
            .Noise(seconds + Overlap, seed)
            .BandPass(Wandering(500f, 1900f, 5f, seed), 0.7f)
            .Gain(time => 0.3f + 0.8f * surge(time));
        return water
            .Add(Bubbles(seconds + Overlap, (int)(seconds * 70f), seed, 300f, 1600f, 0.02f), 0f, 0.6f)
            .CloseLoop(Overlap);
    }

    /// <summary>The sheets of water that a fast truck throws, and their rain. A loop.</summary>
    public static Signal Rush(float seconds, int seed)
    {
        const float Overlap = 0.5f;
        Func<float, float> surge = Signal.Wander(6f, seed);
        var sheets = Signal
            .Noise(seconds + Overlap, seed)
            .BandPass(Wandering(1100f, 3400f, 4f, seed + 1), 0.6f)
            .Gain(time => 0.6f + 0.7f * surge(time));
        return sheets
            .Add(Bubbles(seconds + Overlap, (int)(seconds * 120f), seed, 700f, 3000f, 0.012f), 0f, 0.3f)
            .CloseLoop(Overlap);
    }

    /// <summary>A truck breaking the surface: the slap, the sheet of water, the rain that comes down.</summary>
    public static Signal Splash(int seed)
    {
        var slap = Signal.Noise(1.9f, seed).Gain(Envelope.Hit(0.004f, 0.07f)).LowPass(1400f);
        var sheet = Signal
            .Noise(1.9f, seed + 1)
            .BandPass(Envelope.Slide(700f, 3200f, 0.7f), 0.6f)
            .Gain(Envelope.Hit(0.09f, 0.3f));
        return slap.Gain(1.4f)
            .Add(sheet)
            .Add(Bubbles(1.7f, 110, seed, 350f, 2200f, 0.025f).Gain(Envelope.Hit(0.3f, 0.45f)), 0.15f, 0.8f)
            .Drive(1.2f);
    }

    /// <summary>A clod that lands on the bonnet.</summary>
    public static Signal Splat(int seed) =>
        Signal
            .Noise(0.4f, seed)
            .LowPass(Envelope.Slide(2600f, 300f, 0.09f), 1.6f)
            .Gain(Envelope.Hit(0.003f, 0.035f))
            .Add(Bubbles(0.3f, 7, seed, 140f, 500f, 0.03f), 0.02f, 0.6f);

    private static Func<float, float> Wandering(float from, float to, float hertz, int seed)
    {
        var place = Signal.Wander(hertz, seed);
        return time => Numbers.Lerp(from, to, place(time) * place(time));
    }

    // A closing bubble sings, and the tone rises as it shrinks.
    private static Signal Bubbles(float seconds, int count, int seed, float lowest, float highest, float length)
    {
        var random = new SeededRandom(seed);
        var bubbles = Signal.Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            float hertz = lowest * MathF.Pow(highest / lowest, random.NextFloat()),
                life = length * (0.5f + random.NextFloat());
            bubbles.Add(
                Signal
                    .Sine(life * 4f, Envelope.Slide(hertz, hertz * 1.7f, life * 3f))
                    .Gain(Envelope.Hit(0.002f, life))
                    .Fade(0f, life),
                random.NextFloat() * (seconds - life * 4f),
                0.1f + 0.6f * random.NextFloat() * random.NextFloat()
            );
        }
        return bubbles;
    }
}
