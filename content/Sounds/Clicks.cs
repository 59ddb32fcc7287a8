using System;

namespace FOZ.Content.Sounds;

/// <summary>The sounds of the screens: tools on steel, short and dry.</summary>
public static class Clicks
{
    /// <summary>A socket that goes home.</summary>
    public static Signal Press() =>
        Tap(0.35f, 1350f, 0.06f, 1).Add(Tap(0.3f, 620f, 0.05f, 2), 0.018f, 0.9f).Add(Thud(0.25f, 190f), 0.015f, 0.5f);

    /// <summary>A socket that comes off.</summary>
    public static Signal Back() =>
        Tap(0.35f, 640f, 0.05f, 3).Add(Tap(0.3f, 880f, 0.04f, 4), 0.035f, 0.5f).Add(Thud(0.25f, 130f), 0f, 0.5f);

    /// <summary>One tooth of a ratchet; heard often, so small.</summary>
    public static Signal Focus(int seed) => Tap(0.12f, 2100f + 130f * seed, 0.018f, 5 + seed).Fade(0f, 0.02f);

    /// <summary>A bolt that won't turn.</summary>
    public static Signal Error() => Signal.Silence(0.5f).Add(Refusal(), 0f).Add(Refusal(), 0.12f, 0.9f);

    /// <summary>An old till: the lever, the bell, the coins.</summary>
    public static Signal Buy() =>
        Press()
            .Extend(1f)
            .Add(Bell(1.2f, 1976f), 0.07f, 0.55f)
            .Add(Bell(1.1f, 2637f), 0.14f, 0.5f)
            .Add(Knocks.Pieces(0.5f, 16, 8, 2600f), 0.18f, 0.7f)
            .Fade(0f, 0.2f);

    /// <summary>
    /// The wheels of a counter, clicking for as long as the longest count takes. The caller stops them.
    /// </summary>
    public static Signal Ticker()
    {
        const float seconds = 4f,
            between = 0.055f;
        var ticks = Signal.Silence(seconds);
        for (int i = 0; i * between < seconds - 0.1f; i++)
            ticks = ticks.Add(
                Tap(0.08f, 2500f + i % 3 * 170f, 0.012f, 20 + i % 7),
                i * between,
                i % 2 == 0 ? 1f : 0.7f
            );
        return ticks;
    }

    /// <summary>The impact wrench runs up, holds, and the part is on.</summary>
    public static Signal Upgrade()
    {
        var wrench = Signal
            .Saw(0.42f, Envelope.Slide(90f, 340f, 0.3f))
            .Add(Signal.Noise(0.42f, 6), 0f, 0.5f)
            .BandPass(Envelope.Slide(600f, 2300f, 0.3f), 1.5f)
            .Gain(time => 0.65f + 0.35f * MathF.Sin(time * MathF.Tau * 31f))
            .Gain(Envelope.Hold(0.02f, 0.42f, 0.05f));
        return wrench
            .Extend(1.1f)
            .Add(Tap(0.5f, 520f, 0.16f, 7), 0.42f, 1.6f)
            .Add(Thud(0.4f, 110f), 0.42f, 1.1f)
            .Add(Bell(0.9f, 784f), 0.47f, 0.3f)
            .Add(Bell(0.9f, 1175f), 0.55f, 0.3f)
            .Fade(0f, 0.2f);
    }

    internal static Signal Tap(float seconds, float hertz, float ring, int seed) =>
        Signal
            .Noise(seconds, seed)
            .Gain(Envelope.Fall(0.0008f))
            .Resonate(Mode.Metal(hertz, 11, ring, seed))
            .Gain(0.4f)
            .Fade(0f, seconds * 0.3f);

    internal static Signal Thud(float seconds, float hertz) =>
        Signal.Sine(seconds, Envelope.Slide(hertz * 1.6f, hertz, 0.02f)).Gain(Envelope.Hit(0.001f, 0.022f));

    internal static Signal Bell(float seconds, float hertz) =>
        Signal
            .Sine(seconds, hertz)
            .Add(Signal.Sine(seconds, hertz * 2.76f), 0f, 0.4f)
            .Add(Signal.Sine(seconds, hertz * 5.4f).Gain(Envelope.Fall(0.04f)), 0f, 0.3f)
            .Gain(Envelope.Hit(0.001f, seconds * 0.2f))
            .Fade(0f, 0.1f);

    private static Signal Refusal() =>
        Signal
            .Pulse(0.16f, _ => 98f, 0.3f)
            .LowPass(900f, 1.5f)
            .Gain(Envelope.Hold(0.004f, 0.11f, 0.04f))
            .Add(Tap(0.16f, 330f, 0.05f, 9), 0f, 0.8f)
            .Fade(0f, 0.03f);
}
