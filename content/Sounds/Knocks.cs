using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>Things that hit, rub and break. The seed gives another blow of the same kind.</summary>
public static class Knocks
{
    /// <param name="weight">0 is a stone against a door, 1 a truck coming down.</param>
    public static Signal Crash(float weight, int seed)
    {
        float seconds = 0.5f + weight * 0.9f;
        var blow = Signal.Noise(seconds, seed).Gain(Envelope.Fall(0.005f + 0.012f * weight));
        var grinding = Signal
            .Noise(seconds, seed + 2)
            .BandPass(Envelope.Slide(2200f, 700f, seconds), 0.5f)
            .Gain(Envelope.Hit(0.01f, 0.05f + 0.12f * weight))
            .Gain(Jerks(70f, seed));
        var body = Signal
            .Noise(seconds, seed + 3)
            .LowPass(Envelope.Slide(220f, 70f, 0.15f), 1.2f)
            .Gain(Envelope.Hit(0.003f, 0.05f + 0.08f * weight));
        return blow.Gain(0.7f)
            .Add(Crumple(seconds, weight, seed), 0f, 1f)
            .Add(grinding, 0.01f, 0.9f)
            .Add(body, 0f, 3f + 5f * weight)
            .Add(Pieces(seconds, (int)(4 + weight * 12), seed + 1, 1500f), 0.12f, 0.08f)
            .Drive(1.4f);
    }

    /// <summary>
    /// Sheet metal that folds. Each buckle snaps over with a tone of its own and is stopped by the next, so nothing
    /// rings on like a bell. They come thick at first, and then singly as the wreck settles.
    /// </summary>
    private static Signal Crumple(float seconds, float weight, int seed)
    {
        var random = new SeededRandom(seed);
        var sheet = Signal.Silence(seconds);
        for (int i = 0; i < 25 + 70 * weight; i++)
        {
            float late = random.NextFloat() * random.NextFloat(),
                size = random.NextFloat();
            var modes = Mode.Metal(
                Numbers.Lerp(1300f, 190f - 70f * weight, MathF.Sqrt(size)),
                9,
                0.02f + 0.05f * size,
                seed * 131 + i
            );
            var snap = Signal.Noise(0.09f, seed * 131 + i).Gain(Envelope.Fall(0.001f + 0.003f * size));
            float loudness = (0.25f + 0.75f * size * size) * (1f - 0.8f * late);
            sheet.Add(snap.Copy().Resonate(modes).Gain(0.09f).Add(snap, 0f, 0.5f), 0.55f * seconds * late, loudness);
        }

        return sheet;
    }

    /// <summary>A bar, a barrel or a sign.</summary>
    public static Signal Metal(float hertz, int seed) =>
        Signal
            .Noise(1.3f, seed)
            .Gain(Envelope.Fall(0.003f))
            .LowPass(6000f)
            .Resonate(Mode.Metal(hertz, 18, 1.1f, seed))
            .Gain(0.05f)
            .Add(Signal.Noise(0.1f, seed + 1).Gain(Envelope.Fall(0.004f)), 0f, 0.5f);

    /// <summary>A board that cracks and falls to bits.</summary>
    public static Signal Wood(int seed)
    {
        var wood = Signal.Silence(0.9f);
        var random = new SeededRandom(seed);
        for (int i = 0; i < 9; i++)
        {
            var crack = Signal
                .Noise(0.25f, seed * 31 + i)
                .Gain(Envelope.Fall(0.0025f))
                .Resonate(Mode.Wood(170f + 380f * random.NextFloat(), 9, 0.16f, seed + i));
            wood.Add(
                crack,
                i == 0 ? 0f : 0.55f * random.NextFloat() * random.NextFloat(),
                i == 0 ? 0.16f : 0.03f + 0.08f * random.NextFloat()
            );
        }
        return wood.Add(Signal.Noise(0.1f, seed).Gain(Envelope.Fall(0.006f)).BandPass(1300f, 0.6f), 0f, 0.8f);
    }

    /// <summary>Sheet dragged over gravel: it sticks, and lets go, and sticks.</summary>
    public static Signal Scrape(float seconds, int seed)
    {
        var force = Signal.Wander(5f, seed + 1);
        var rub = Signal.Noise(seconds, seed).Gain(Jerks(23f, seed)).Gain(time => 0.4f + force(time));
        return rub.Copy()
            .LowPass(3800f)
            .Resonate(Mode.Metal(410f, 22, 0.07f, seed))
            .Gain(0.07f)
            .Add(rub.BandPass(2300f, 0.8f), 0f, 0.8f)
            .Drive(1.5f);
    }

    /// <summary>A shock absorber and its links taking a blow.</summary>
    public static Signal Suspension(int seed) =>
        Signal
            .Sine(0.4f, Envelope.Slide(120f, 58f, 0.06f))
            .Gain(Envelope.Hit(0.002f, 0.06f))
            .Add(
                Signal
                    .Noise(0.4f, seed)
                    .Gain(Envelope.Fall(0.004f))
                    .LowPass(2200f)
                    .Resonate(Mode.Wood(210f, 8, 0.12f, seed)),
                0f,
                0.25f
            )
            .Add(Signal.Noise(0.12f, seed + 1).Gain(Envelope.Hit(0.03f, 0.03f)).HighPass(2500f), 0.02f, 0.08f) // oil through a valve
            .Drive(1.4f);

    /// <summary>
    /// Five tons come down: the ground gives, the tyres slap it, and the air in the chest goes along.
    /// </summary>
    public static Signal Landing(int seed) =>
        Signal
            .Sine(1.1f, Envelope.Slide(115f + 5f * seed, 52f, 0.12f))
            .Gain(Envelope.Hit(0.004f, 0.15f))
            .Add(Signal.Sine(1.1f, Envelope.Slide(240f, 112f, 0.09f)).Gain(Envelope.Hit(0.003f, 0.11f)), 0f, 1.3f)
            .Add(
                Signal
                    .Noise(1.1f, seed)
                    .LowPass(Envelope.Slide(1300f, 240f, 0.2f), 1.1f)
                    .Gain(Envelope.Hit(0.003f, 0.09f)),
                0f,
                3f
            ) // the slap
            .Add(Signal.Noise(1.1f, seed + 5).BandPass(750f, 0.5f).Gain(Envelope.Hit(0.05f, 0.17f)), 0.03f, 0.6f) // dirt that flies
            .Drive(1.6f)
            .Fade(0f, 0.25f);

    /// <summary>
    /// Five tons come down on their roof: it folds, the frame behind it gives way too, and what was loose rains down.
    /// </summary>
    public static Signal Fall(int seed) =>
        Crash(1f, seed * 17)
            .Extend(0.6f)
            .Add(Landing(seed), 0f, 1.2f)
            .Add(Crash(0.8f, seed * 17 + 5), 0.13f, 0.8f)
            .Add(Crash(0.5f, seed * 17 + 9), 0.3f, 0.6f)
            .Add(Pieces(1.5f, 50, seed * 17, 1700f), 0.25f, 0.6f)
            .Drive(2f)
            .Fade(0f, 0.4f);

    /// <summary>
    /// The rattle of what hangs on a body, and goes on shaking after a landing: panels, pins, chains and the loose
    /// tools behind the seat.
    /// </summary>
    public static Signal Rattle(int seed)
    {
        var random = new SeededRandom(seed * 37);
        var body = Signal.Silence(1.2f);
        for (int part = 0; part < 7; part++)
        {
            float hertz = random.Next(180f, 900f),
                beat = random.Next(0.045f, 0.1f),
                level = random.Next(0.3f, 1f);
            // Each part bounces on its mount, ever faster and softer.
            for (
                float at = random.Next(0.05f, 0.11f), left = level;
                left > 0.04f && at < 1f;
                at += beat, beat *= 0.93f, left *= 0.72f
            )
                body.Add(
                    Signal
                        .Noise(0.16f, seed * 61 + part)
                        .Gain(Envelope.Fall(0.0012f))
                        .Resonate(Mode.Metal(hertz, 7, 0.06f, seed * 61 + part))
                        .Gain(0.25f)
                        .Fade(0f, 0.03f),
                    at,
                    left * random.Next(0.7f, 1f)
                );
        }
        return body.HighPass(140f).Drive(1.2f).Fade(0f, 0.15f);
    }

    // Sheet gives way in jerks.
    private static Func<float, float> Jerks(float hertz, int seed)
    {
        var grip = Signal.Wander(hertz, seed);
        return time => MathF.Pow(grip(time), 3f) * 2f;
    }

    /// <summary>Bits that come down after a blow.</summary>
    public static Signal Pieces(float seconds, int count, int seed, float hertz)
    {
        var random = new SeededRandom(seed);
        var pieces = Signal.Silence(seconds);
        for (int i = 0; i < count; i++)
        {
            float height = hertz * (0.6f + 2.4f * random.NextFloat());
            var piece = Signal
                .Noise(0.15f, seed + i)
                .Gain(Envelope.Fall(0.0015f))
                .Resonate(Mode.Metal(height, 5, 0.09f, seed + i));
            pieces.Add(piece, seconds * 0.8f * random.NextFloat() * random.NextFloat(), 0.25f * random.NextFloat());
        }
        return pieces;
    }
}
