using System;
using System.Collections.Generic;
using System.Globalization;
using System.Linq;
using EngineLayer;

namespace FOZ.Content.Sounds.Music;

/// <summary>
/// Turns written bars into moments. A bar has four beats and sixteen steps. Nobody plays quite on time or always
/// equally loud, so this doesn't either.
/// </summary>
/// <param name="swing">How late every second step comes, as a share of a step; 0.33 is a shuffle.</param>
public sealed class Score(float beatsPerMinute, float swing, int bars, int seed)
{
    public const int Steps = 16;

    private static readonly Dictionary<char, int> degrees = new()
    {
        ['C'] = 0,
        ['D'] = 2,
        ['E'] = 4,
        ['F'] = 5,
        ['G'] = 7,
        ['A'] = 9,
        ['B'] = 11,
    };

    private readonly SeededRandom random = new(seed);

    public float StepSeconds { get; } = 15f / beatsPerMinute;

    /// <summary>The length of the piece, with some room for the last chord.</summary>
    public float Seconds => TimeOf(bars, 0) + 2f;

    public float TimeOf(int bar, int step) => (bar * Steps + step + (step % 2 == 1 ? swing : 0f)) * StepSeconds;

    /// <summary>
    /// Hits of a drum, a sign for each step: X hard, x usual, - light, anything else is a rest. A short pattern
    /// repeats.
    /// </summary>
    public IEnumerable<(float Time, float Force)> Hits(int bar, int count, string pattern)
    {
        for (int step = 0; step < count * Steps; step++)
        {
            float force = pattern[step % pattern.Length] switch
            {
                'X' => 1f,
                'x' => 0.72f,
                '-' => 0.3f,
                _ => 0f,
            };
            if (force > 0f)
                yield return (
                    TimeOf(bar + step / Steps, step % Steps) + Late(0.003f),
                    force * (0.92f + 0.16f * random.NextFloat())
                );
        }
    }

    /// <summary>
    /// Notes as text, each followed by its length in steps if that isn't one: "E2*:2 E2' .:3 /Bb3:4". A star makes a
    /// chord of it, an apostrophe damps it, a stroke before it slides up into it, and a point is a rest.
    /// </summary>
    /// <param name="raise">The semitones by which the notes are raised.</param>
    public IEnumerable<Note> Notes(int bar, string text, int raise = 0)
    {
        int step = 0;
        foreach (var (word, length) in Words(text))
        {
            if (word != ".")
            {
                string name = word.Trim('/', '*', '\'');
                int key =
                    degrees[name[0]]
                    + (
                        name[1] == 'b' ? -1
                        : name[1] == '#' ? 1
                        : 0
                    )
                    + 12 * (name[^1] - '0')
                    + raise;
                yield return new Note(
                    TimeOf(bar + step / Steps, step % Steps) + Late(0.004f),
                    length * StepSeconds,
                    16.3516f * MathF.Pow(2f, key / 12f),
                    (step % 4 == 0 ? 1f : 0.88f) - 0.08f * random.NextFloat(),
                    word.Contains('*'),
                    word.Contains('\''),
                    word.StartsWith('/')
                );
            }
            step += length;
        }
    }

    public static int BarsIn(string text)
    {
        int steps = Words(text).Sum(word => word.Length);
        return steps % Steps == 0
            ? steps / Steps
            : throw new ArgumentException($"\"{text}\" has {steps} steps, not whole bars.", nameof(text));
    }

    private static IEnumerable<(string Word, int Length)> Words(string text) =>
        text.Split(' ', StringSplitOptions.RemoveEmptyEntries)
            .Select(word => word.Split(':'))
            .Select(parts => (parts[0], parts.Length > 1 ? int.Parse(parts[1], CultureInfo.InvariantCulture) : 1));

    private float Late(float most) => most * random.NextFloat();
}
