using System;
using System.Collections.Generic;

namespace EngineLayer;

/// <summary>
/// A drawing of the world that nobody sees, made to create what this picture and later ones need. It may take several
/// frames and keeps track of its progress.
/// </summary>
internal sealed class Rehearsal
{
    private const double LongestPart = 0.2; // seconds

    private readonly HashSet<(ShaderProgram, Material)> drawn = [];
    private double began,
        end;
    private float seconds;
    private bool hasNew;

    /// <summary>The progress, from 0 to 1.</summary>
    public float Done { get; private set; }

    /// <summary>
    /// Whether everything has been drawn once. Reflections wait for this, as they would need all shaders at once.
    /// </summary>
    public bool HasShownAll { get; set; }

    /// <summary>
    /// Whether the time is up. Never true before something new has been drawn, so that the rehearsal ends on any
    /// machine.
    /// </summary>
    public bool IsTimeUp => hasNew && Clock.MachineTime > end;

    /// <param name="seconds">The time to spend in this frame.</param>
    public void Begin(float seconds) => (this.seconds, began, Done) = (seconds, Clock.MachineTime, 1f);

    /// <summary>
    /// Called when the light is ready. If that took long, this part may take as long, since the next one has to prepare
    /// it again.
    /// </summary>
    public void BeginPart()
    {
        double now = Clock.MachineTime;
        end = now + Math.Max(seconds, Math.Min(now - began, LongestPart));
        hasNew = false;
    }

    public bool IsNew(ShaderProgram program, Material material) => drawn.Add((program, material)) && (hasNew = true);

    /// <returns>False, for the caller to return.</returns>
    public bool Stop(float done)
    {
        Done = done;
        return false;
    }
}
