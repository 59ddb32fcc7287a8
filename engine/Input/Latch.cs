using System;

namespace EngineLayer;

/// <summary>
/// One key, button or side of a stick as a clock sees it. What is pressed and let go between two ticks is still shown
/// for one tick, and a second press is never swallowed by the first.
/// </summary>
internal struct Latch
{
    private float current,
        peak;
    private int changes; // between pressed and free, that no tick has shown yet
    private bool down;

    /// <summary>The value that this clock sees.</summary>
    public float Value { get; private set; }
    public bool WasDown { get; private set; }
    public readonly bool IsDown => down;

    public void Set(float value)
    {
        if (value != 0f != (current != 0f))
            changes++;
        current = value;
        if (MathF.Abs(value) > MathF.Abs(peak))
            peak = value;
    }

    public void Advance()
    {
        WasDown = down;
        if (changes > 2)
            changes = 2 - (changes & 1); // never more than a tick behind the player
        if (changes > 0)
        {
            down = !down;
            changes--;
        }
        Value =
            !down ? 0f
            : current != 0f ? current
            : peak;
        if (changes == 0)
            peak = current;
    }
}
