using System;
using EngineLayer;

namespace JUXFramework;

/// <summary>Tumbles slowly about all three axes.</summary>
public class RotateRock : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationAmount = 7.5f;

    protected override void OnFrame() =>
        Placement.Rotate(
            rotationAmount * Clock.Delta * 0.55f,
            rotationAmount * Clock.Delta,
            1.5f * MathF.Sin(Clock.Delta)
        );
}
