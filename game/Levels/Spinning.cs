using EngineLayer;

namespace FOZ;

/// <summary>Turns something about its forward axis for ever: a wind wheel, a fan.</summary>
public sealed class Spinning : Component
{
    public float DegreesPerSecond;

    protected override void OnFrame() =>
        Placement.LocalRotation = Placement.LocalRotation * Rotations.Euler(0f, 0f, DegreesPerSecond * Clock.Delta);
}
