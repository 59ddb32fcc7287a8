using EngineLayer;

namespace JUXFramework;

/// <summary>Spins about its own up axis.</summary>
public class RotateSun : Component
{
    /// <summary>Degrees a second.</summary>
    public float rotationAmount = 90f;

    protected override void OnFrame() => Placement.Rotate(0f, rotationAmount * Clock.Delta, 0f);
}
