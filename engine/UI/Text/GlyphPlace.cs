namespace EngineLayer;

/// <summary>A glyph's rectangle in the atlas, in its pixels.</summary>
internal struct GlyphPlace
{
    public ushort X,
        Y,
        Width,
        Height; // no width: nothing to draw, such as a space
    public float Left,
        Bottom; // of the rectangle, seen from the glyph's origin
    public bool IsKnown;
}
