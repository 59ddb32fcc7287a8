using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Turns its rectangle, even while the game is paused.</summary>
public sealed class UISpinner : Component
{
    /// <summary>Whether to turn in steps of <see cref="interval"/> degrees.</summary>
    public bool useDiscrete;
    public int interval = 10;

    /// <summary>Seconds for one turn; below 0 it turns clockwise.</summary>
    [field: Stored]
    public float CycleTime { get; set; } = 1f;

    protected override void OnFrame()
    {
        float turns = Clock.RealTime / CycleTime,
            degrees = (turns - MathF.Floor(turns)) * 360f;
        if (useDiscrete)
            degrees = (int)degrees / interval * interval;
        Placement.LocalRotation = Rotations.Euler(0f, 0f, degrees);
    }
}
