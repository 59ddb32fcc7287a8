namespace JUXFramework;

/// <summary>How mud handles, with how soft and how deep it is.</summary>
public struct MudHitData(float grip, float drag, float softness, float depth, float viscosity = 1f) : IHitData
{
    public float Grip { get; set; } = grip;
    public float Drag { get; set; } = drag;
    public float Viscosity { get; set; } = viscosity;
    public float Softness { get; set; } = softness;
    public float Depth { get; set; } = depth;
}
