using System.Numerics;

namespace EngineLayer;

/// <summary>Where one sprite lies in its sheet.</summary>
/// <param name="Rect">In pixels, from the lower left corner.</param>
/// <param name="Border">Widths of the edges that keep their size when the picture is stretched: left, bottom, right, top.</param>
public readonly record struct SpriteSlice(string Name, Rect Rect, Vector4 Border = default);
