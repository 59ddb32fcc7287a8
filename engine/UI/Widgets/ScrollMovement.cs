namespace EngineLayer;

/// <summary>What happens at the ends of a scroll view.</summary>
public enum ScrollMovement
{
    Unrestricted,
    Elastic,
    Clamped,
}
