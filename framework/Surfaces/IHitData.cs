namespace JUXFramework;

/// <summary>How the ground handles under a wheel.</summary>
public interface IHitData
{
    float Grip { get; set; }
    float Drag { get; set; }

    /// <summary>1 on firm ground, lower in mud.</summary>
    float Viscosity { get; set; }
}
