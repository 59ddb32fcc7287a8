namespace EngineLayer;

/// <summary>Whether a link lets its bodies move or turn in a direction.</summary>
public enum LinkMotion
{
    Locked,
    Limited,
    Free,
}
