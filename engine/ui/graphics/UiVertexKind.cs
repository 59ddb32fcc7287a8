namespace EngineLayer;

/// <summary>What a vertex belongs to. All kinds are drawn by one shader, so that they share their draw calls.</summary>
public enum UiVertexKind
{
    Picture,
    /// <summary>Texture coordinates run from 0 to 1 instead of in pixels.</summary>
    WholePicture,
    Shape,
    Glyph,
}
