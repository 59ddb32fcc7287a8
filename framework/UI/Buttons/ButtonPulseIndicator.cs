using System;
using System.Numerics;
using EngineLayer;

namespace JUXFramework;

/// <summary>Swells and shrinks, to draw the eye.</summary>
public sealed class ButtonPulseIndicator : Component
{
    public float frequency = 7f; // radians a second
    public float min = 0.8f,
        max = 1.2f;

    protected override void OnFrame() =>
        Placement.LocalScale = new Vector3(min + (max - min) / 2f * (1f + MathF.Sin(frequency * Clock.Time)));
}
