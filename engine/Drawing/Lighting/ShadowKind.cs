namespace EngineLayer;

/// <summary>Whether things cast shadows, and with what edge.</summary>
public enum ShadowKind
{
    Off,
    Hard,
    Soft,
}
