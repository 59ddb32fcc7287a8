namespace EngineLayer;

/// <summary>Presets for everything in <see cref="Quality"/>.</summary>
public enum QualityLevel
{
    /// <summary>Runs without a graphics card.</summary>
    Low,
    Medium,
    High,
    Ultra,
}
