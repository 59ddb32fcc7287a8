namespace JUXFramework;

/// <summary>Whether a projected shadow fades towards its rim, and whether it is also blurred.</summary>
public enum ProjectedShadowMode
{
    Simple,
    Distance,
    DistanceSoft,
}
