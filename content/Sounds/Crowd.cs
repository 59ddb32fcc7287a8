/*
 * Mixes many short voices or claps into one signal, person by person. A voice is a sawtooth sent
 * through two band filters, which stand for the two tones of a vowel; Roar and Cheer get theirs
 * from Shout, while Murmur and Groan shape their own. Every public method starts its own random
 * numbers from the seed and draws them in a fixed order, so one more draw changes all that comes
 * after it.
 */
using System;
using EngineLayer;

namespace FOZ.Content.Sounds;

/// <summary>Many people at once: each one has a throat, a mouth and a mind.</summary>
public static class Crowd
{
    // The two lowest tones of a mouth saying: a, o, e, u, ä.
    private static readonly (float First, float Second)[] vowels =
    [
        (760f, 1250f),
        (480f, 850f),
        (520f, 1900f),
        (330f, 750f),
        (680f, 1650f),
    ];

    /// <summary>People talking, none of whom can be understood.</summary>
    public static Signal Murmur(float seconds, int people, int seed)
    {
        var random = new SeededRandom(seed);
        var crowd = Signal.Silence(seconds);
        for (int person = 0; person < people; person++)
        {
            // Each person keeps to one of two ranges of pitch, low or high, with even chances.
            float pitch = random.Next(0, 2) == 0 ? random.Next(95f, 140f) : random.Next(170f, 250f);
            // Starting up to half a second early puts people in the middle of their talk when the
            // sound begins. The next syllable may start before the last one ends, as the gaps go
            // down to 0.11 seconds and the lengths up to 0.24.
            for (float at = -random.Next(0f, 0.5f); at < seconds; at += random.Next(0.11f, 0.3f))
            {
                if (random.NextFloat() < 0.2f)
                    at += random.Next(0.3f, 1.4f); // listening
                var (first, second) = vowels[random.Next(0, vowels.Length)];
                float length = random.Next(0.1f, 0.24f),
                    from = pitch * random.Next(0.9f, 1.25f);
                var throat = Signal
                    .Saw(length, Envelope.Slide(from, from * 0.88f, length))
                    .Gain(Envelope.Hold(0.03f, length, 0.07f));
                // The copy is filtered for the first tone and the throat itself for the second, so
                // that both filters start from the bare sawtooth. The early start is moved to 0
                // here. The result is dropped, so this relies on Add mixing into the crowd itself.
                crowd.Add(
                    throat.Copy().BandPass(first, 5f).Add(throat.BandPass(second, 8f), 0f, 0.5f),
                    MathF.Max(0f, at),
                    random.Next(0.2f, 1f)
                );
            }
        }
        return crowd;
    }

    /// <summary>
    /// A full stand on its feet, for as long as it takes. Everybody shouts on, and takes a breath now and then.
    /// </summary>
    public static Signal Roar(float seconds, int people, int seed)
    {
        var random = new SeededRandom(seed);
        Func<float, float> wave = Signal.Wander(0.7f, seed); // it goes round the stands
        // The second noise takes the next seed, so that the two bands don't carry the same noise.
        var crowd = Signal
            .Noise(seconds, seed)
            .BandPass(900f, 0.7f)
            .Add(Signal.Noise(seconds, seed + 1).BandPass(420f, 1f), 0f, 0.6f)
            .Gain(time => 1.6f + 1.6f * wave(time));
        for (int person = 0; person < people; person++)
        {
            float voice = random.Next(0, 2) == 0 ? random.Next(170f, 320f) : random.Next(300f, 520f);
            for (float at = random.Next(0f, 2f); at < seconds; at += random.Next(0.3f, 2.5f))
            {
                float length = random.Next(0.5f, 1.6f);
                crowd.Add(Shout(length, voice * random.Next(0.9f, 1.15f), random), at, random.Next(0.1f, 0.5f));
                // The length is added here and the breath in the loop's step, so nobody shouts
                // over himself: a shout at 1 second that lasts 1.2, with a breath of 0.5, is
                // followed by one at 2.7.
                at += length;
            }
        }
        return crowd;
    }

    /// <summary>A near miss: everybody lets out their breath, and the tone sinks.</summary>
    public static Signal Groan(float seconds, int people, int seed)
    {
        var random = new SeededRandom(seed);
        var crowd = Signal
            .Noise(seconds, seed)
            .BandPass(Envelope.Slide(700f, 350f, seconds), 1f)
            .Gain(Envelope.Hit(0.12f, seconds * 0.3f));
        for (int person = 0; person < people; person++)
        {
            // The range is in order only if the groan lasts more than 1.125 seconds (0.9 / 0.8).
            // At 3 seconds, voices last from 0.9 to 2.4.
            float length = random.Next(0.9f, seconds * 0.8f),
                from = random.Next(0, 2) == 0 ? random.Next(130f, 210f) : random.Next(220f, 360f);
            var throat = Signal
                .Saw(length, Envelope.Slide(from * 1.15f, from * 0.7f, length))
                .Gain(Envelope.Hold(0.08f, length, length * 0.6f));
            // All start within a quarter of a second, so that it sounds like one reaction. The
            // tones are fixed near an "o" instead of being drawn from the vowels.
            crowd.Add(
                throat.Copy().BandPass(480f, 3f).Add(throat.BandPass(850f, 4f), 0f, 0.6f),
                random.Next(0f, 0.25f),
                random.Next(0.1f, 0.5f)
            );
        }
        return crowd;
    }

    /// <summary>Everybody shouts: they start one by one, and run out of breath.</summary>
    /// <param name="breath">The loudness of all the people who can't be made out.</param>
    public static Signal Cheer(float seconds, int people, int seed, float breath = 0.8f)
    {
        var random = new SeededRandom(seed);
        // The breath scales only this noise, as the voices and whistles are mixed in later.
        var crowd = Signal
            .Noise(seconds, seed)
            .BandPass(1100f, 0.8f)
            .Gain(Envelope.Hit(0.5f, seconds * 0.35f))
            .Gain(breath);
        for (int person = 0; person < people; person++)
        {
            // The product of two draws makes early starts more likely than late ones. No voice
            // outlasts the cheer: with 2 seconds and a start at 0.5, a draw of 1.6 is cut to 1.5.
            float at = random.Next(0f, 0.7f) * random.Next(0.2f, 1f),
                length = MathF.Min(seconds - at, random.Next(0.7f, seconds * 0.8f));
            float pitch = random.Next(0, 2) == 0 ? random.Next(190f, 330f) : random.Next(320f, 560f);
            crowd.Add(Shout(length, pitch, random), at, random.Next(0.1f, 0.5f));
        }
        // One whistler for every twelve people, rounded down: 40 people give 3, and fewer than 12
        // give none.
        for (int whistler = 0; whistler < people / 12; whistler++)
        {
            float pitch = random.Next(1700f, 2500f),
                at = random.Next(0.2f, seconds * 0.5f);
            // The whistle swoops up to 1.35 times its pitch at about 0.31 seconds, sinks a little,
            // and holds at about 1.28 from 0.44 seconds on, where the limit of 2.2 stops the sine.
            crowd.Add(
                Signal
                    .Sine(0.7f, time => pitch * (1f + 0.35f * MathF.Sin(MathF.Min(time * 5f, 2.2f))))
                    .Gain(Envelope.Hold(0.05f, 0.7f, 0.2f)),
                at,
                0.35f
            );
        }
        return crowd;
    }

    /// <summary>One throat, wide open.</summary>
    private static Signal Shout(float seconds, float pitch, SeededRandom random)
    {
        // Only the first two vowels, "a" and "o", are shouted, so new ones belong behind them.
        // Both draws come from the caller's random numbers and so shift those of the next voices.
        var (first, second) = vowels[random.Next(0, 2)];
        float shake = random.Next(4f, 7f);
        // The pitch climbs by a fifth in the first quarter second, while it sinks by a quarter
        // over the whole shout, with a small tremble on top. At 300 hertz and 1 second it reaches
        // about 341 at 0.25 seconds and ends near 285, the tremble left aside.
        var throat = Signal
            .Saw(seconds, time =>
                pitch
                * (
                    1f
                    + 0.2f * MathF.Min(1f, time * 4f)
                    - 0.25f * time / seconds
                    + 0.02f * MathF.Sin(shake * time * MathF.Tau)
                )
            )
            .Gain(Envelope.Hold(0.08f, seconds, seconds * 0.5f));
        return throat.Copy().BandPass(first * 1.1f, 3f).Add(throat.BandPass(second * 1.1f, 4f), 0f, 0.8f);
    }

    /// <summary>Hands, each pair in its own beat.</summary>
    public static Signal Applause(float seconds, int people, int seed, bool fades = true)
    {
        var random = new SeededRandom(seed);
        var crowd = Signal.Silence(seconds);
        for (int person = 0; person < people; person++)
        {
            float beat = random.Next(0.17f, 0.3f),
                level = random.Next(0.15f, 1f);
            // Each person's clap is made once and mixed in again at every beat, so only its
            // loudness and timing vary.
            var clap = Signal
                .Noise(0.045f, seed + person)
                .Gain(Envelope.Fall(0.007f))
                .BandPass(random.Next(700f, 2300f), 1.4f);
            // If the applause fades, people stop one by one between half and 95 percent of its
            // length, and also start more spread out. Otherwise all go on to the end.
            float until = fades ? seconds * random.Next(0.5f, 0.95f) : seconds;
            // Each gap strays by up to 8 percent, so a beat of 0.2 seconds gives gaps from 0.184
            // to 0.216.
            for (float at = random.Next(0f, fades ? 0.8f : 0.3f); at < until; at += beat * random.Next(0.92f, 1.08f))
                crowd.Add(clap, at, level * random.Next(0.7f, 1f));
        }
        return crowd;
    }
}
