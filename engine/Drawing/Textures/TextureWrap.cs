namespace EngineLayer;

/// <summary>What lies beyond the edges of a texture.</summary>
public enum TextureWrap
{
    Repeat,
    Clamp,
}
