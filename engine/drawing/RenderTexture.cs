namespace EngineLayer;

/// <summary>A texture that can be drawn into.</summary>
public sealed class RenderTexture : Texture;
