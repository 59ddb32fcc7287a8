using System;
using System.Linq;

namespace FOZ.Content.Sounds;

/// <summary>
/// The sounds of the display during a run. All of them lie above the engine in pitch, so that they are heard without
/// being loud.
/// </summary>
public static class ScoreSounds
{
    private const float Root = 587.3f; // hertz

    // Semitones above the root for each step of the multiplier. Rows of gates go on beyond the fifth, on a second
    // ladder.
    private static readonly int[] ladder = [0, 3, 5, 7, 12, 7, 10, 12, 15, 19];

    /// <summary>The number of steps that have a sound of their own.</summary>
    public static int TrickSteps => ladder.Length;

    /// <summary>A struck plate that rings higher with each step of the multiplier.</summary>
    public static Signal Trick(int multiplier)
    {
        float hertz = Note(ladder[multiplier - 1]);
        return Clicks
            .Tap(0.6f, hertz * 2f, 0.04f, multiplier)
            .Add(Clicks.Bell(0.6f, hertz), 0f, 0.5f)
            .Add(Clicks.Bell(0.5f, hertz * 1.5f), 0.06f, 0.45f)
            .Add(Clicks.Thud(0.3f, 140f), 0f, 0.5f)
            .Fade(0f, 0.1f);
    }

    /// <summary>Something heavy comes home, and a chord runs up from it.</summary>
    public static Signal Banked() =>
        Run(Clicks.Thud(1.4f, 80f).Gain(1.6f).Add(Clicks.Tap(0.5f, 480f, 0.12f, 3), 0f, 1.2f), 0.055f, 0, 7, 12, 16, 19)
            .Reverb(0.9f, 0.2f)
            .Fade(0f, 0.3f);

    /// <summary>An engine that dies, and its pieces.</summary>
    public static Signal Lost() =>
        Signal
            .Saw(0.9f, Envelope.Slide(330f, 62f, 0.6f))
            .Add(Signal.Saw(0.9f, Envelope.Slide(349f, 66f, 0.6f)))
            .LowPass(Envelope.Slide(3200f, 400f, 0.6f))
            .Gain(Envelope.Hold(0.005f, 0.6f, 0.25f))
            .Drive(1.8f)
            .Add(Knocks.Pieces(0.7f, 18, 4, 1900f), 0.05f, 0.6f)
            .Fade(0f, 0.1f);

    public static Signal BonusTime() =>
        Run(
                Signal
                    .Silence(1.6f)
                    .Add(Horns.Trumpets(0.24f, 294f, 370f, 440f), 0f, 0.7f)
                    .Add(Horns.Trumpets(1f, 392f, 494f, 587f), 0.22f, 0.8f),
                0.07f,
                5,
                9,
                12,
                17
            )
            .Fade(0f, 0.3f);

    /// <summary>
    /// Begins 4.25 seconds before the end of a run: a lamp for each second, and a higher one at the end.
    /// </summary>
    public static Signal LastSeconds() =>
        Enumerable
            .Range(0, 4)
            .Aggregate(Signal.Silence(5f), (sound, second) => sound.Add(Horns.Lamp(660f, 0.25f), 0.25f + second))
            .Add(Horns.Lamp(990f, 0.7f), 4.25f);

    /// <summary>A heavy cup is put down, and rings.</summary>
    public static Signal Trophy() =>
        Clicks
            .Thud(1.8f, 70f)
            .Gain(1.8f)
            .Add(Knocks.Metal(392f, 9), 0f, 0.7f)
            .Add(Clicks.Bell(1.7f, 784f), 0f, 0.3f)
            .Fade(0f, 0.4f);

    /// <summary>The boards of a crate give way.</summary>
    public static Signal CrateBurst(int seed) =>
        Clicks
            .Thud(1.1f, 95f)
            .Gain(1.2f)
            .Add(Knocks.Wood(seed * 29), 0f, 1.2f)
            .Add(Knocks.Pieces(0.9f, 22, seed, 1300f), 0.06f, 0.5f)
            .Fade(0f, 0.2f);

    public static Signal Prize() => Run(Signal.Silence(1.4f), 0.08f, 0, 4, 7, 12).Reverb(0.9f, 0.2f).Fade(0f, 0.3f);

    /// <summary>The sound of a prize with a fanfare, and an octave further up.</summary>
    public static Signal GreatPrize() =>
        Run(
                Signal
                    .Silence(2.2f)
                    .Add(Horns.Trumpets(0.22f, 220f, 294f), 0f, 0.5f)
                    .Add(Horns.Trumpets(1.2f, 294f, 370f, 440f), 0.24f, 0.6f),
                0.08f,
                0,
                4,
                7,
                12,
                16,
                19,
                24
            )
            .Reverb(1.1f, 0.2f)
            .Fade(0f, 0.5f);

    public static Signal Shutter() =>
        Clicks.Tap(0.3f, 2400f, 0.012f, 2).Add(Clicks.Tap(0.2f, 1500f, 0.02f, 6), 0.07f, 0.8f);

    private static float Note(int semitones) => Root * MathF.Pow(2f, semitones / 12f);

    private static Signal Run(Signal under, float pace, params int[] notes)
    {
        for (int i = 0; i < notes.Length; i++)
            under.Add(Clicks.Bell(1f, Note(notes[i])), 0.02f + i * pace, 0.32f);
        return under;
    }
}
