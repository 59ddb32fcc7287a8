namespace EngineLayer;

/// <summary>Ready-made choices of everything in <see cref="Quality"/>.</summary>
public enum QualityLevel
{
    /// <summary>Runs without a graphics card.</summary>
    Low,
    Medium,
    High,
    Ultra,
}
