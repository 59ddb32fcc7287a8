/*
 * Plays a score onto one track per instrument and mixes the tracks to a stereo pair. Each playing
 * method lets the score turn written bars into timed hits or notes and adds a signal for each to
 * its track; the pitched ones share Repeat for this. Effects may be run over a whole track once
 * its notes are in. Mix comes last, because it takes the tracks as they are then.
 */
using System;
using System.Collections.Generic;
using EngineLayer;

namespace FOZ.Content.Sounds.Music;

/// <summary>Musicians who read from one score, each onto a track of their own. The mix comes last.</summary>
public sealed class Band(Score score)
{
    private readonly Signal drumsLeft = Signal.Silence(score.Seconds),
        drumsRight = Signal.Silence(score.Seconds);
    /// <summary>
    /// The key holds what shapes a strum. Time and force are left out because they only matter when
    /// the strum is added to a track.
    /// </summary>
    private readonly Dictionary<(float, float, bool, bool, int), Signal> plucked = [];
    private int takes;

    /// <summary>Two guitars play the same, one at each side.</summary>
    public Signal GuitarLeft { get; } = Signal.Silence(score.Seconds);
    public Signal GuitarRight { get; } = Signal.Silence(score.Seconds);
    public Signal Bass { get; } = Signal.Silence(score.Seconds);
    public Signal Lead { get; } = Signal.Silence(score.Seconds);
    public Signal Organ { get; } = Signal.Silence(score.Seconds);

    public void Beat(int bar, int count, Drum drum, string pattern)
    {
        foreach (var (time, force) in score.Hits(bar, count, pattern))
        {
            // Both sides share one take, so Next is called once a hit. Side only weakens the far
            // channel: 0.35 gives 0.65 left and 1 right.
            var hit = drum.Next();
            drumsLeft.Add(hit, time, force * drum.Level * MathF.Min(1f, 1f - drum.Side));
            drumsRight.Add(hit, time, force * drum.Level * MathF.Min(1f, 1f + drum.Side));
        }
    }

    /// <param name="times">How often the text is played.</param>
    public void Guitars(int bar, string text, int times = 1, int raise = 0) => Repeat(bar, text, times, raise, note =>
        {
            // The left alternates between takes 1 and 0, the right between 3 and 2, so the two
            // sides never share a strum.
            int take = ++takes % 2;
            GuitarLeft.Add(Strum(note, take), note.Time, note.Force);
            GuitarRight.Add(Strum(note, take + 2), note.Time + 0.009f, note.Force); // nobody is ever quite together
        });

    public void Basses(int bar, string text, int times = 1, int raise = 0) =>
        Repeat(bar, text, times, raise, note =>
            Bass.Add(
                Signal
                    .Pluck(note.Length + 0.05f, note.Hertz, 3.5f, 0.35f, 7)
                    .Add(Signal.Sine(note.Length + 0.05f, note.Hertz), 0f, 0.35f)
                    .Fade(0.002f, 0.05f),
                note.Time,
                note.Force
            )
        );

    /// <summary>A guitar string that sings on, with vibrato when there is time.</summary>
    public void Leads(int bar, string text, int times = 1, int raise = 0) => Repeat(bar, text, times, raise, note =>
        {
            // The pitch starts at this share of the note and closes in on it: from 0.89 it reaches
            // about 0.96 after 0.035 s. Vibrato sets in at 0.18 s and is full at 0.43 s, so short
            // notes stay straight.
            float from = note.Slides ? 0.89f : 0.995f;
            float HertzAt(float time) =>
                note.Hertz
                * (1f - (1f - from) * MathF.Exp(-time / 0.035f))
                * (1f + 0.007f * Numbers.Clamp01((time - 0.18f) * 4f) * MathF.Sin(time * 34f));
            Lead.Add(
                Signal
                    .Saw(note.Length + 0.04f, HertzAt)
                    .Add(Signal.Pulse(note.Length + 0.04f, time => HertzAt(time) * 1.003f, 0.3f), 0f, 0.5f)
                    .LowPass(time => 1300f + 3200f * MathF.Exp(-time / 0.3f))
                    .Gain(time => 0.6f + 0.4f * MathF.Exp(-time / 0.25f))
                    .Fade(0.006f, 0.04f),
                note.Time,
                note.Force * 0.5f
            );
        });

    /// <summary>An organ with drawbars and a turning loudspeaker. Chords are open: neither major nor minor.</summary>
    public void Organs(int bar, string text, int times = 1, int raise = 0) => Repeat(bar, text, times, raise, note =>
        {
            // A chord has four pitches of five sines each, so 20 in all. The inner bar multiplies
            // the pitch and hides the method's bar number.
            foreach (float interval in note.IsChord ? (float[])[1f, 1.4983f, 2f, 2.9966f] : [1f])
            foreach (
                var (bar, level) in ((float, float)[])[(0.5f, 0.5f), (1f, 1f), (1.5f, 0.5f), (2f, 0.6f), (4f, 0.25f)]
            )
                Organ.Add(
                    Signal.Sine(note.Length, note.Hertz * interval * bar).Fade(0.006f, 0.03f),
                    note.Time,
                    level * 0.12f * note.Force
                );
        });

    /// <summary>Mixes all tracks, each at its place between left and right.</summary>
    public (Signal Left, Signal Right) Mix(
        float drums = 1f,
        float guitars = 0.4f,
        float bass = 0.5f,
        float lead = 0.35f,
        float organ = 0.35f
    )
    {
        // Gain changes the signal it is called on, so each side needs its own copy. The sways are
        // opposite: one side peaks while the other dips.
        Signal leftOrgan = Organ.Copy().Gain(time => 0.8f + 0.2f * MathF.Sin(time * 41f)),
            rightOrgan = Organ.Copy().Gain(time => 0.8f - 0.2f * MathF.Sin(time * 41f));
        return (
            Side(drumsLeft, GuitarLeft, GuitarRight, leftOrgan, 0),
            Side(drumsRight, GuitarRight, GuitarLeft, rightOrgan, 23)
        );

        Signal Side(Signal kit, Signal near, Signal far, Signal keys, int spread)
        {
            var room = Signal
                .Silence(score.Seconds)
                .Add(kit, 0f, 0.12f * drums)
                .Add(Lead, 0f, 0.3f * lead)
                .Add(near, 0f, 0.1f * guitars)
                .Reverb(1.3f, 1f, spread);
            // Order matters: Duck acts on what is summed so far, which is room, guitars, bass and
            // organ. Lead and drums are added after it and so escape it.
            return room.Add(near, 0f, guitars)
                .Add(far, 0f, guitars * 0.15f)
                .Add(Bass, 0f, bass)
                .Add(keys, 0f, organ)
                .Duck(kit, 0.45f)
                .Add(Lead, 0f, lead)
                .Add(kit, 0f, drums);
        }
    }

    private void Repeat(int bar, string text, int times, int raise, Action<Note> play)
    {
        // BarsIn throws unless the text fills whole bars. Two bars played four times from bar 8
        // start at 8, 10, 12 and 14, and each reading of the score draws new small delays.
        int bars = Score.BarsIn(text);
        for (int i = 0; i < times; i++)
            foreach (var note in score.Notes(bar + i * bars, text, raise))
                play(note);
    }

    /// <summary>One string, or root, fifth and octave together.</summary>
    private Signal Strum(Note note, int take)
    {
        var key = (note.Hertz, note.Length, note.IsChord, note.IsDamped, take);
        if (plucked.TryGetValue(key, out var strum))
            return strum;
        float ring = note.IsDamped ? 0.16f : 4f,
            brightness = note.IsDamped ? 0.35f : 0.75f,
            seconds = note.Length + 0.03f;
        strum = Signal.Silence(seconds);
        float[] strings = note.IsChord ? [1f, 1.4983f, 2f] : [1f];
        // Takes 0 to 3 are detuned by -0.18, -0.06, 0.06 and 0.18 percent, which puts the left
        // guitar a little below the right. The strings start 4 ms apart, like a stroke across
        // them.
        for (int i = 0; i < strings.Length; i++)
            strum.Add(
                Signal.Pluck(
                    seconds,
                    note.Hertz * strings[i] * (1f + 0.0012f * (take - 1.5f)),
                    ring,
                    brightness,
                    take * 10 + i
                ),
                i * 0.004f,
                0.7f
            );
        // The stored signal itself is handed out, so callers must only read it.
        return plucked[key] = strum.Fade(0.001f, 0.025f);
    }
}
