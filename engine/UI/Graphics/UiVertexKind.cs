namespace EngineLayer;

/// <summary>What a vertex belongs to. One shader draws all kinds, so that they share their draw calls.</summary>
public static class UiVertexKind
{
    public const float Picture = 0f;

    /// <summary>Texture coordinates run from 0 to 1 instead of in pixels.</summary>
    public const float WholePicture = 1f;

    public const float Shape = 2f;
    public const float Glyph = 3f;

    /// <summary>As <see cref="WholePicture"/>, for what a camera has drawn over an empty background.</summary>
    public const float Rendered = 4f;

    /// <summary>The picture lies still on the screen, and the quad is a window onto it.</summary>
    public const float Behind = 5f;
}
