using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// A drawing of the world that nobody sees, and that makes what this and coming pictures need. It may take several frames, and knows then
/// how far it has come.
/// </summary>
internal sealed class Rehearsal
{
    private const double LongestPart = 0.2; // seconds

    private readonly HashSet<(ShaderProgram, Material)> drawn = [];
    private double began, end;
    private float seconds;
    private bool hasNew;

    /// <summary>0 to 1.</summary>
    public float Done { get; private set; }

    /// <summary>Reflections wait for this: they would need the shaders of all that they show at once.</summary>
    public bool HasShownAll { get; set; }

    /// <summary>Never before something new has been drawn, so that it comes to an end on any machine.</summary>
    public bool IsTimeUp => hasNew && Clock.MachineTime > end;

    /// <param name="seconds">For this frame.</param>
    public void Begin(float seconds) => (this.seconds, began, Done) = (seconds, Clock.MachineTime, 1f);

    /// <summary>The light is ready. Where that takes long, a longer part is well spent before it has to be made ready once more.</summary>
    public void BeginPart()
    {
        double now = Clock.MachineTime;
        (end, hasNew) = (now + Math.Max(seconds, Math.Min(now - began, LongestPart)), false);
    }

    public bool IsNew(ShaderProgram program, Material material) => drawn.Add((program, material)) && (hasNew = true);

    /// <returns>False, for whoever stops with it.</returns>
    public bool Stop(float done)
    {
        Done = done;
        return false;
    }
}
