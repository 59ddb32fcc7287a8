using System.Numerics;

namespace EngineLayer;

/// <summary>The position of one sprite in its sheet.</summary>
/// <param name="Rect">The sprite's area in pixels, from the lower left corner.</param>
/// <param name="Border">
/// The widths of the edges that keep their size when the picture is stretched: left, bottom, right, top.
/// </param>
public readonly record struct SpriteSlice(string Name, Rect Rect, Vector4 Border = default);
