using System.Numerics;

namespace EngineLayer;

/// <summary>The position of one sprite in its sheet.</summary>
/// <param name="Rect">The sprite's area in pixels, from the lower left corner.</param>
/// <param name="Border">See <see cref="Sprite.Border"/>.</param>
public readonly record struct SpriteSlice(string Name, Rect Rect, Vector4 Border = default);
