using System;
using System.Linq;

namespace FOZ.Content.Sounds;

/// <summary>Everything that calls people: horns, sirens and lamps.</summary>
public static class Horns
{
    // Every kind of run starts this sound 1.6 seconds before its green light. Players who go with the horn must not be
    // early, hence the rest.
    private const float UntilGreen = 1.64f;

    /// <summary>Silence while the lamps tick, then the horn that starts the run.</summary>
    public static Signal Start() =>
        Signal.Silence(UntilGreen + 1.3f).Add(Trumpets(1.3f, 185f, 277f, 370f, 554f), UntilGreen);

    /// <summary>Trumpets that share one bottle of air. They start a little flat, until the air is up.</summary>
    public static Signal Trumpets(float seconds, params float[] hertz)
    {
        var horn = Signal.Silence(seconds);
        foreach (float tone in hertz)
        {
            var reed = Signal.Pulse(
                seconds,
                time => tone * (1f - 0.045f * MathF.Exp(-time * 28f)) * (1f + 0.0015f * MathF.Sin(time * 37f + tone)),
                0.28f
            );
            horn.Add(reed.LowPass(4200f).Color(tone * 3f, 2.5f, 1.1f), 0f, 0.5f);
        }
        return horn.Gain(Envelope.Hold(0.025f, seconds - 0.15f, 0.07f))
            .HighPass(140f)
            .Drive(1.6f)
            .Reverb(0.7f, 0.18f)
            .Fade(0f, 0.06f);
    }

    /// <summary>A lamp of the countdown, with the clack of its relay.</summary>
    public static Signal Lamp(float hertz, float seconds) =>
        Signal
            .Pulse(seconds, _ => hertz, 0.5f)
            .LowPass(hertz * 5f)
            .Add(Signal.Sine(seconds, hertz * 0.5f), 0f, 0.6f)
            .Gain(Envelope.Hold(0.004f, seconds - 0.1f, 0.09f))
            .Add(Signal.Noise(0.05f, 3).Gain(Envelope.Fall(0.002f)).Resonate(Mode.Metal(900f, 7, 0.03f, 5)), 0f, 0.25f)
            .Reverb(0.9f, 0.15f)
            .Fade(0f, 0.05f);

    /// <summary>Three falling notes, for a run through the mud that doesn't reach the finish.</summary>
    public static Signal Bogged() =>
        new[] { (196f, 0f), (185f, 0.3f), (147f, 0.6f) }.Aggregate(Signal.Silence(1.7f), (horn, note) =>
            horn.Add(Trumpets(note.Item2 > 0.5f ? 0.95f : 0.36f, note.Item1, note.Item1 * 1.498f), note.Item2, 0.8f)
        );
}
